#pragma once

#include <string>

#include "engine/base/event.h"
#include "engine/scene/component.h"

class Animator;
class Image;
class Label;

// The professor pulls the handle of a machine while the other one works at it, and out comes an artifact. The player
// keeps it, or has them try again.
class GainArtifactPopupUI : public Component {
 public:
  void Show(const std::string& icon, const std::string& name, const std::string& details);

  // Both only while the artifact is on show.
  void OnConfirmClicked();
  void OnReroll();

  void Start() override;

  Event<> ConfimedClicked, RerollClicked;

  Ref<Node> root;
  Ref<Node> mystery, whileCrafting, whenCrafted;
  Ref<Image> imgArtifact;
  Ref<Label> txtArtifactName, txtArtifactDetails;
  Ref<Animator> brainDudeAnimator, professorAnimator, machineAnimator;

 private:
  void OnCraftAnimDone();
  bool KeepByBackKey();
  void ShowResult(bool isShown);

  bool deactive = true;
  bool craftAnimDone = false;
};
