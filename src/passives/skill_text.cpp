#include "passives/skill_text.h"

#include <cmath>

double skill::Shown(float value) { return std::round(static_cast<double>(value) * 100) / 100; }
