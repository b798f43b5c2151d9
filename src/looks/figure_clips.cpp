#include <algorithm>
#include <map>

#include "engine/tables/table.h"
#include "looks/figure.h"

namespace {

// A strike: swing back, then hit.
constexpr float HitSeconds = 0.12f;
// A spell: gather, rise, and stay up while it works.
constexpr float GatherSeconds = 0.12f;
constexpr float RiseSeconds = 0.16f;
constexpr float HoldSeconds = 0.25f;
constexpr float RecoverSeconds = 0.2f;

constexpr Limits SkillMoments{.least = 0, .most = LongestClip};
constexpr Limits ConnectNumbers{.least = 1, .most = 99};

std::vector<ClipKey> StrikeKeys(const std::vector<double>& hits) {
  std::vector<ClipKey> keys;
  for (const double hit : hits) {
    const auto at = static_cast<float>(hit);
    keys.push_back({.at = at - HitSeconds, .name = "windup", .easing = Easing::QuadraticOut});
    keys.push_back({.at = at, .name = "strike", .easing = Easing::CubicIn});
  }
  return keys;
}

std::vector<ClipKey> SpellKeys(float lastConnect) {
  const float up = GatherSeconds + RiseSeconds;
  return {{.at = GatherSeconds, .name = "idle", .easing = Easing::SineInOut},
          {.at = up, .name = "cast", .easing = Easing::BackOut},
          {.at = std::max(up + HoldSeconds, lastConnect), .name = "cast"}};
}

ClipTrack GlowWhile(const std::vector<ClipKey>& spell) {
  const float from = spell[0].at, full = spell[1].at, until = spell[2].at;
  return {.target = "",
          .property = ClipProperty::Glow,
          .keys = {{.at = from}, {.at = full, .value = 1}, {.at = until, .value = 1}, {.at = until + RecoverSeconds}}};
}

// Skills differ in what they send and when; how the body moves follows from that.
Clip ComposeSkill(const TableRow& row) {
  Clip clip{.name = row.Name(), .place = row.Place(), .next = "char_duva"};
  const std::vector<double> connects = row.Numbers("connects", ConnectNumbers), times = row.Numbers("at", SkillMoments);
  if (connects.size() != times.size() || !std::is_sorted(times.begin(), times.end())) {
    row.Complain("at", "needs a time for each of \"connects\", one after the other");
  }
  for (size_t i = 0; i < std::min(connects.size(), times.size()); ++i) {
    clip.events.push_back({static_cast<float>(times[i]), static_cast<int>(connects[i])});
  }
  const float lastConnect = clip.events.empty() ? 0 : clip.events.back().at;

  std::vector<ClipKey> keys =
      row.Has("strikes") ? StrikeKeys(row.Numbers("strikes", SkillMoments)) : SpellKeys(lastConnect);
  if (!std::is_sorted(keys.begin(), keys.end(), [](const ClipKey& a, const ClipKey& b) { return a.at < b.at; })) {
    row.Complain("strikes", "follow each other too fast");
  }
  if (!row.Has("strikes")) clip.tracks.push_back(GlowWhile(keys));
  clip.seconds = std::max(keys.empty() ? 0 : keys.back().at, lastConnect) + RecoverSeconds;
  keys.push_back({.at = clip.seconds, .name = "rest", .easing = Easing::SineInOut});
  clip.tracks.push_back({.target = "", .property = ClipProperty::Pose, .keys = std::move(keys)});
  clip.events.push_back({clip.seconds, Figure::ActionDone});
  return clip;
}

Clip ReadOwnClip(const TableRow& row, const ClipSet& common) {
  if (row.Has("connects")) return ComposeSkill(row);
  if (!row.Has("like")) return ReadClip(row);
  const std::string name = row.Text("like");
  Clip clip;
  if (const Clip* original = common.Find(name)) {
    clip = *original;
  } else {
    row.Complain("like", "names the unknown clip \"" + name + "\"");
  }
  clip.name = row.Name();
  return clip;
}

std::map<int, ClipSet> ReadSkills() {
  std::map<int, ClipSet> characters;
  for (const TableRow& character : ReadTable("clips/skills.json")) {
    const ClipSet& common = ClipSet::Load("character");
    ClipSet clips = common;
    for (const std::string& name : character.FieldNames()) clips.Add(ReadOwnClip(character.Row(name), common));
    characters.emplace(std::atoi(character.Name().c_str()), std::move(clips));
  }
  return characters;
}

}  // namespace

const ClipSet& Figure::Clips(int character) {
  static const std::map<int, ClipSet> skilled = ReadSkills();
  const auto found = skilled.find(character);
  return found == skilled.end() ? ClipSet::Load("character") : found->second;
}
