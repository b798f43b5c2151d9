#include "cards/decks/deck_hints.h"

#include "engine/scene/world.h"

namespace {

constexpr float Growth = 18, PulseSeconds = 0.3f;

void Pulse(Node& node, const std::string& key) {
  const auto step = [&node](float scale, float) { node.scale = {scale, scale}; };
  World::Get().tweens.Start(
      node, key, Tween<float>{.from = 1 + Growth / node.size.x, .to = 1, .seconds = PulseSeconds, .step = step});
}

}  // namespace

void DeckHints::Show(Hint hint) {
  for (const Ref<Node>& note : notes) note->SetShown(note == notes[hint]);
}

void DeckHints::Stress(Hint hint) {
  Show(hint);
  Pulse(*notes[hint], "deck hint " + std::to_string(hint));
  if (counters[hint]) Pulse(*counters[hint], "deck counter " + std::to_string(hint));
}
