#pragma once

#include <map>
#include <memory>
#include <vector>

#include "cards/rewards/reward.h"
#include "core/ui/panels_controller.h"
#include "engine/base/event.h"
#include "records/ids/card_ids.h"
#include "tutorials/tutorial_manager.h"

// Who speaks in the lessons.
namespace speaker {
constexpr CardId MainChar = CardId::FrdPrincess, KerisGor = CardId::MsiaKerisGor;
constexpr CardId Scientist = CardId::FrdHeadmaster, Merchant = CardId::MsiaSlipperAuntie;
}  // namespace speaker

// A lesson: one routine that says its texts and waits for the player. Nothing of it is saved; one that is cut off
// begins anew with its scene.
class Tutorial_Resolver : public Component {
 public:
  virtual void Init(TutorialManager& owner);

  void StartRuntimeAt(int id);
  void StartNextRuntime();
  void AddRuntimeCallback(int id, Callback<> callback);  // The first for an id counts, and runs once.
  void OnRuntimeDone(int id);

  std::vector<TutorialRuntime> runtimes;

 protected:
  virtual Routine Play() = 0;

  // --- Texts, by one that their row in content/tutorials/ holds.
  Routine Say(std::string_view text);  // Until the player has read on.
  void Ask(std::string_view text);     // It stays until the lesson goes on.

  // --- What a lesson waits for.
  Routine Give(Reward reward, const char* term, bool isFake = false);  // Until it is collected.
  template <class... Args>
  Routine Raised(Event<Args...>& event);
  Routine Opened(UIPanel& panel);  // Also in another's place.
  Routine PopupsGone();            // After the player has had his hands free: the shade would cover them.
  // Points at a control and lifts it above the shade for as long as `wait` lasts.
  enum class Arrow { Above, Below };
  Routine Highlight(Ref<Node> control, Routine wait, Arrow arrow = Arrow::Above);
  Routine Present(Ref<Node> thing, Routine wait, Arrow arrow = Arrow::Above);  // The same, only to be looked at.

  void ShadeWithoutText();
  static void IgnoreBackKey(bool isIgnored = true);

  static PanelsController& Tabs() { return *PanelsController::Instance(); }
  template <class Panel>
  static Panel& Page(int id) {
    return *Tabs().GetThisPanel(id)->Get<Panel>();
  }

  Ref<TutorialManager> manager;

 private:
  // Turns true at the event's next raise. The event may outlive the lesson.
  using Flag = std::shared_ptr<bool>;
  template <class... Args>
  static Callback<Args...> Setter(Flag flag) {
    return [flag](Args...) { *flag = true; };
  }
  Routine WaitFor(Flag flag);
  TutorialRuntime& FindRuntime(std::string_view text);
  void StartRuntime(const TutorialRuntime& runtime);

  size_t nextRuntime = 0;
  std::map<int, Callback<>> runtimeEndCallbackDict;
};

template <class... Args>
Routine Tutorial_Resolver::Raised(Event<Args...>& event) {
  const Flag hasHappened = std::make_shared<bool>(false);
  event.AddOnce(Setter<Args...>(hasHappened));
  return WaitFor(hasHappened);
}
