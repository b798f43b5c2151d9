#include "engine/motion/clip.h"

#include <algorithm>

#include "engine/draw/picture_names.h"
#include "engine/tables/table.h"

namespace {

// A clip that repeats or leads on takes at least this long, or a frame would never end.
constexpr float ShortestRound = 0.01f;
constexpr Limits Moments{.most = LongestClip};
constexpr Limits Distances{.least = -10'000, .most = 10'000};  // Also of angles.
constexpr Limits Factors{.least = -20, .most = 20};

Limits LimitsOf(ClipProperty property) {
  using enum ClipProperty;
  return property == X || property == Y || property == Angle ? Distances : Factors;
}

bool IsByTime(const std::vector<double>& times) { return std::is_sorted(times.begin(), times.end()); }

std::vector<Easing> ReadEasings(const TableRow& row, size_t count) {
  if (row.Has("easings")) {
    std::vector<Easing> easings = row.Enums<Easing>("easings");
    if (easings.size() != count) row.Complain("easings", "needs one for each time in \"at\"");
    easings.resize(count);
    return easings;
  }
  return std::vector<Easing>(count, row.Enum<Easing>("easing", Easing::Linear));
}

std::vector<ClipKey> ReadKeys(const TableRow& row, ClipProperty property) {
  const bool hasNames = property == ClipProperty::Pose || property == ClipProperty::Picture;
  const std::vector<double> times = row.Numbers("at", Moments);
  const char* const field = hasNames ? "names" : "values";
  const std::vector<std::string> names = hasNames ? row.Texts(field) : std::vector<std::string>();
  const std::vector<double> values = hasNames ? std::vector<double>() : row.Numbers(field, LimitsOf(property));
  const size_t count = std::min(times.size(), hasNames ? names.size() : values.size());
  if (times.size() != names.size() + values.size()) row.Complain(field, "needs one for each time in \"at\"");
  if (!IsByTime(times)) {
    row.Complain("at", "does not go forward, leaving out the track");
    return {};
  }
  const std::vector<Easing> easings = ReadEasings(row, times.size());
  std::vector<ClipKey> keys;
  for (size_t i = 0; i < count; ++i) {
    keys.push_back({.at = static_cast<float>(times[i]),
                    .value = hasNames ? 0 : static_cast<float>(values[i]),
                    .name = hasNames ? names[i] : "",
                    .easing = easings[i]});
  }
  return keys;
}

ClipTrack ReadTrack(const TableRow& row) {
  ClipTrack track{.target = row.Text("of", ""), .property = row.Enum<ClipProperty>("property")};
  track.keys = ReadKeys(row, track.property);
  if (track.property == ClipProperty::Picture) {
    for (const ClipKey& key : track.keys) PictureNames().Check(row, "names", key.name);
  }
  if (track.property == ClipProperty::Shown && track.target.empty()) {
    row.Complain("of", "is missing: an object that hides itself plays nothing, leaving out the track");
    track.keys.clear();
  }
  return track;
}

void AddTrack(Clip& clip, ClipTrack track) {
  if (track.keys.empty()) return;
  if (track.property == ClipProperty::Scale) {
    track.property = ClipProperty::ScaleX;
    clip.tracks.push_back(track);
    track.property = ClipProperty::ScaleY;
  }
  clip.tracks.push_back(std::move(track));
}

ClipEvent ReadEvent(const TableRow& row) {
  const float at = row.Float("at", Moments);
  if (row.Has("call")) return {.at = at, .call = row.Text("call")};
  return {.at = at, .id = row.Int("id")};
}

float LastMoment(const Clip& clip) {
  float last = clip.events.empty() ? 0 : clip.events.back().at;
  for (const ClipTrack& track : clip.tracks) last = std::max(last, track.keys.back().at);
  return last;
}

ClipSet ReadClips(const Table& table, const std::string& fileName) {
  ClipSet set(fileName);
  for (const TableRow& row : table) set.Add(ReadClip(row));
  for (const TableRow& row : table) {
    const std::string next = row.Text("next", "");
    if (!next.empty() && !set.Find(next)) row.Complain("next", "names the unknown clip \"" + next + "\"");
  }
  return set;
}

}  // namespace

Clip ReadClip(const TableRow& row) {
  Clip clip{.name = row.Name(), .place = row.Place(), .loops = row.Bool("loops", false), .next = row.Text("next", "")};
  if (row.Has("tracks")) {
    for (const TableRow& track : row.Rows("tracks")) AddTrack(clip, ReadTrack(track));
  }
  if (row.Has("events")) {
    for (const TableRow& event : row.Rows("events")) clip.events.push_back(ReadEvent(event));
    std::stable_sort(clip.events.begin(), clip.events.end(), [](const auto& a, const auto& b) { return a.at < b.at; });
  }
  const float last = LastMoment(clip);
  clip.seconds = row.Float("seconds", Moments, last);
  if (clip.seconds < last) {
    row.Complain("seconds", "ends before the last key or event, playing all of it");
    clip.seconds = last;
  }
  if ((clip.loops || !clip.next.empty()) && clip.seconds < ShortestRound) {
    row.Complain("seconds", "is too short for a clip that goes on");
    clip.seconds = ShortestRound;
  }
  return clip;
}

float ClipTrack::ValueAt(float time) const {
  const auto next = std::find_if(keys.begin(), keys.end(), [&](const ClipKey& key) { return key.at > time; });
  if (next == keys.begin()) return next->value;
  const ClipKey& from = *std::prev(next);
  if (next == keys.end()) return from.value;
  return Lerp(from.value, next->value, Ease(next->easing, (time - from.at) / (next->at - from.at)));
}

const std::string& ClipTrack::NameAt(float time) const {
  const auto next = std::find_if(keys.begin(), keys.end(), [&](const ClipKey& key) { return key.at > time; });
  return next == keys.begin() ? next->name : std::prev(next)->name;
}

const ClipTrack* Clip::Track(ClipProperty property) const {
  for (const ClipTrack& track : tracks) {
    if (track.property == property) return &track;
  }
  return nullptr;
}

bool Clip::Calls(std::string_view operation) const {
  return std::ranges::any_of(events, [operation](const ClipEvent& event) { return event.call == operation; });
}

const ClipSet& ClipSet::Load(std::string_view file) {
  static std::map<std::string, ClipSet, std::less<>> sets;
  const auto found = sets.find(file);
  if (found != sets.end()) return found->second;
  const std::string path = "clips/" + std::string(file) + ".json";
  return sets.emplace(file, ReadClips(ReadTable(path), path)).first->second;
}

ClipSet ClipSet::Parse(const std::string& json, const std::string& fileName) {
  return ReadClips(ParseTable(json, fileName), fileName);
}

const Clip* ClipSet::Find(std::string_view name) const {
  const auto found = clips.find(name);
  return found == clips.end() ? nullptr : &found->second;
}

void ClipSet::Add(Clip clip) {
  std::string name = clip.name;
  clips.insert_or_assign(std::move(name), std::move(clip));
}
