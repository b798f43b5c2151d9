#pragma once

#include <string>

#include "records/stored/date_time.h"

// Spans as a clock shows them, in whole seconds and never below zero.
std::string HoursText(TimeSpan span);    // "07:42:18"; the hours go beyond a day.
std::string MinutesText(TimeSpan span);  // "04:59"
