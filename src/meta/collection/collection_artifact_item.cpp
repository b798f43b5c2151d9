#include "meta/collection/collection_artifact_item.h"

#include "artifacts/artifact_controller.h"
#include "artifacts/artifact_factory.h"

void CollectionArtifactItem::Set(ArtifactId id) {
  node.SetShown(id != ArtifactId::Undefined);
  if (id == ArtifactId::Undefined) return;
  imgIcon->SetPicture(ArtifactFactory::Instance().GetArtifactIcon(id));
  imgIcon->look.isGrey = !ArtifactController::Instance()->HasArtifact(id);
}
