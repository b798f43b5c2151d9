#include "online/ads/commercial.h"

#include "core/shell/audio_manager.h"
#include "core/texts/text_names.h"
#include "core/texts/wx_localization.h"
#include "engine/draw/picture_names.h"
#include "engine/draw/sprite.h"
#include "engine/motion/animator.h"
#include "engine/tables/table.h"
#include "engine/text/label.h"
#include "looks/figure.h"
#include "records/ids/card_ids.h"

namespace {

constexpr float FinaleAt = 3.3f;
constexpr const char* ClipTexts = "Clip/";

const std::string& TextOf(const std::string& name) { return WxLocalization::GetValue(ClipTexts + name); }

CommercialScript::Beat ReadBeat(const TableRow& row, const std::array<CardId, 2>& actors) {
  const KnownNames sides("side", [](const std::string& name) { return name == "left" || name == "right"; });
  const size_t actor = sides.Read(row, "who") == "right" ? 1 : 0;
  const ClipSet& clips = Figure::Clips(ToInt(actors[actor]));
  const KnownNames moves("clip of this actor", [&clips](const std::string& name) { return clips.Find(name); });
  return {.at = row.Float("at", {.least = 0, .most = FinaleAt}),
          .actor = actor,
          .clip = moves.Read(row, "does"),
          .line = TextNames(ClipTexts).Read(row, "says", ""),
          .sound = row.Enum<AudioId>("sound", AudioId::Undefined)};
}

CommercialScript ReadScript(const TableRow& row) {
  CommercialScript script{.name = row.Name(),
                          .scenery = PictureNames().Read(row, "scenery"),
                          .product = PictureNames().Read(row, "product"),
                          .actors = {row.Enum<CardId>("left"), row.Enum<CardId>("right")},
                          .beats = {}};
  for (const std::string& term : {script.name, script.name + "_slogan"})
    TextNames(ClipTexts).Check(row, script.name, term);
  for (const TableRow& beat : row.Rows("beats")) script.beats.push_back(ReadBeat(beat, script.actors));
  return script;
}

}  // namespace

const std::vector<CommercialScript>& CommercialScripts() {
  static const std::vector<CommercialScript> scripts = [] {
    std::vector<CommercialScript> read;
    for (const TableRow& row : ReadTable("meta/commercials.json")) read.push_back(ReadScript(row));
    return read;
  }();
  return scripts;
}

void Commercial::OnShown() {
  const std::vector<CommercialScript>& scripts = CommercialScripts();
  if (!scripts.empty()) StartRoutine(Perform(&scripts[performances++ % scripts.size()]));
}

Routine Commercial::Perform(const CommercialScript* script) {
  SetStage(*script);
  float time = 0;
  for (const CommercialScript::Beat& beat : script->beats) {
    co_await Seconds(beat.at - std::exchange(time, beat.at));
    Act(beat);
  }
  co_await Seconds(FinaleAt - time);
  HideLines();
  finale->Show();
  AudioManager::PlayAudio(AudioId::SFX_Reward_Sound);
}

void Commercial::SetStage(const CommercialScript& script) {
  scenery->SetPicture(script.scenery);
  product->SetPicture(script.product);
  txtBrand->SetText(TextOf(script.name));
  txtSlogan->SetText(TextOf(script.name + "_slogan"));
  finale->Hide();
  HideLines();
  for (size_t i = 0; i < actors.size(); ++i) {
    actors[i].figure->SetCharacter(ToInt(script.actors[i]));
    Animator& animator = *actors[i].figure->node.Get<Animator>();
    animator.SetClips(Figure::Clips(ToInt(script.actors[i])));
    animator.Play("char_duva");
  }
}

void Commercial::Act(const CommercialScript::Beat& beat) {
  const Actor& actor = actors[beat.actor];
  actor.figure->node.Get<Animator>()->Play(beat.clip);
  if (beat.sound != AudioId::Undefined) AudioManager::PlayAudio(beat.sound);
  if (beat.line.empty()) return;
  actor.line->SetText(TextOf(beat.line));
  actor.line->node.Parent()->Show();
}

void Commercial::HideLines() {
  for (const Actor& actor : actors) actor.line->node.Parent()->Hide();
}
