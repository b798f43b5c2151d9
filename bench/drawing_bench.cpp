#include <benchmark/benchmark.h>

#include "engine/draw/canvas_painter.h"
#include "engine/draw/sprite.h"
#include "engine/render/gpu_graphics.h"
#include "engine/scene/world.h"
#include "engine/text/label.h"

namespace {

// What the engine hands to SDL in one frame, to hand over the same by hand.
SDL_Renderer* theRenderer = nullptr;
SDL_Texture* aTexture = nullptr;
std::vector<SDL_Vertex> vertices;
std::vector<int> indices;
bool isRecording = false;

void Record(const SDL_Vertex* newVertices, int vertexCount, const int* newIndices, int indexCount) {
  const int first = static_cast<int>(vertices.size());
  vertices.insert(vertices.end(), newVertices, newVertices + vertexCount);
  for (int i = 0; i < indexCount; ++i) indices.push_back(first + newIndices[i]);
}

}  // namespace

// Stands before SDL's own, which does the same with what it is given.
extern "C" int SDL_RenderGeometry(SDL_Renderer* renderer, SDL_Texture* texture, const SDL_Vertex* v, int vertexCount,
                                  const int* i, int indexCount) {
  if (isRecording) {
    theRenderer = renderer;
    aTexture = texture;
    Record(v, vertexCount, i, indexCount);
  }
  return SDL_RenderGeometryRaw(renderer, texture, &v->position.x, sizeof(*v), &v->color, sizeof(*v), &v->tex_coord.x,
                               sizeof(*v), vertexCount, i, indexCount, sizeof(*i));
}

namespace {

// 300 sprites of twenty figures and 60 texts, in a window that nobody sees.
class Stage {
 public:
  Stage() {
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    window = SDL_CreateWindow("bench", 0, 0, 1280, 720, SDL_WINDOW_HIDDEN);
    graphics.emplace(*window, false);
    graphics->SetSize({1280, 720});
    painter.emplace();
    painter->Open(*graphics);
    for (int i = 0; i < 300; ++i) AddSprite(i);
    for (int i = 0; i < 60; ++i) AddText(i);
    painter->SetPatient(true);
    isRecording = true;
    Draw();
    isRecording = false;
  }

  void Draw() {
    painter->DrawAll(list.Collect(), {0, 0, 1280, 720});
    painter->Show({0, 0, 1280, 720});
  }
  // Until everything is on the screen, or would be.
  void Finish() {
    graphics->Show({});
    graphics->Fill({0, 0, 1280, 720}, Colour(0));
  }

 private:
  void AddSprite(int i) {
    constexpr const char* parts[] = {"/body/rim", "/head/rim", "/arm/rim", "/body", "/head", "/arm", "/off"};
    char name[40];
    std::snprintf(name, sizeof(name), "char/%06d%s", i / 7 % 20, parts[i % 7]);
    Node& node = world.SceneRoot().AddChild();
    node.position = {static_cast<float>(40 + i / 7 % 10 * 120), static_cast<float>(140 + i / 70 * 130)};
    node.scale = {0.5f, 0.5f};
    node.angle = static_cast<float>(i % 7);
    node.Add<Sprite>(name);
  }

  void AddText(int i) {
    Node& node = world.SceneRoot().AddChild();
    node.SetBox({static_cast<float>(i % 10 * 126), static_cast<float>(20 + i / 10 * 110), 120, 24});
    node.Add<Label>(TextStyle{.size = 16, .outline = Colour(0x2E1B3C)}, "Plate " + std::to_string(i));
  }

  World world;
  SDL_Window* window = nullptr;
  std::optional<GpuGraphics> graphics;
  std::optional<CanvasPainter> painter;
  DrawList list;
};

Stage& TheStage() {
  static Stage& stage = *new Stage;  // Never destroyed: by then its world would not be the current one.
  return stage;
}

void FrameByTheEngine(benchmark::State& state) {
  Stage& stage = TheStage();
  for (auto _ : state) {
    stage.Draw();
    stage.Finish();
  }
  state.counters["quads"] = static_cast<double>(indices.size()) / 6;
}
BENCHMARK(FrameByTheEngine)->Unit(benchmark::kMicrosecond);

void TheSameQuadsInOneCall(benchmark::State& state) {
  Stage& stage = TheStage();
  for (auto _ : state) {
    SDL_RenderGeometry(theRenderer, aTexture, vertices.data(), static_cast<int>(vertices.size()), indices.data(),
                       static_cast<int>(indices.size()));
    stage.Finish();
  }
}
BENCHMARK(TheSameQuadsInOneCall)->Unit(benchmark::kMicrosecond);

}  // namespace
