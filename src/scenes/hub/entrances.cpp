#include "scenes/hub/entrances.h"

namespace hub {

const std::vector<Page>& Pages() {
  static const std::vector<Page> pages = {};
  return pages;
}

const std::vector<Door>& Doors() {
  static const std::vector<Door> doors = {};
  return doors;
}

}  // namespace hub
