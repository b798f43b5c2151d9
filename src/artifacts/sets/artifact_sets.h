#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/component.h"
#include "records/ids/artifact_ids.h"

class GameplayPVE;
class Image;
class Label;
class Table;

// Groups of artifacts that belong together. So far they are data only: no set has an effect, and none is shown.
struct ArtifactSetData {
  ArtifactSetId setId = ArtifactSetId::Undefined;
  std::vector<ArtifactId> artifactsInvolved;
  std::vector<double> values;
};

struct SO_ArtifactSetStaticData {
  static SO_ArtifactSetStaticData Read(const Table& table);
  std::vector<ArtifactSetData> data;
};

// What a complete set would do in a battle.
class ArtifactSetRuntime {
 public:
  virtual ~ArtifactSetRuntime() = default;

  virtual void Apply();  // To the battle in play, if there is one.
  virtual void ApplyThis() {}
  virtual void Modified() {}
  virtual void Remove() {}
  virtual std::string GetDesc(const std::string& format) const;

  ArtifactSetId setId = ArtifactSetId::Undefined;
  int id = 0;
  std::vector<double> values;

 protected:
  Ref<GameplayPVE> gameplayPve;
};

namespace ArtifactSetConstants {
std::unique_ptr<ArtifactSetRuntime> EnumToClass(ArtifactSetId id);  // Throws: no set has a class yet.
}

// Knows the sets. It lives on the object of the ArtifactController.
class ArtifactSetController : public Component {
 public:
  void Awake() override;

  std::vector<ArtifactSetData> setDataList;
  std::map<ArtifactSetId, ArtifactSetData> setDataDict;

 private:
  void OnControllerActivated() {}
  void OnArtifactModified() {}
};

struct ArtifactSetListItem : Component {
  std::vector<Ref<Image>> imgIcons;
  Ref<Label> txtDesc;
};

// The list of the sets, still without entries.
class ArtifactSetUI : public Component {
 public:
  void Init();
  void ShowSets();

  std::vector<ArtifactSetData> setDataList;
  std::vector<Ref<ArtifactSetListItem>> setListItems;

 private:
  void CreateList() { setListItems.clear(); }

  Ref<ArtifactSetController> artifactSetController;
};
