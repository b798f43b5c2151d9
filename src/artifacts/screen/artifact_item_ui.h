/*
 * Holds the state of one grid slot and passes a click on it to whoever listens, with the slot
 * itself as the argument.
 */
#pragma once

#include <string>

#include "engine/base/event.h"
#include "engine/scene/component.h"
#include "records/ids/artifact_ids.h"

class Image;
class Label;

// One slot in the grid of artifacts.
class ArtifactItemUI : public Component {
 public:
  void Init(int index, Callback<ArtifactItemUI&> onSelected);
  void UpdateThis(int level, int maxLevel, ArtifactId artifact, const std::string& icon);
  void SetSelection(bool isSelected);
  void SetUpgradeState(bool isPayable);
  void EmptyThis();
  bool IsEmpty() const { return artifactId == ArtifactId::Undefined; }
  void OnArtifactClicked() { OnSelected.Raise(*this); }

  Event<ArtifactItemUI&> OnSelected;

  int id = 0;
  // Undefined is what marks the slot as empty, so it has to be set back when the artifact goes.
  ArtifactId artifactId = ArtifactId::Undefined;
  Ref<Image> imgIcon, imgBackground;
  Ref<Label> txtLevel;
  Ref<Node> ring, refUpgradeThis;
};
