#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/event.h"
#include "engine/scene/node.h"

// The scenes of the game by name, each built by a function.
class Scenes {
 public:
  Scenes();
  ~Scenes();
  static Scenes& Get();

  // `pictures` are loaded while the old scene still runs.
  void Add(std::string name, Node::Builder builder, std::vector<std::string> pictures = {});

  // The old scene runs on until everything is prepared. Asked again meanwhile, the newest wish counts.
  void Load(std::string_view name);
  const std::string& Current() const { return current; }
  bool Has(std::string_view name) const { return scenes.contains(name); }

  std::vector<std::string> Names() const;

  // After the new scene's objects have woken, before they start.
  Event<const std::string&> Loaded;

  // Between two frames.
  void Proceed();

 private:
  struct Scene {
    Node::Builder builder;
    std::vector<std::string> pictures;
  };
  std::map<std::string, Scene, std::less<>> scenes;
  std::string current, wanted;
};
