#pragma once

#include <any>
#include <optional>
#include <string>
#include <string_view>

#include "engine/motion/animator.h"
#include "engine/scene/single.h"
#include "engine/text/label.h"
#include "records/ids/scene_ids.h"

// How the cover comes and goes. The first one makes no sound.
enum class LoadingStyle { Dawg, Face };

// What the scene that is left hands to the one that is entered: a fight, or how the player is welcomed. Only those two
// know its type.
class SceneHandOver {
 public:
  SceneHandOver() = default;
  template <class T>
  SceneHandOver(T handed) : value(std::move(handed)) {}
  template <class T>
  SceneHandOver(T* table) : value(static_cast<const T*>(table)) {}

  template <class T>
  const T* As() const {
    return std::any_cast<T>(&value);
  }

 private:
  std::any value;
};

// Changes scenes under a cover: it closes over the old scene, which runs on, and opens when the new one stands.
class SceneTransitionController : public Component, public Single<SceneTransitionController> {
 public:
  void GoToScene(std::string_view scene, LoadingStyle style = LoadingStyle::Face, SceneHandOver handOver = {});
  void ReloadScene();

  static const std::string& CurrentScene();
  static bool IsAtScene(std::string_view name) { return CurrentScene() == name; }

  // From the request until the cover is gone.
  bool IsSwitching() const { return switchedScene; }
  // Runs once: now, or as soon as the cover is gone.
  void NotifyOnTransitionEnd(Callback<> handler);

  // What the last request passed on, or null when that was something else:
  //   if (const auto* challenge = transitions.HandedOver<const SO_CustomWaveData*>()) ...
  template <class T>
  const T* HandedOver() const {
    return handOver.As<T>();
  }

  Event<> OnSceneStartChange;
  Event<const std::string&> OnNewSceneEntered;  // Its objects have woken, but not started.

  void Awake() override;

  // --- The cover. Its clips call the two operations at their ends.
  Ref<Node> transitionObjects;
  Ref<Animator> anim;
  Ref<Label> txtHint;

 private:
  struct Request {
    std::string scene;
    LoadingStyle style;
    SceneHandOver handOver;
  };

  void TransitionEnterEnd();
  void TransitionExitEnd();
  void OnSceneLoaded();
  void ShowHint();

  std::string targetScene;
  LoadingStyle currentLoadingId = LoadingStyle::Dawg;
  SceneHandOver handOver;
  bool switchedScene = false;
  bool isLoading = false;
  std::optional<Request> waiting;  // Asked for while another scene was being loaded.
  Event<> OnTransitionDone;
};
