#pragma once

#include <vector>

#include "artifacts/sets/artifact_set_controller.h"

class Image;
class Label;

struct ArtifactSetListItem : Component {
  std::vector<Ref<Image>> imgIcons;
  Ref<Label> txtDesc;
};

// The list of the sets, still without entries.
class ArtifactSetUI : public Component {
 public:
  void Init();
  void ShowSets();

  std::vector<ArtifactSetData> setDataList;
  std::vector<Ref<ArtifactSetListItem>> setListItems;

 private:
  void CreateList() { setListItems.clear(); }

  Ref<ArtifactSetController> artifactSetController;
};
