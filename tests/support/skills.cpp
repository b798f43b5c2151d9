#include "passives/enum_to_class.h"

// Many tests play with cards without starting the whole game.
[[maybe_unused]] const bool hasSkills = (AddSkills(), true);
