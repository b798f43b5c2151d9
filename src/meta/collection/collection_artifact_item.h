#pragma once

#include "engine/draw/sprite.h"
#include "engine/text/label.h"
#include "records/ids/artifact_ids.h"

// An artifact of the collection: grey while the player does not own it.
class CollectionArtifactItem : public Component {
 public:
  void Set(ArtifactId id);  // `Undefined`: a blank place.

  Ref<Image> imgIcon;
  Ref<Label> txtName;
};
