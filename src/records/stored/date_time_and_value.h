#pragma once

#include <string>

#include "records/ids/player_ids.h"
#include "records/stored/date_time.h"

// A number together with the moment to which it refers.
struct DateTimeAndValueClass {
  DateTimeAndValueEnum id = {};
  DateTime time = {};
  int value = 0;
  std::string extraSaveString = {};

  static void Fields(auto& record, auto field) {
    field("id", record.id);
    field("time", record.time);
    field("value", record.value);
    field("extraSaveString", record.extraSaveString);
  }
};
