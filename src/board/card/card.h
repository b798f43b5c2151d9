#pragma once

#include <functional>
#include <memory>

#include "board/card/card_attack.h"
#include "board/card/card_effects.h"
#include "board/card/card_passive.h"
#include "board/plates/aura.h"
#include "board/stats/damage.h"
#include "board/stats/stats.h"
#include "core/util/object_pool.h"

class CardAnimation;
class CardPlayerController;

// A card of a battle: in the hand with its face, on a plate as a character. There is no central battle loop: every
// ready card tries its skill once a frame, and if that does not fire, its attack.
class Card : public PoolObject {
 public:
  void ReturnObject() override;
  void Awake() override;
  void Update(float seconds) override;

  // --- Set-up of each use, in this order: identity and character by the catalogue, stats, InitNew.
  void InitIdentity(CardId id, CardFaction faction, CardRole role);
  void InitAttack(std::unique_ptr<CardAttack> newAttack);
  void InitPassive(std::unique_ptr<CardPassive> newPassive);  // None for cards without a skill.
  void InitStats(std::shared_ptr<CardGameStats> stats);
  void InitNew();
  void InitPlate(Plate& plate);           // Finds the plates that the card's aura reaches.
  void AdjustThumbnailScale(Vec2 scale);  // A negative x looks the other way; bosses are larger than 1.
  void InitWithFirstBuffs();
  void LinkBuff(BuffPack& pack);
  void ClearLinkedBuffs();

  // --- What it is
  CardId Id() const { return cardId; }
  CardFaction Faction() const { return faction; }
  CardRole Role() const { return role; }
  CardGameStats& Stats() { return *gameStats; }
  const CardGameStats& Stats() const { return *gameStats; }
  const std::shared_ptr<CardGameStats>& SharedStats() const { return gameStats; }
  Plate* CurrentPlate() const { return myPlate; }  // Stays set after the card has left it.
  CardPlayerController& Side() const { return *sourceController; }
  CardPassive* Passive() const { return passive.get(); }
  CardAttack* Attack() const { return attack.get(); }
  CardEffectDict& CardEffect() { return effects; }
  BuffGigHandler& BuffHandler() { return aura; }
  CardAnimation& Animation() const { return *cardAnim; }
  bool IsReady() const { return isReady; }  // Stands on its plate, acts and can be hit.
  void SetIsReady(bool value) { isReady = value; }

  // --- Health
  // Only through Plate::Damage. True when the hit killed the card.
  bool Damage(const Number& value, DamageType type, DamageVariety source, Plate* plateSource);
  void AddHealth(const Number& value);  // Never kills: a payment leaves at least 1.
  void SetHealth(const Number& value);
  void SetHealthPercent(float share);  // 1 is full.
  bool IsFullHealth() const;
  float HealthPercent() const;
  void SetImmunity(float seconds);  // Keeps the longer time.
  bool IsImmune() const { return isImmune; }
  int ImmortalCharge() const { return effects.GetIndexOfTag(EffectTag::Immortality); }
  bool IsImmortal() const { return ImmortalCharge() > 0; }
  // By force: without the fly-off, and for nobody's credit. Does nothing for a card that has left the board.
  void KillThis(bool forceKill);
  void ReturnThisCard();

  // --- Level and skill
  void SetLevel(int value, bool invokeEvent = true);
  void AddLevel(int value, bool invokeEvent = true) { SetLevel(gameStats->level + value, invokeEvent); }
  void SetPassiveLevel(int level);
  void ResetPassiveLevel();
  int MyPassiveLevel() const { return passive ? passive->PassiveLevel() : 0; }
  void AddPassive(int count);

  // --- Actions. A busy card starts nothing new until its clip says that it is done.
  void DoAttack();
  void DoPassive();
  void DoPassive(int variant);
  void StartAction() { actionDone = false; }
  void OnActionDone() { actionDone = true; }
  void OnAttackConnect(int id);
  void OnPassiveConnect(int id);

  // --- In the hand
  void ActivateCardForm() { isCardForm = true; }
  void DeactivateCardForm() { isCardForm = false; }
  bool IsCardForm() const { return isCardForm; }
  void SelectThis();
  void DeselectThis();
  void SetDisabledSelect(bool value) { disabledSelect = value; }  // Holds it as it is, chosen or not.
  void ResetStates();
  void ResetDrag();

  bool inHand = false;  // Has settled there and may be played.
  bool cardSelectable = true;
  bool isDragging = false;
  bool doBuffState = true;  // Its aura works.
  int myUpgradeLevel = 1;
  Number cost;        // Brains.
  Vec2 handPosition;  // Its place in the fan.
  float handAngle = 0;

  // --- Set once per object by the side that owns it.
  CardPlayerController* sourceController = nullptr;
  std::function<bool()> actionReady;
  std::function<PlateController*()> getOppositionPlateController;
  std::function<PlateController*()> getMyPlateController;

  Event<> IdentityModified;  // For what shows its face.
  Event<> HealthModified;
  Event<Card&, bool> Killed;  // After it has left its plate. The flag: by force.
  Event<Card&> Selected, Deselected;
  Event<DamagedInfo&> BeforeDamaged;           // May change the value.
  Event<const DamagedInfo&> DamagedTrueValue;  // The hit as dealt.
  Event<const DamagedInfo&> Damaged;           // The health really lost.
  Event<Card&> LevelModified, StackedToCard, CardPlaced, CardPlayed, PassiveStarted, PassiveConnected;
  Event<Card&> CardStackAnimDone, CardHoldDone;

 private:
  void SetBuffToStats(CardBuffType type);
  void LeavePlate();
  void OnSpawnDone();
  void OnStackCompleted(Card& onto);
  void OnStackDone() { CardStackAnimDone.Raise(*this); }

  std::shared_ptr<CardGameStats> gameStats;  // An enemy shares it with its wave.
  CardId cardId = NoCard;
  CardFaction faction = CardFaction::Undefined;
  CardRole role = CardRole::Undefined;
  Ref<CardAnimation> cardAnim;
  Plate* myPlate = nullptr;
  bool isOnPlate = false;
  bool isReady = false;
  bool isCardForm = false;
  bool disabledSelect = false;
  bool actionDone = true;
  bool isImmune = false;
  float immuneTimer = 0;
  std::unique_ptr<CardAttack> attack;
  // Its calls hold on to it: a skill may kill its card, which then is another one with another skill.
  std::shared_ptr<CardPassive> passive;
  CardEffectDict effects;
  BuffGigHandler aura;
  std::vector<BuffPack*> linkedBuffs;
};
