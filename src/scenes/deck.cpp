#include "core/audio_manager.h"
#include "scenes/parts/parts.h"
#include "scenes/scene_builders.h"

namespace {

class DeckScreen : public Component {
 public:
  void Start() override { AudioManager::Instance()->SetBGM(AudioId::BGM_MainUILoop); }
};

}  // namespace

void BuildDeck(Node& root) {
  parts::Scenery(root, "scenery/lawn");
  parts::Cloth(root);
  root.Add<DeckScreen>();
}
