/*
 * Draws many screens at once, each in a child process, and reports which ones failed. The rows of
 * the tour's tables become stops, the asked names narrow them down, and Visits starts a child for
 * each and collects their ends. A child tells its parent only an exit status; details go through a
 * log file beside the picture. Since each screen has its own process, a crash or a hang costs that
 * screen and not the tour.
 */
#include "tour.h"

#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <cstring>
#include <fstream>
#include <iostream>
#include <thread>

#include "engine/base/log.h"
#include "engine/system/folders.h"
#include "engine/tables/table.h"
#include "showing.h"

namespace fs = std::filesystem;

namespace {

constexpr unsigned LongestSeconds = 300;  // A screen that takes longer hangs.

struct Stop {
  std::string name, table;
  Showing showing;
};

Showing ReadShowing(const TableRow& row) {
  Showing showing;
  showing.scene = row.Text("scene");
  showing.steps = row.Text("do", "");
  showing.seconds = row.Float("at", showing.seconds);
  // Without a seed in the row it is 1, so that two tours play the same game.
  showing.seed = row.Int("seed", 1);
  // Set only if the row has it: an empty stage leaves the player new, whereas a default number
  // would prepare a typical one.
  if (row.Has("stage")) showing.stage = row.Int("stage");
  if (row.Has("run")) showing.run = row.Int("run");
  showing.copies = row.Int("owns", 0);
  return showing;
}

std::vector<Stop> ReadStops() {
  const fs::path tables = "../tools/tour";
  // The set sorts the files, since a directory is listed in no certain order.
  const std::set<fs::path> files(fs::directory_iterator(ContentFolder() / tables), {});
  // Has to exist before the tables are read, as it gathers what the rows complain about. Reading
  // goes on to the end, and then the first complaint is thrown.
  const TableComplaints complaints;
  std::vector<Stop> stops;
  for (const fs::path& file : files) {
    for (const TableRow& row : ReadTable(tables / file.filename(), "name")) {
      const std::string name = row.Text("name");
      // Names must differ across all the tables, because picture and log are named after them.
      if (std::ranges::count(stops, name, &Stop::name) > 0) row.Complain("name", "stands in two rows");
      stops.push_back({name, file.filename(), ReadShowing(row)});
    }
  }
  if (!complaints.lines.empty()) throw std::runtime_error(complaints.lines.front());
  return stops;
}

// A name may mean one screen or a whole table by its file name. Unknown ones are refused before
// anything is drawn, and no names at all keep every stop.
std::vector<Stop> Chosen(std::vector<Stop> stops, const std::vector<std::string>& names) {
  for (const std::string& name : names) {
    if (std::ranges::count(stops, name, &Stop::name) + std::ranges::count(stops, name, &Stop::table) == 0) {
      throw std::runtime_error("The tour has no screen and no table \"" + name + "\"");
    }
  }
  std::erase_if(stops, [&](const Stop& stop) {
    return !names.empty() && std::ranges::count(names, stop.name) + std::ranges::count(names, stop.table) == 0;
  });
  return stops;
}

bool ShowsWithoutWarning(const Showing& showing) {
  // Static, so that the listener can reach it without a capture, and atomic in case another thread
  // logs. It is never reset, which suits a child that shows one screen and exits.
  static std::atomic<bool> hasWarned = false;
  SetLogListener([](LogLevel level, const std::string&) { hasWarned = hasWarned || level != LogLevel::Info; });
  try {
    Show(showing);
  } catch (const std::exception& trouble) {
    std::cerr << trouble.what() << "\n";
    return false;
  }
  return !hasWarned;
}

// The screens that are being played.
class Visits {
 public:
  explicit Visits(fs::path pictures) : folder(std::move(pictures)) {}

  void Begin(Stop stop) {
    // At most one child for each hardware thread. That count may be reported as 0, hence the lower
    // bound of 1, without which EndOne would wait for a child that was never started.
    if (running.size() >= std::max(1u, std::thread::hardware_concurrency())) EndOne();
    stop.showing.shot = folder / (stop.name + ".png");
    // An old picture must not pass for the result of a screen that now fails.
    fs::remove(stop.showing.shot);
    std::cout.flush();  // Or the child would say it again.
    const pid_t child = fork();
    if (child < 0) throw std::runtime_error("No process can be started for " + stop.name);
    // Visit does not return, so only the parent goes on to note the child.
    if (child == 0) Visit(stop);
    running[child] = stop.name;
  }

  // The names of those that failed.
  const std::vector<std::string>& EndAll() {
    while (!running.empty()) EndOne();
    return failed;
  }

 private:
  fs::path LogOf(const std::string& name) const { return folder / (name + ".log"); }

  [[noreturn]] void Visit(const Stop& stop) const {
    // The signal of the alarm ends the process by default, and EndOne then names it as the cause.
    alarm(LongestSeconds);
    if (!std::freopen(LogOf(stop.name).c_str(), "w", stderr)) std::exit(1);
    std::setbuf(stderr, nullptr);  // A crash must not take the last lines with it.
    std::exit(ShowsWithoutWarning(stop.showing) ? 0 : 1);
  }

  void EndOne() {
    int status = 0;
    // Whichever child ends first is taken. If there is none, wait gives -1, which is no key of the
    // map, and the empty handle throws. The handle also keeps the name alive after it has left the
    // map.
    const auto ended = running.extract(wait(&status));
    if (!ended) throw std::runtime_error("A screen's process is lost");
    const std::string& name = ended.mapped();
    // Zero means a normal exit with code 0. Other logs stay in the folder and are printed too.
    if (status == 0) return void(fs::remove(LogOf(name)));
    failed.push_back(name);
    std::cout << "--- " << name << " failed";
    if (WIFSIGNALED(status)) std::cout << ": " << strsignal(WTERMSIG(status));
    std::cout << "\n";
    std::ifstream log(LogOf(name));
    for (std::string line; std::getline(log, line);) std::cout << line << "\n";
  }

  fs::path folder;
  std::map<pid_t, std::string> running;
  std::vector<std::string> failed;
};

}  // namespace

bool Tour(const fs::path& folder, const std::vector<std::string>& names, Vec2 pixels) {
  std::vector<Stop> stops = Chosen(ReadStops(), names);
  for (Stop& stop : stops) stop.showing.pixels = pixels;
  // The folder must exist before the first child opens its log in it.
  fs::create_directories(folder);
  Visits visits(folder);
  for (const Stop& stop : stops) visits.Begin(stop);
  const std::vector<std::string>& failed = visits.EndAll();
  std::cout << stops.size() - failed.size() << " of " << stops.size() << " screens are in " << folder.string() << "\n";
  for (const std::string& name : failed) std::cout << "Failed: " << name << "\n";
  return failed.empty();
}
