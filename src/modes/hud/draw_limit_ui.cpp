#include "modes/hud/draw_limit_ui.h"

#include <cmath>

#include "board/sides/player_deck.h"
#include "core/animated/motion.h"
#include "engine/draw/sprite.h"
#include "engine/text/label.h"

namespace {
constexpr float Steps = 120;  // They can just be seen, and no frame is drawn for less.
}  // namespace

void DrawLimitUI::Awake() {
  parts.limit->PendingCountModified.Add(Bind(*this, &DrawLimitUI::OnCountModified));
  parts.hand->HandModified.Add(Bind(*this, &DrawLimitUI::Refresh));
  Refresh();
}

void DrawLimitUI::Update(float) {
  const float progress = std::round(parts.limit->Progress() * Steps) / Steps;
  parts.countFillLv1->amount = parts.limit->CanDraw() ? 1 : progress;
  parts.countFillLv2->amount = parts.limit->CanDraw() ? progress : 0;
}

void DrawLimitUI::OnCountModified() {
  Refresh();
  parts.pill->Do(1.15f);
}

void DrawLimitUI::Refresh() {
  const int count = parts.limit->CurrentCount();
  parts.count->SetText(std::to_string(count) + " / " + std::to_string(parts.limit->AdditionMax()));
  parts.count->style.colour = count > 0 ? parts.some : parts.none;
  parts.card->SetOn(count > 0 && !parts.hand->HandIsFull());
}
