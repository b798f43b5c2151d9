#include "looks/effect_table.h"

#include <algorithm>
#include <limits>
#include <map>
#include <nlohmann/json.hpp>

#include "looks/effect_fields.h"

using namespace effect_fields;

namespace {

using Json = nlohmann::ordered_json;

constexpr Limits Shakes{.least = 0, .most = 100};
// Each particle is drawn by itself, in every frame.
constexpr Limits Counts{.least = Emitter::Endless, .most = 500};
constexpr Limits Trails{.least = 0, .most = 20};
constexpr Limits Intervals{.least = 0.01, .most = Durations.most};

// Puts the effect's values, else the recipe's, where "$name" stands. The recipe needs all of them.
void FillIn(Json& value, const TableRow& own, const TableRow& usual) {
  if (value.is_structured()) {
    for (Json& inner : value) FillIn(inner, own, usual);
    return;
  }
  if (!value.is_string() || !value.get_ref<const std::string&>().starts_with('$')) return;
  const std::string name = value.get<std::string>().substr(1);
  value = usual.Has(name) ? usual.Raw().at(name) : Json(0);
  if (!usual.Has(name)) usual.Complain(name, "is missing");
  if (own.Has(name)) value = own.Raw().at(name);
}

void ReadTurn(const TableRow& row, Emitter& emitter) {
  if (!row.Has("turn")) return;
  if (const Json& turn = row.Raw().at("turn"); turn.is_string()) {
    emitter.turnsAnyWay = turn == "any";
    emitter.turnsAlong = turn == "along";
    if (!emitter.turnsAnyWay && !emitter.turnsAlong) row.Complain("turn", R"(must be degrees, "any" or "along")");
  } else {
    emitter.turn = row.Float("turn", Amounts);
  }
}

Emitter ReadEmitter(const TableRow& row) {
  Emitter emitter;
  emitter.sprites = Sprites(row, "sprite");
  emitter.tints = Colours(row, "tint");
  emitter.tops = Colours(row, "top");
  emitter.life = row.Float("life", Durations, 0);
  emitter.every = row.Has("every") ? row.Float("every", Intervals) : 0;
  emitter.count = row.Int("count", Counts, emitter.every > 0 ? Emitter::Endless : 1);
  emitter.at = row.Point("at", Vec2());
  emitter.area = row.Point("area", Vec2());
  emitter.drift = row.Point("drift", Vec2());
  emitter.aim = row.Float("aim", Amounts, 0);
  emitter.arc = row.Float("arc", Amounts, 0);
  emitter.orbit = row.Float("orbit", Amounts, 0);
  emitter.radius = row.Float("radius", Amounts, 0);
  emitter.speed = row.Float("speed", Amounts, 0);
  emitter.drag = row.Float("drag", Factors, 0);
  emitter.gravity = row.Float("gravity", Amounts, 0);
  emitter.isEven = row.Bool("even", false);
  emitter.isLying = row.Bool("lying", false);
  emitter.flat = row.Float("flat", Factors, emitter.isLying ? 0.4f : 1);
  emitter.size = row.Float("size", Sizes);
  emitter.vary = emitter.count == 1 ? 0 : row.Float("vary", Factors, 0.25f);
  emitter.grow = Floats(row, "grow", Factors, {1});
  emitter.wide = Floats(row, "wide", Factors, {1});
  emitter.alpha = Floats(row, "alpha", Factors, {1});
  emitter.loop = row.Float("loop", Durations, 0);
  ReadTurn(row, emitter);
  emitter.spin = row.Float("spin", Amounts, 0);
  emitter.standsOnFoot = row.Bool("foot", false);
  emitter.isBehind = row.Bool("behind", false);
  emitter.isAdditive = row.Bool("add", false);
  emitter.isCounted = row.Bool("counted", false);
  emitter.trail = row.Int("trail", Trails, 0);
  return emitter;
}

void Enlarge(Emitter& emitter, float scale) {
  for (float* length : {&emitter.size, &emitter.radius, &emitter.speed, &emitter.gravity}) *length *= scale;
  emitter.area = emitter.area * scale;
  emitter.drift = emitter.drift * scale;
}

Emitter ReadFilled(const TableRow& pattern, const TableRow& own, const TableRow& usual, const std::string& place) {
  Json filled = pattern.Raw();
  FillIn(filled, own, usual);
  return ReadEmitter(AsOneRow(std::move(filled), place)[0]);
}

struct Recipe {
  TableRow values;
  std::vector<TableRow> emitters;
  bool isSound = false;
};

std::vector<std::string> MistakesOf(const Recipe& recipe) {
  const TableComplaints complaints;
  for (const TableRow& pattern : recipe.emitters) {
    ReadFilled(pattern, recipe.values, recipe.values, pattern.Place());
  }
  return complaints.lines;
}

// Names what is wrong with a recipe, which each effect that uses it would name again.
Recipe ReadRecipe(const TableRow& row) {
  Recipe recipe{row.Row("values"), row.Rows("emitters")};
  if (!row.Has("values") || recipe.emitters.empty()) return recipe;
  const std::vector<std::string> mistakes = MistakesOf(recipe);
  for (const std::string& mistake : mistakes) ComplainOfTableOnce(mistake);
  recipe.isSound = mistakes.empty();
  return recipe;
}

using Recipes = std::map<std::string, Recipe>;

// One entry of an effect's "play": a recipe with values of its own.
void AddEmitters(const TableRow& entry, const Recipes& recipes, EffectRow& effect) {
  const std::string name = entry.Text("recipe");
  const auto found = recipes.find(name);
  if (found == recipes.end()) return entry.Complain("recipe", "names an unknown recipe, leaving it out");
  const Recipe& recipe = found->second;
  std::optional<TableComplaints> unheard;  // They would be the recipe's.
  if (!recipe.isSound) {
    unheard.emplace();
    entry.LeaveRest();
  }
  for (const TableRow& pattern : recipe.emitters) {
    Emitter emitter = ReadFilled(pattern, entry, recipe.values, "looks/effects.json, " + effect.name + ", " + name);
    emitter.delay += entry.Float("delay", Durations, 0);
    Enlarge(emitter, entry.Float("scale", Factors, 1));
    effect.emitters.push_back(std::move(emitter));
  }
}

float ReadShake(const TableRow& row, const CameraShakes& shakes) {
  if (!row.Has("shake")) return 0;
  const std::string name = row.Text("shake");
  if (name == "small") return shakes.defaultSmallShakeAmount;
  if (name == "normal") return shakes.defaultShakeAmount;
  if (name == "big") return shakes.defaultBigShakeAmount;
  row.Complain("shake", R"(must be "small", "normal" or "big")");
  return 0;
}

EffectRow ReadEffect(const TableRow& row, const Recipes& recipes, const CameraShakes& shakes) {
  EffectRow effect;
  effect.name = row.Text("name");
  const bool stays = row.Has("life") && row.Raw().at("life") == "stays";
  effect.life = stays ? std::numeric_limits<float>::infinity() : row.Float("life", Durations);
  effect.flash = row.Float("flash", Durations, 0);
  effect.isOverPanels = row.Bool("panel", false);
  effect.shake = ReadShake(row, shakes);
  for (const TableRow& entry : row.Rows("play")) AddEmitters(entry, recipes, effect);
  return effect;
}

const EffectTable& All() {
  static const EffectTable table(ReadAsOneRow("looks/effects.json")[0]);
  return table;
}

}  // namespace

EffectTable::EffectTable(const TableRow& file) {
  const TableRow camera = file.Row("camera");
  shakes = {.defaultSmallShakeAmount = camera.Float("small", Shakes),
            .defaultShakeAmount = camera.Float("normal", Shakes),
            .defaultBigShakeAmount = camera.Float("big", Shakes),
            .defaultShakeDuration = camera.Float("seconds", Durations),
            .defaultBigShakeDuration = camera.Float("bigSeconds", Durations),
            .most = camera.Float("most", Shakes)};
  Recipes recipes;
  for (const TableRow& row : file.Rows("recipes")) recipes.emplace(row.Name(), ReadRecipe(row));
  for (const TableRow& row : file.Rows("effects")) effects[row.Int("id")] = ReadEffect(row, recipes, shakes);
}

const EffectRow& EffectRow::Find(int id) { return FindRow(All().effects, id, "effect"); }
const CameraShakes& CameraShakes::Get() { return All().shakes; }

float Blend(const std::vector<float>& list, float progress) {
  if (list.empty()) return 1;
  const float place = std::clamp(progress, 0.f, 1.f) * static_cast<float>(list.size() - 1);
  const auto index = static_cast<size_t>(place);
  if (index + 1 >= list.size()) return list.back();
  return list[index] + (list[index + 1] - list[index]) * (place - static_cast<float>(index));
}
