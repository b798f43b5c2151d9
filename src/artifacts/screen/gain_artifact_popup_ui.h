#pragma once

#include <string>

#include "engine/base/event.h"
#include "engine/scene/component.h"

class Animator;
class Image;
class Label;

// Two tinkerers hammer away, then show what they have crafted. The player keeps it, or has them try again.
class GainArtifactPopupUI : public Component {
 public:
  void Show(const std::string& icon, const std::string& name, const std::string& details);
  void OnCraftAnimDone();

  // Both only while the artifact is on show.
  void OnConfirmClicked();
  void OnReroll();

  void Start() override;

  Event<> ConfimedClicked, RerollClicked;

  Ref<Node> root;
  Ref<Node> whileCrafting, whenCrafted;
  Ref<Node> mystery;  // Jumps under the blows.
  Ref<Image> imgArtifact;
  Ref<Label> txtArtifactName, txtArtifactDetails;
  Ref<Animator> brainDudeAnimator, professorAnimator;

 private:
  bool KeepByBackKey();
  Routine Hammer();
  void ShowResult(bool isShown);

  bool deactive = true;
  bool craftAnimDone = false;
};
