#include "balance_report/in_processes.h"

#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <map>
#include <memory>
#include <stdexcept>

namespace {

using File = std::unique_ptr<FILE, int (*)(FILE*)>;

// The process and the task share the place in the file, so it is read from its beginning.
std::string ReadAll(FILE& file) {
  std::string text;
  std::rewind(&file);
  for (int letter = std::fgetc(&file); letter != EOF; letter = std::fgetc(&file)) text += static_cast<char>(letter);
  return text;
}

[[noreturn]] void Answer(const std::function<std::string()>& task, FILE& file) {
  try {
    std::fputs(task().c_str(), &file);
    std::fflush(&file);
    std::_Exit(EXIT_SUCCESS);
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    std::_Exit(EXIT_FAILURE);
  }
}

}  // namespace

std::vector<std::string> RunInProcesses(const std::vector<std::function<std::string()>>& tasks, int atOnce) {
  std::vector<std::string> answers(tasks.size());
  std::vector<File> files;
  std::map<pid_t, size_t> running;
  while (files.size() < tasks.size() || !running.empty()) {
    if (files.size() < tasks.size() && std::ssize(running) < atOnce) {
      const size_t next = files.size();
      files.emplace_back(std::tmpfile(), &std::fclose);
      const pid_t process = files.back() ? fork() : -1;
      if (process < 0) throw std::runtime_error("No further process can be started");
      if (process == 0) Answer(tasks[next], *files.back());
      running[process] = next;
    } else {
      const auto done = running.extract(wait(nullptr));
      if (!done) continue;
      answers[done.mapped()] = ReadAll(*files[done.mapped()]);
      files[done.mapped()].reset();
    }
  }
  return answers;
}
