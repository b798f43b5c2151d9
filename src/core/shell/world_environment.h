#pragma once

#include <string>

#include "engine/draw/sprite.h"
#include "engine/scene/node.h"
#include "records/ids/audio_ids.h"

// The background of a battle: a picture that fades into the next one, what drifts over it, and its music. Its node has
// the box that the pictures fill.
class WorldEnvironment : public Component {
 public:
  void Awake() override;
  void Update(float seconds) override;

  // An empty builder leaves nothing that drifts; `AudioId::Undefined` lets the music go on.
  void SetEnvironment(const std::string& picture, const Node::Builder& effect, AudioId bgm);
  void SetEnvironmentDirect(const std::string& picture, const Node::Builder& effect, AudioId bgm);
  void SetEffect(const Node::Builder& effect);
  static void ApplyBGM(AudioId bgm);

 private:
  Image& AddBackground();
  void ShowAlone(const std::string& picture);  // Ends a fade.

  Ref<Image> currentBG, toBG;  // The front one fades out over the other.
  Ref<Node> currentEffect;
  std::string toPicture;
  bool switching = false;
  float timer = 0;
};
