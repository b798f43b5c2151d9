#include "engine/scene/scenes.h"

#include <utility>

#include "engine/base/log.h"
#include "engine/draw/pictures.h"
#include "engine/scene/world.h"

namespace {
Scenes* instance = nullptr;
}

Scenes::Scenes() { instance = this; }

Scenes::~Scenes() {
  if (instance == this) instance = nullptr;
}

Scenes& Scenes::Get() {
  if (!instance) std::abort();  // Scenes belong to a running program.
  return *instance;
}

void Scenes::Add(std::string name, Node::Builder builder, std::vector<std::string> pictures) {
  scenes.insert_or_assign(std::move(name), Scene{std::move(builder), std::move(pictures)});
}

void Scenes::Load(std::string_view name) {
  const auto found = scenes.find(name);
  if (found == scenes.end()) {
    return LogWarning("There is no scene \"" + std::string(name) + "\"; \"" + current + "\" goes on.");
  }
  wanted = name;
  Pictures::Get().Prepare(found->second.pictures);
}

void Scenes::Proceed() {
  if (wanted.empty() || !Pictures::Get().IsReady()) return;
  current = std::exchange(wanted, {});
  // A copy: the scene's objects may add scenes.
  const Node::Builder builder = scenes.at(current).builder;
  World::Get().ReplaceScene(builder, [this] { Loaded.Raise(current); });
}

std::vector<std::string> Scenes::Names() const {
  std::vector<std::string> names;
  for (const auto& [name, scene] : scenes) names.push_back(name);
  return names;
}
