/*
 * Draws one slot of the artifact grid with its icon, level, selection ring and upgrade mark. Init
 * gives it an index and a listener; after that it is updated with an artifact or emptied whenever
 * the page is drawn. An update shows the nodes that emptying hid, so the two can follow each other
 * in either order.
 */
#include "artifacts/screen/artifact_item_ui.h"

#include "core/constants/game_constants.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "engine/draw/sprite.h"
#include "engine/scene/node.h"
#include "engine/text/label.h"

namespace {

constexpr float BackgroundAlpha = 0.38f;

}  // namespace

void ArtifactItemUI::Init(int index, Callback<ArtifactItemUI&> onSelected) {
  id = index;
  // This adds and doesn't replace: a second Init would make one click call twice.
  if (onSelected) OnSelected.Add(std::move(onSelected));
}

void ArtifactItemUI::UpdateThis(int level, int maxLevel, ArtifactId artifact, const std::string& icon) {
  const bool isMaxed = level >= maxLevel;
  artifactId = artifact;
  imgIcon->SetPicture(icon);
  imgIcon->node.Show();
  txtLevel->SetText(Format(WxLocalization::GetValue(isMaxed ? "Artifacts/max" : "Generic/g_lvx"), level));
  txtLevel->style.colour = isMaxed ? GameConstants::MaxLevelColor : GameConstants::NormalLevelColor;
  txtLevel->node.Show();
}

void ArtifactItemUI::SetSelection(bool isSelected) {
  // Both states get the same alpha; just the colour differs.
  imgBackground->look.tint = (isSelected ? GameConstants::ColorBrightPaper : Colour(0)).WithAlpha(BackgroundAlpha);
  ring->SetShown(isSelected);
}

void ArtifactItemUI::SetUpgradeState(bool isPayable) { refUpgradeThis->SetShown(isPayable); }

void ArtifactItemUI::EmptyThis() {
  artifactId = ArtifactId::Undefined;
  imgIcon->node.Hide();
  txtLevel->node.Hide();
  SetSelection(false);
  SetUpgradeState(false);
}
