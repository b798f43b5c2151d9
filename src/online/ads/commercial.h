#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/scene/node.h"
#include "records/ids/audio_ids.h"
#include "records/ids/card_kinds.h"

class Figure;
class Image;
class Label;

// A sketch for two of the cast, and what it sells. Its texts are "Clip/" and the names given here.
struct CommercialScript {
  struct Beat {
    float at = 0;  // Seconds.
    size_t actor = 0;
    std::string clip, line;
    AudioId sound = AudioId::Undefined;
  };

  std::string name, scenery, product;
  std::array<CardId, 2> actors{};
  std::vector<Beat> beats;
};

const std::vector<CommercialScript>& CommercialScripts();

// Performs the next script whenever it is shown.
class Commercial : public Component {
 public:
  struct Actor {
    Ref<Figure> figure;
    Ref<Label> line;  // In a bubble.
  };

  void OnShown() override;

  Ref<Image> scenery, product;
  std::array<Actor, 2> actors;
  Ref<Node> finale;
  Ref<Label> txtBrand, txtSlogan;

 private:
  Routine Perform(const CommercialScript* script);
  void SetStage(const CommercialScript& script);
  void Act(const CommercialScript::Beat& beat);
  void HideLines();

  size_t performances = 0;
};
