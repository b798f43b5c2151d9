#include "board/effects/gameplay_effects.h"

#include "board/card/card.h"
#include "board/card/card_animation.h"
#include "board/effects/floating_texts.h"
#include "board/plates/game_queue.h"
#include "core/shell/audio_manager.h"
#include "core/texts/text_names.h"
#include "core/texts/wx_localization.h"
#include "core/ui/layers.h"
#include "engine/motion/camera_shake.h"
#include "engine/tables/table.h"
#include "looks/effect.h"
#include "looks/effect_table.h"
#include "looks/floating_text_table.h"

namespace {

// An effect of the tables as a pooled object. Those with parts that count something show a number.
Node::Builder EffectTemplate(int id) {
  return [id](Node& node) {
    Effect& effect = node.Add<Effect>(id);
    node.order = LowestFigureOrder;  // Until it is first put on a plate.
    if (effect.MaxCount() > 0) {
      node.Add<ParticleCountPoolObject>();
    } else {
      node.Add<ParticlePoolObject>();
    }
  };
}

Node::Builder TextTemplate(int id) {
  return [id](Node& node) { TextIndicators::AddTo(node, static_cast<GameplayUIEffectType>(id)); };
}

// At full size, however small the board is meanwhile.
void LiftFromBoard(Node& shown, int layer) {
  shown.scale = Vec2{1, 1} * (1 / shown.Parent()->WorldTransform().Scale());
  shown.Lift(layer);
}

}  // namespace

GameplayEffects::GameplayEffects(Settings s) : settings(std::move(s)) {}

void GameplayEffects::Awake() {
  if (!BecomeInstance(*this)) return;
  effectPoolers.Init(*settings.worldParent, EffectTemplate);
  textPoolers.Init(*settings.textParent, TextTemplate);
  Effect::shake = [self = Ref<GameplayEffects>(this)](float amount, float seconds) {
    if (self) self->ShakeCamera(amount, seconds);
  };
}

PoolObject* GameplayEffects::DoEffect(GameplayEffectType type, const Plate& plate) {
  PoolObject* effect = DoEffect(type, plate.Position());
  effect->node.order = OrderOfRow(plate.RowId());
  const float flash = effect->node.Get<Effect>()->FlashSeconds();
  if (flash > 0 && !plate.IsEmpty()) plate.Target()->Animation().Flash(flash);
  return effect;
}

PoolObject* GameplayEffects::DoEffect(GameplayEffectType type, Vec2 place) {
  PoolObject* effect = effectPoolers.GetDuvaObject(ToInt(type));
  effect->node.SetWorldPosition(place);
  if (EffectRow::Find(ToInt(type)).isOverPanels) LiftFromBoard(effect->node, layer::Effects);
  return effect;
}

void GameplayEffects::CheckTextRows() {
  const Table file = ReadAsOneRow("looks/effects.json");
  for (const TableRow& row : file[0].Rows("texts")) {
    row.LeaveRest();
    TextNames().Read(row, "text", "");
  }
}

TextIndicators* GameplayEffects::DoEffect(GameplayUIEffectType type, Vec2 place) {
  auto* text = static_cast<TextIndicators*>(textPoolers.GetDuvaObject(ToInt(type)));
  text->node.SetWorldPosition(place);
  const std::string& term = FloatingTextRow::Find(ToInt(type)).text;
  if (!term.empty()) text->SetRawValue(WxLocalization::GetValue(term));
  return text;
}

void GameplayEffects::DoNotice(GameplayUIEffectType type, const std::string& reason) {
  constexpr float AboveSheet = 208;  // So much higher, it covers nothing that the sheet below a small board offers.
  if (notice) notice->ReturnObject();
  const float raise = settings.textParent->WorldTransform().Scale() < 1 ? AboveSheet : 0;
  TextIndicators& text = *DoEffect(type, CanvasSize * 0.5f - Vec2{0, raise});
  if (!reason.empty()) text.SetRawValue(reason);
  LiftFromBoard(text.node, layer::LessonNotices);
  notice = text;
  AudioManager::PlayAudio(AudioId::SFX_GenericClosePress);
}

void GameplayEffects::DoUIEffectQueue(std::vector<UIEffectQueue> texts, Vec2 place) {
  StartRoutine(ShowTexts(std::move(texts), settings.textParent->WorldTransform().Inverse().Apply(place)));
}

// The board may shrink or shake meanwhile, so the place is one on the board.
Routine GameplayEffects::ShowTexts(std::vector<UIEffectQueue> texts, Vec2 placeOnBoard) {
  for (const UIEffectQueue& text : texts) {
    TextIndicators* shown = DoEffect(text.type, settings.textParent->WorldTransform().Apply(placeOnBoard));
    if (text.setCallback) text.setCallback(*shown);
    co_await Seconds(QueueInterval);
  }
}

void GameplayEffects::Clear() {
  StopRoutines();
  for (ObjectPoolDictionary* poolers : {&effectPoolers, &textPoolers}) {
    for (auto& [type, pool] : poolers->Pools()) pool.ReturnAll();
  }
}

void GameplayEffects::ShakeCamera() {
  ShakeCamera(CameraShakes::Get().defaultShakeAmount, CameraShakes::Get().defaultShakeDuration);
}
void GameplayEffects::SmallShakeCamera() {
  ShakeCamera(CameraShakes::Get().defaultSmallShakeAmount, CameraShakes::Get().defaultShakeDuration);
}
void GameplayEffects::BigShakeCamera(float durationScale) {
  ShakeCamera(CameraShakes::Get().defaultBigShakeAmount, CameraShakes::Get().defaultShakeDuration * durationScale);
}

void GameplayEffects::ShakeCamera(float amount, float seconds) {
  if (settings.camera) settings.camera->ShakeCamera(amount, seconds);
}

namespace effects {

void Show(GameplayEffectType type, const Plate& plate) {
  if (auto* service = GameplayEffects::Instance()) service->DoEffect(type, plate);
}

void Show(GameplayEffectType type, Vec2 place) {
  if (auto* service = GameplayEffects::Instance()) service->DoEffect(type, place);
}

PoolObject* ShowFor(GameplayEffectType type, const Plate& plate, float seconds) {
  auto* service = GameplayEffects::Instance();
  if (!service) return nullptr;
  PoolObject* effect = service->DoEffect(type, plate);
  if (auto* timed = dynamic_cast<ParticlePoolObject*>(effect)) timed->SetLifetime(seconds);
  return effect;
}

ParticleCountPoolObject* ShowCounter(GameplayEffectType type, const Plate& plate) {
  auto* service = GameplayEffects::Instance();
  auto* counter = service ? dynamic_cast<ParticleCountPoolObject*>(service->DoEffect(type, plate)) : nullptr;
  if (counter) counter->SetCount(0);
  return counter;
}

void ShowText(GameplayUIEffectType type, Vec2 place, const std::function<void(TextIndicators&)>& set) {
  auto* service = GameplayEffects::Instance();
  if (!service) return;
  TextIndicators* text = service->DoEffect(type, place);
  if (set) set(*text);
}

void ShowTexts(const std::vector<GameplayEffects::UIEffectQueue>& texts, Vec2 place) {
  if (auto* service = GameplayEffects::Instance()) service->DoUIEffectQueue(texts, place);
}

void ShowNotice(GameplayUIEffectType type, const std::string& reason) {
  if (auto* service = GameplayEffects::Instance()) service->DoNotice(type, reason);
}

void Clear() {
  if (auto* service = GameplayEffects::Instance()) service->Clear();
}

void Shake() {
  if (auto* service = GameplayEffects::Instance()) service->ShakeCamera();
}

void ShakeSlightly() {
  if (auto* service = GameplayEffects::Instance()) service->SmallShakeCamera();
}

void ShakeHard(float durationScale) {
  if (auto* service = GameplayEffects::Instance()) service->BigShakeCamera(durationScale);
}

void ShowOnCards(GameplayEffectType type, const std::vector<Plate*>& targets, float seconds) {
  if (!GameplayEffects::Instance()) return;
  GameQueue::Instance()->AddLasting(targets, seconds, [=](Plate& plate) {
    const int effectId = plate.AddTargetEffects(*ShowFor(type, plate, seconds));
    return [&plate, effectId] { plate.RemoveTargetEffect(effectId); };
  });
}

void GrantImmunity(const std::vector<Plate*>& targets, float seconds, GameplayEffectType effect) {
  for (const Plate* plate : targets) {
    if (Card* card = plate->Target()) card->SetImmunity(seconds);
  }
  ShowOnCards(effect, targets, seconds);
}

}  // namespace effects
