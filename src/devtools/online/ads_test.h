#pragma once

#include "core/dialogs/standard_ui.h"
#include "engine/text/label.h"

namespace devtools {

// Tells who can show a clip at this moment.
class MediationTestSuite : public StandardUI {
 public:
  void Update(float) override;

  Ref<Label> txtSources;
};

// Shows a clip through either manager.
class AdsTest : public Component {
 public:
  explicit AdsTest(MediationTestSuite& dialog) : suite(dialog) {}

  void TestRewardedVideo();
  void ShowMediationTestSuite() { suite->OnOpened(); }
  void TestInterstitial();

 private:
  Ref<MediationTestSuite> suite;
};

}  // namespace devtools
