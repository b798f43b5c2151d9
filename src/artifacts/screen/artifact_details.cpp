/*
 * Fills the panel that describes one artifact: its icon, text, level, value now and at the next
 * level, and the price of an upgrade. The artifact screen pushes the data in, and the panel calls
 * back when it closes. Where no screen was given, ui stays null and closing ends here.
 */
#include "artifacts/screen/artifact_details.h"

#include "artifacts/artifact_factory.h"
#include "artifacts/screen/artifact_ui.h"
#include "core/constants/game_constants.h"
#include "core/texts/wx_localization.h"
#include "engine/base/format.h"
#include "engine/draw/sprite.h"
#include "engine/scene/node.h"
#include "engine/text/label.h"

void ArtifactDetails::Init(const std::string& icon, const ArtifactEffect& effect, const ArtifactDetailData& detail) {
  imgArtifactIcon->SetPicture(icon);
  txtDetailsLabel->SetText(detail.GetLocalizedDetailsLabel());
  txtDetailsValue->SetText(detail.DescribeWithNextLevel(effect, effect.Level()));
}

void ArtifactDetails::SetLevel(int level) {
  txtItemLevel->SetText(Format(WxLocalization::GetValue("Generic/g_lvx"), level));
}

void ArtifactDetails::OnClosed() {
  StandardUI::OnClosed();
  // The screen closes this panel through OnClosed too. It clears its chosen id first, so the call
  // back returns at once instead of looping.
  if (ui) ui->HideCurrentArtifactDetails();
}

void ArtifactDetails::InitRef(ArtifactUI& screen) { ui = screen; }

void ArtifactDetails::SetUpgradeState(bool isOffered) { refUpgrade->SetShown(isOffered); }

void ArtifactDetails::SetUpgradeCost(int ideas, bool isAffordable) {
  txtUpgradeCost->SetText(PriceText(ideas, isAffordable));
}

Vec2 ArtifactDetails::IconCenter() const { return imgArtifactIcon->node.WorldBox().Centre(); }

std::string PriceText(int price, bool isAffordable) {
  // Thousands are grouped: 12500 reads 12,500.
  const std::string text = Format("{0:#,0}", price);
  return isAffordable ? text : GameConstants::RedThis(text);
}
