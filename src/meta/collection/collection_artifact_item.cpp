#include "meta/collection/collection_artifact_item.h"

#include "artifacts/artifact_controller.h"
#include "artifacts/artifact_factory.h"
#include "core/texts/text_sections.h"
#include "core/texts/wx_localization.h"

void CollectionArtifactItem::Set(ArtifactId id) {
  node.SetShown(id != ArtifactId::Undefined);
  if (id == ArtifactId::Undefined) return;
  imgIcon->SetPicture(ArtifactFactory::Instance().GetArtifactIcon(id));
  imgIcon->look.isGrey = !ArtifactController::Instance()->HasArtifact(id);
  txtName->SetText(WxLocalization::GetValue(WxLocalization::ArtifactName + ToName(id)));
}
