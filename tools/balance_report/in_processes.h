#pragma once

#include <functional>
#include <string>
#include <vector>

// Each task in a process of its own, as a program can only play one game at a time; so many `atOnce`. Returns their
// answers in order; a task that fails says why on standard error and answers nothing.
// Call it before the program has started any thread.
std::vector<std::string> RunInProcesses(const std::vector<std::function<std::string()>>& tasks, int atOnce);
