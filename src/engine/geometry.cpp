#include "engine/geometry.h"
