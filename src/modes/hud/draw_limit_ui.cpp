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

void DrawLimitUI::Update(float) { parts.fill->amount = std::round(parts.limit->Progress() * Steps) / Steps; }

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
