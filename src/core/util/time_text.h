#pragma once

#include <string>

#include "records/stored/date_time.h"

// Spans as a clock shows them, in whole seconds and never below zero.
std::string HoursText(TimeSpan span);      // "07:42:18"; the hours go beyond a day.
std::string MinutesText(TimeSpan span);    // "04:59"
std::string CountdownText(TimeSpan span);  // "1:05:09", and "04:59" in the last hour.
