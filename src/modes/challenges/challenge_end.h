#pragma once

#include "cards/rewards/reward.h"
#include "engine/scene/node.h"
#include "records/ids/audio_ids.h"

class Label;
class Slider;
struct ChallengeRewards;

// The last word of a challenge: won, with what has dropped, or lost. The back key goes on, as its buttons do.
class ChallengeEnd : public Component {
 public:
  struct Callbacks {
    Callback<> acceptRewards{};
    Callback<> challengeDone{};
  };
  void Init(Callbacks mode);
  void Awake() override;

  void AddBonus(const Reward& reward, std::string_view captionKey);  // Stands beside the drops.
  void ShowWin(const ChallengeRewards& rewards);
  void TellHowFar(int wave, int waves, int percentLeft);  // Of a lost one, with the health that its enemies have left.
  void ShowLose();
  void WinContinue();
  void LoseContinue();

  // A battle that ends in one way only has nothing but loseUI.
  Ref<Node> winUI, loseUI;
  Ref<Node> refRewardsTitle;
  Ref<Label> txtNoDrops;
  Ref<Label> txtWave, txtHealthLeft;
  Ref<Slider> sldrHealthLeft;
  Callback<const Reward&, const std::string&> addRewardItem;  // With its caption.

 private:
  void Show(Node& panel, AudioId sound);
  bool Continue();

  Callbacks callbacks;
  bool isLeft = false;
};

// The arena's is the same panel. Its battles bring nothing so far, and so go home without showing it.
using ArenaBattleEnd = ChallengeEnd;
