#pragma once

#include <vector>

#include "engine/scene/node.h"
#include "engine/text/label.h"

// An object that lives as long as the program.
struct InitialLoadPair {
  const char* lkLoadingLabel;  // What the loader says meanwhile.
  Node::Builder build;

  void Make() const;
};

// Makes the long-lived objects, one a frame, and goes to the title.
class InitialLoad : public Component {
 public:
  explicit InitialLoad(std::vector<InitialLoadPair> objects) : data(std::move(objects)) {}

  void Start() override { StartRoutine(Load()); }

  Ref<Label> txtLoadingLabel;  // May be absent.

 private:
  Routine Load();
  void Say(const char* term);

  const std::vector<InitialLoadPair> data;
};
