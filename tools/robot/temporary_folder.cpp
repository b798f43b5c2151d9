/*
 * Makes a folder under /dev/shm if that is writable, else under the system's temporary path;
 * mkdtemp fills in the six X in place, which makes the name unique.
 */
#include "robot/temporary_folder.h"

#include <unistd.h>

#include <cstdlib>
#include <stdexcept>
#include <string>

namespace fs = std::filesystem;

namespace robot {

fs::path MakeTemporaryFolder() {
  const fs::path memory = "/dev/shm";
  std::string name = (access(memory.c_str(), W_OK) == 0 ? memory : fs::temp_directory_path()) / "picnic-XXXXXX";
  if (!mkdtemp(name.data())) throw std::runtime_error("There is no folder for the player's files: " + name);
  return name;
}

}  // namespace robot
