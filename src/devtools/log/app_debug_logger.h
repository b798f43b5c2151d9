#pragma once

#include <deque>
#include <string>

#include "core/util/action_queue.h"
#include "engine/text/label.h"

namespace devtools {

// The newest lines of the log, on the screen. It takes up one line a frame.
class AppDebugLogger : public Component {
 public:
  AppDebugLogger(Label& field, size_t maxCount) : logMaxCount(maxCount), txtLog(field) {}

  void Awake() override;
  void Update(float) override { queueLog.UpdateQueue(); }

  void Clear() { logList.clear(); }  // The field follows with the next line.
  void DisplayTo();

 private:
  void Enqueue(const std::string& line);
  void OnLogged(const std::string& line);

  size_t logMaxCount;
  std::deque<std::string> logList;
  Ref<Label> txtLog;
  ActionQueue queueLog;
};

}  // namespace devtools
