#include "scenes/board/battlefield.h"

#include "board/effects/gameplay_effects.h"
#include "board/plates/game_queue.h"
#include "board/plates/plate_at.h"
#include "board/plates/plate_indicator.h"
#include "board/sides/drag_pointer.h"
#include "board/sides/player_deck.h"
#include "cards/catalogue/card_factory.h"
#include "core/animated/motion.h"
#include "engine/motion/camera_shake.h"
#include "engine/tables/table.h"
#include "looks/effect.h"
#include "looks/effect_table.h"
#include "looks/figure.h"
#include "looks/text_crowd.h"
#include "records/ids/card_ids.h"
#include "scenes/board/card_prefab.h"
#include "scenes/board/orders.h"
#include "scenes/parts/parts.h"

namespace {

constexpr Vec2 OwnFirstPlate{312, 188};  // Rearmost column, top row.
constexpr Vec2 EnemyFirstPlate{968, 188};
constexpr Vec2 PlateStep{124, 104};
constexpr Rect TextRoom{218, 66, 844, 490};  // Below the wave bar, between the panels at the sides.
constexpr float RowShear = 8;
constexpr float EnemySpawnSeconds = 0.25f;  // Quick, as most waves of a run are beaten in a moment.
constexpr float FlyOffBeyondEdge = 180, FlyOffHeight = 160;
constexpr Vec2 PlateSize{108, 43};

void AddBlankets(Node& field) {
  Node& own = parts::Scenery(field, "scenery/blanket_own", {202, 136, 430, 420});
  own.order = order::Blankets;
  own.alpha = 0.8f;
  Node& enemy = parts::Scenery(field, "scenery/blanket_enemy", {648, 136, 430, 420});
  enemy.order = order::Blankets;
  enemy.alpha = 0.8f;
}

std::function<void(Node&)> PlatePrefab(parts::PlateKind kind) {
  return [kind](Node& node) {
    Node& dish = node.AddChild("dish");
    dish.order = order::Plates;
    parts::Plate(dish, {0, 0}, kind, PlateSize.x);
    // Without gaps: a hasty hand lets go a little beside the dish.
    constexpr Rect Reach{-PlateStep.x / 2, -76, PlateStep.x, PlateStep.y};
    constexpr Rect Head{-30, -84, 60, 16};  // Of whoever stands here, above the rim of the dish behind.
    // Found by a card that is let go here, whatever lies above it.
    for (const auto& [layer, box] : {std::pair{"Plate", Reach}, {"Head", Head}}) {
      Node& probe = node.AddChild("probe");
      probe.SetBox(box);
      probe.Add<ProbeArea>(layer);
    }
    // Pressed to send the chosen card here.
    Node& touch = node.AddChild("touch");
    touch.SetBox({Reach.x, Head.y, Reach.w, Reach.y + Reach.h - Head.y});
    touch.Add<PointerArea>().Clicked.Add([](const PointerEvent& click) {
      if (Plate* plate = PlateAt(click.place)) plate->OnClicked();
    });
  };
}

PlateController& AddGrid(Node& field, bool isEnemy) {
  Node& node = field.AddChild(isEnemy ? "enemy plates" : "own plates");
  node.position = isEnemy ? EnemyFirstPlate : OwnFirstPlate;
  return node.Add<PlateController>(PlateController::Grid{
      .spacing = {isEnemy ? -PlateStep.x : PlateStep.x, PlateStep.y},
      .shear = isEnemy ? RowShear : -RowShear,
      .platePrefab = PlatePrefab(isEnemy ? parts::PlateKind::Enemy : parts::PlateKind::Own),
  });
}

Node::Builder Hint(const char* picture, Colour colour) {
  return [picture, colour](Node& node) {
    node.order = order::Plates + 1;
    node.Add<PoolObject>();
    node.Add<Beckon>(1.06f, true);
    Node& dish = node.AddChild("dish");
    parts::Plate(dish, {0, 0}, parts::PlateKind::Free, PlateSize.x);
    Node& sign = node.AddChild("sign");
    sign.SetBox({-13, -13, 26, 26});
    sign.Add<Image>(picture).look.tint = colour;
  };
}

void BuildShadowPlateBuff(Node& node) {
  // Above the dragged card and its dots.
  node.order = order::Sheets - 1;
  Node& well = parts::Slate(node, {.size = {88, 42}});  // It takes the height of its lines.
  std::vector<Ref<Label>> texts;
  for (int i = 0; i < 5; ++i) {
    texts.emplace_back(parts::Text(well, {.at = {0, static_cast<float>(i) * 18 + 3},
                                          .size = {88, 18},
                                          .style = parts::Aligned(parts::Body(14, tint::Enough), Align::Centre)}));
  }
  node.Add<ShadowPlateBuff>(std::move(texts));
}

void AddIndicator(Node& field, PlateController& grid) {
  Node& shadow = field.AddChild("shadow card");
  shadow.scale = {0.45f, 0.45f};
  Figure& figure = shadow.Add<Figure>(ToInt(CardId::NeuPizzaBoy));
  figure.isCramped = true;  // As the card will be.
  shadow.Hide();
  grid.node.Add<PlateIndicator>(PlateIndicator::Parts{.parent = field,
                                                      .emptyHint = Hint("effect/plus", Colour(0x5CC65F)),
                                                      .stackHint = Hint("effect/chevron", tint::Sun),
                                                      .shadowPlateBuff = BuildShadowPlateBuff,
                                                      .shadowCard = figure});
}

// A small pile beside their blanket, which raises dust when a wave sets out from it.
void AddEnemyDeck(EnemyController& enemy) {
  constexpr Vec2 CardSize{50, 70};
  constexpr int ParticleId = 1000;
  for (const float angle : {-18.f, 18.f, 0.f}) {
    Node& card = enemy.node.AddChild("card");
    card.SetBox({angle * 0.8f - CardSize.x / 2, -CardSize.y / 2, CardSize.x, CardSize.y});
    card.angle = angle;
    card.order = order::Plates;
    card.Add<Image>(CardFactory::GetCardback(CardbackId::World1));
  }
  Node& dust = enemy.node.AddChild("deck particle");
  dust.position.y = CardSize.y / 2;
  dust.Hide();
  dust.Add<Effect>(ParticleId).Ended.Add(Bind(dust, &Node::Hide));
  enemy.deckVisualParticle = dust;
}

Node& AddFlyOffTarget(Node& field, float x) {
  Node& target = field.AddChild("fly-off target");
  target.position = {x, FlyOffHeight};
  return target;
}

void BuildBrain(Node& node) {
  node.Add<Brains>();
  node.scale = {0.24f, 0.24f};
  node.Add<Sprite>("icon/currencies/brains");
}

BulkController& AddBrains(Node& scene, const BattlefieldFields& fields) {
  Node& brains = scene.AddChild("brains");
  brains.order = order::Brains;
  return brains.Add<BulkController>(BulkController::Settings{
      .poolParent = brains, .bulkPrefab = BuildBrain, .bulkCollector = fields.brainsCollector});
}

void AddEffects(Node& scene, Node& field, CameraShake& camera) {
  Node& texts = field.AddChild("texts");
  texts.order = order::Texts;
  texts.Add<TextCrowd>().room = TextRoom;
  Node& effects = field.AddChild("effects");
  scene.Add<GameplayEffects>(GameplayEffects::Settings{.worldParent = effects, .textParent = texts, .camera = camera});
}

Node& AddField(Node& scene) {
  Node& camera = scene.AddChild("camera");
  camera.Add<CameraShake>().mostShift = CameraShakes::Get().most;
  Node& field = camera.AddChild("field");
  field.size = CanvasSize;
  field.pivot = {0, 0};
  // Not the hand below it: there a card is simply put back.
  Node& board = field.AddChild("board");
  board.SetBox({202, 136, 876, 420});
  board.Add<ProbeArea>("Field");
  AddBlankets(field);

  scene.Add<GameQueue>();
  AddEffects(scene, field, *camera.Get<CameraShake>());
  return field;
}

HandController& AddHand(Node& scene, PlayerDeck& deck, const CardPlayerController::Settings& side,
                        const TableRow& numbers) {
  Node& handNode = scene.AddChild("hand");
  handNode.position = {648, 641};
  Node& handRoot = handNode.AddChild("cards");
  Node& handCanvas = handNode.AddChild("canvas");
  Node& dragPointer = handNode.AddChild("drag pointer");
  dragPointer.order = order::Screen;
  return handNode.Add<HandController>(
      side,
      HandController::HandSettings{.baseMaxCardsInHand = numbers.Int("baseMaxCardsInHand", {.least = 1, .most = 30}),
                                   .handRoot = handRoot,
                                   .handWorldCanvas = handCanvas,
                                   .dragPointer = dragPointer.Add<DragPointer>(),
                                   .playerDeck = deck});
}

DrawLimit::Settings DrawSettings(HandController& hand, const TableRow& numbers) {
  return {.hand = hand,
          .baseAdditionTime = numbers.Float("baseAdditionTime", {.least = 0.1, .most = 3600}),
          .baseAdditionMax = numbers.Int("baseAdditionMax", {.least = 1, .most = 99})};
}

}  // namespace

Battlefield BuildBattlefield(Node& scene, const BattlefieldFields& fields) {
  Node& field = AddField(scene);
  PlateController& ownGrid = AddGrid(field, false);
  PlateController& enemyGrid = AddGrid(field, true);
  AddIndicator(field, ownGrid);

  Node& ownCards = field.AddChild("own cards");
  Node& enemyCards = field.AddChild("enemy cards");
  Node& ownDeck = scene.AddChild("own deck");
  ownDeck.position = {1006, 652};
  Node& enemyDeck = field.AddChild("enemy deck");
  enemyDeck.position = {1128, 480};  // Below the skill slots and their tooltip.

  Node& charges = ownDeck.AddChild("draw limit");
  PlayerDeck& deck = ownDeck.Add<PlayerDeck>(ownDeck.AddChild("deck root"));
  const Table handTable = ReadAsOneRow("modes/hand.json");
  HandController& hand = AddHand(scene, deck,
                                 {.plateController = ownGrid,
                                  .deck = ownDeck,
                                  .spawnRoot = ownCards,
                                  .flyOffTransform = AddFlyOffTarget(field, -FlyOffBeyondEdge),
                                  .cardPrefab = CardPrefab(false),
                                  .naming = "own_{0}"},
                                 handTable[0]);
  EnemyController& enemy = enemyDeck.Add<EnemyController>(
      CardPlayerController::Settings{.plateController = enemyGrid,
                                     .deck = enemyDeck,
                                     .spawnRoot = enemyCards,
                                     .flyOffTransform = AddFlyOffTarget(field, CanvasSize.x + FlyOffBeyondEdge),
                                     .cardPrefab = CardPrefab(true),
                                     .naming = "enemy_{0}",
                                     .spawnSpeed = EnemySpawnSeconds,
                                     .disablePlateBuff = true},
      fields.waves);
  AddEnemyDeck(enemy);
  DrawLimit& drawLimit = charges.Add<DrawLimit>(DrawSettings(hand, handTable[0]));

  return {field, hand, enemy, deck, drawLimit, AddBrains(scene, fields)};
}
