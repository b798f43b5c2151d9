#pragma once

#include <string>

#include "engine/scene/component.h"

enum class SPS { FlyOffHere, TapChallengeBoard };

// Marks its object as the scene's place for something. The first one of a kind counts, for as long as it lives.
class ScenePositioning : public Component {
 public:
  explicit ScenePositioning(SPS kind) : sps(kind) {}
  static Node* Find(SPS sps);

  void Awake() override;

 private:
  const SPS sps;
};

// Switches to this language at its first frame.
class ForceLocalize : public Component {
 public:
  explicit ForceLocalize(std::string languageId) : language(std::move(languageId)) {}
  void Start() override;

 private:
  const std::string language;
};

// Its object is only there in the developers' builds, not in the one that players get.
class DestroyWhenNotDevelopment : public Component {
 public:
  void Awake() override;
};

// Its object only helps to lay a scene out, and is gone when that runs.
class DestroyWhenNotEditor : public Component {
 public:
  void Awake() override;
};

// The game's page on a social network: in the network's own app where that is installed, else in the browser.
struct OpenUrl {
  std::string mobileUrl, standardUrl;

  const std::string& Address() const;
  void GoToFacebookPage() const;
  static bool CheckPackageAppIsPresent(const std::string& package);  // Among the desktop's applications.
};
