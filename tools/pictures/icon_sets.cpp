#include "icon_sets.h"

#include <fstream>
#include <future>
#include <nlohmann/json.hpp>
#include <stdexcept>

#include "svg.h"

namespace {

IconSets::Drawings ReadSet(const std::string& prefix, const std::string& package) {
  const std::string path = ICONS_FOLDER "/" + package + "/icons.json";
  std::ifstream file(path);
  if (!file) throw std::runtime_error("cannot read " + path);
  const nlohmann::json set = nlohmann::json::parse(file);
  const int width = set.value("width", 16);
  const int height = set.value("height", 16);
  IconSets::Drawings drawings;
  for (const auto& [name, icon] : set.at("icons").items())
    // The inner <svg> matters: some icons have stray shapes outside their box.
    drawings[prefix + name] =
        Text("<svg width='128' height='128' viewBox='0 0 ", icon.value("width", width), " ",
             icon.value("height", height), "'>", icon.at("body").get_ref<const std::string&>(), "</svg>");
  return drawings;
}

}  // namespace

IconSets IconSets::Read() {
  auto emoji = std::async(std::launch::async, ReadSet, "noto:", "noto");
  Drawings drawings = ReadSet("game:", "game-icons");
  drawings.merge(emoji.get());
  return IconSets(std::move(drawings));
}

std::string IconSets::Drawing(const std::string& name) const {
  std::string drawing = drawings.at(name);
  // Several icons use the same ids for different things.
  const std::string own = name.substr(name.find(':') + 1) + "-";
  Replace(drawing, " id=\"", " id=\"" + own);
  Replace(drawing, "url(#", "url(#" + own);
  Replace(drawing, "href=\"#", "href=\"#" + own);
  return drawing;
}
