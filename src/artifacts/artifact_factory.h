#pragma once

#include <memory>
#include <string>
#include <vector>

#include "artifacts/artifact_effect.h"
#include "engine/tables/from_tables.h"
#include "records/ids/artifact_ids.h"

class TableRow;

// The words of an artifact.
struct ArtifactDetailData {
  std::string lkDetailsLabel, lkDetailsFullText;
  std::string detailsBonusValue;          // {0} is the number, {1} what the next level adds.
  std::string detailsBonusAdditionValue;  // {0} is the number of one level.

  const std::string& GetLocalizedDetailsLabel() const;
  const std::string& GetLocalizedDetailsFullText() const;  // {0} is the filled detailsBonusValue.
  std::string Describe(const ArtifactEffect& effect, int level) const;
  std::string DescribeWithNextLevel(const ArtifactEffect& effect, int level) const;  // Unless it is the last.
};

// One row of the artifacts' table.
struct ArtifactEffectPair {
  ArtifactId id = ArtifactId::Undefined;
  int baseUpgradeCost = 0;
  std::string icon;
  ArtifactDetailData detail;
  std::unique_ptr<ArtifactEffect> bonus;  // The template: it has the row's numbers, and is never applied.
};

struct SO_ArtifactStaticData {
  // Names what is wrong. A row without an effect is left out, and levels end where their price would overflow.
  static SO_ArtifactStaticData Read(const TableRow& file);
  const ArtifactEffectPair* Find(ArtifactId id) const;
  const ArtifactEffect* GetBonus(ArtifactId id) const;  // Logs a missing one.

  double bonusDamagePerLevel = 0;  // Percent, for each level of any artifact.
  std::vector<ArtifactEffectPair> pairs;
};

// The catalogue of artifacts. A question about one without a row is answered with nothing.
class ArtifactFactory : public FromTables<ArtifactFactory> {
 public:
  static ArtifactFactory Load();
  explicit ArtifactFactory(SO_ArtifactStaticData table);

  std::unique_ptr<ArtifactEffect> GetArtifactEffect(ArtifactController& owner, ArtifactId id, int level) const;
  const ArtifactEffect* GetArtifactEffect(ArtifactId id) const;  // The template.
  const std::vector<double>* GetValues(ArtifactId id) const;
  int GetArtifactMaxLevel(ArtifactId id) const;
  int GetArtifactBaseUpgradeCost(ArtifactId id) const;
  double GetArtifactCurrentCost(ArtifactId id, int level) const;
  const ArtifactDetailData* GetArtifactDetail(ArtifactId id) const;
  std::string GetArtifactIcon(ArtifactId id) const;
  std::string Describe(ArtifactId id, int level) const;

  const std::vector<ArtifactId>& ArtifactKeyList() const { return artifactKeyList; }  // In the order of the screen.
  double BonusDamagePerLevel() const { return data.bonusDamagePerLevel; }

 private:
  SO_ArtifactStaticData data;
  std::vector<ArtifactId> artifactKeyList;
};
