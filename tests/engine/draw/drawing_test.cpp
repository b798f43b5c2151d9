/*
 * Draws small scenes without a visible window, saves them as pictures and compares single pixels
 * or whole pictures with what is expected. DrawingTest holds the app and a folder for its files;
 * PictureTest adds a home-made sheet in two densities to it. The tests go from the order of nodes
 * over pictures and textures to the layout of text, the shaking of the camera and the closing of
 * the app. Those that need exact numbers use small boxes and pure colours, so that a wrong pixel
 * tells which part was drawn there.
 */
#include <SDL_image.h>
#include <gmock/gmock.h>

#include <csignal>
#include <cstring>
#include <fstream>

#include "engine/base/log.h"
#include "engine/base/random.h"
#include "engine/draw/canvas_painter.h"
#include "engine/draw/screen.h"
#include "engine/draw/sprite.h"
#include "engine/motion/camera_shake.h"
#include "engine/render/gpu_graphics.h"
#include "engine/render/software_graphics.h"
#include "engine/system/app.h"
#include "engine/text/label.h"
#include "engine/text/text_layout.h"
#include "robot/temporary_folder.h"

namespace {

constexpr Colour Red{0xFF0000}, Green{0x00FF00}, Blue{0x0000FF}, White{0xFFFFFF}, Black{0x000000};

class Paint : public Component {
 public:
  explicit Paint(Colour c) : colour(c) {}
  // The box starts at 0, 0 because the painter already works in the node's own units; place, scale
  // and alpha come from the node.
  void Draw(Painter& painter) override { painter.FillBox({0, 0, node.size.x, node.size.y}, colour); }
  Colour colour;
};

// Draws one picture the way a case wants it.
class Brush : public Component {
 public:
  explicit Brush(std::function<void(Painter&)> d) : draw(std::move(d)) {}
  void Draw(Painter& painter) override { draw(painter); }
  std::function<void(Painter&)> draw;
};

// Six capital digits without the alpha, so Red reads as FF0000. Colours are compared in this form,
// and a failed check shows them readably.
std::string Hex(Colour colour) {
  char text[8];
  std::snprintf(text, sizeof(text), "%06X", colour.Rgb());
  return text;
}

// A program without a window, one folder for its files, and a look at what it draws.
class DrawingTest : public testing::Test {
 protected:
  DrawingTest() : folder(robot::MakeTemporaryFolder()) { std::filesystem::create_directories(folder / "sheets"); }
  ~DrawingTest() override { std::filesystem::remove_all(folder); }

  Node& AddBox(const Rect& box, Colour colour, int order = 0) {
    Node& node = Scene().AddChild();
    node.SetBox(box);
    node.order = order;
    node.Add<Paint>(colour);
    return node;
  }
  Node& Scene() { return app.world.SceneRoot(); }

  // Saves the canvas at the given scale and reads it back into seen. At counts in pixels of that
  // picture: after Look(2), the unit 10, 30 is found at 20, 60.
  void Look(float scale = 1) {
    const auto file = folder / "seen.png";
    app.SavePicture(file, CanvasSize * scale);
    seen = Load(file);
  }
  static Surface Load(const std::filesystem::path& file) {
    const Surface read(IMG_Load(file.c_str()));
    // Whatever layout the file has, four bytes per pixel come out, red first. At and the byte by
    // byte comparisons rely on it.
    return Surface(SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0));
  }
  std::string At(int x, int y) const {
    // Rows lie pitch bytes apart, and a pixel takes four. Nothing checks x and y here, so they
    // must lie within the picture that Look has read.
    const auto* pixel = static_cast<const uint8_t*>(seen->pixels) + y * seen->pitch + x * 4;
    return Hex(Colour(static_cast<uint32_t>(pixel[0] << 16 | pixel[1] << 8 | pixel[2])));
  }

  // Has to stay above app: members are made in the order of their declaration, and the path of the
  // preferences is built from this one.
  std::filesystem::path folder;
  App app{{.hasWindow = false, .preferences = folder / "preferences"}};
  Surface seen;
};

TEST_F(DrawingTest, WhatLiesAboveFollowsOrderThenTree) {
  Node& low = AddBox({0, 0, 100, 100}, Red);
  Node& high = AddBox({0, 0, 100, 100}, Green, 5);
  AddBox({0, 0, 100, 100}, Blue);
  Node& inner = low.AddChild();
  inner.SetBox({0, 0, 50, 50});
  inner.Add<Paint>(White);

  Look();
  EXPECT_EQ(At(20, 20), Hex(Green));

  low.order = 5;  // Equal orders: the tree decides, and what is inside goes with its parent.
  inner.order = 1;
  Look();
  // Orders add up down the tree: inner has 5 + 1 = 6 and lies above high with its 5. At 70, 70,
  // where inner does not reach, low and high are equal, and high comes later in the tree.
  EXPECT_EQ(At(20, 20), Hex(White));
  EXPECT_EQ(At(70, 70), Hex(Green));

  high.Hide();
  // The lift puts inner below its parent for a while without losing its own order of 1, which
  // PutBack brings into force again.
  inner.Lift(-1);
  Look();
  EXPECT_EQ(At(20, 20), Hex(Red));
  inner.PutBack();
  Look();
  EXPECT_EQ(At(20, 20), Hex(White));
}

// Changes a crowd of boxes at random and compares two pictures after each step: one from the app,
// which has drawn all the steps before, and one from a new screen, which has no earlier picture to
// build on. A difference means that the app kept something old. The seed is fixed, so a failing
// step fails again.
TEST_F(DrawingTest, DrawingOnlyWhatHasChangedLeavesNothingBehind) {
  Random random(7);
  std::vector<Ref<Node>> boxes;
  const auto add = [&] {
    const Rect box{random.Float(0, 1200), random.Float(0, 700), random.Float(20, 200), random.Float(20, 200)};
    boxes.emplace_back(AddBox(box, Colour(static_cast<uint32_t>(random.Int(0, 0xFFFFFF))), random.Int(0, 4)));
  };
  for (int i = 0; i < 60; ++i) add();
  for (int step = 0; step < 40; ++step) {
    add();
    random.Pick(boxes)->position += {random.Float(0, 9), random.Float(0, 9)};
    random.Pick(boxes)->order = random.Int(0, 4);  // The same shape, only above others.
    // Makes the last box a random one, so that it can be destroyed and popped cheaply. One box
    // comes and one goes in each step, so there are 60 at the end of each.
    random.Shuffle(boxes);
    boxes.back()->Destroy();
    boxes.pop_back();
    app.Step();

    Look(0.25f);
    Screen fresh("", false);
    fresh.Open();
    fresh.Save(folder / "whole.png", CanvasSize * 0.25f);
    const Surface whole = Load(folder / "whole.png");
    // Compares the alpha as well. Four bytes per pixel leave no padding at the ends of the rows
    // that could differ by chance.
    ASSERT_EQ(std::memcmp(seen->pixels, whole->pixels, static_cast<size_t>(whole->pitch * whole->h)), 0) << step;
  }
}

TEST_F(DrawingTest, NodesHandDownPlaceAlphaAndWindow) {
  AddBox({0, 0, 1280, 720}, Black);
  Node& outer = AddBox({100, 100, 100, 100}, Red);
  outer.scale = {2, 2};  // About its middle: 50 to 250.
  outer.clipsChildren = true;
  Node& inner = outer.AddChild();
  // Counted in outer's units, so on the canvas this is 150 to 350 across and 50 to 150 down. The
  // parent's window ends at 250, which is why 200 shows blue and 260 does not.
  inner.SetBox({50, 0, 100, 50});
  inner.alpha = 0.5f;
  inner.Add<Paint>(Blue);

  Look();
  EXPECT_EQ(At(60, 60), Hex(Red));
  // An alpha of 0.5 becomes 128 of 255: blue gives 128 (80), and 127 (7F) of the red below
  // remains.
  EXPECT_EQ(At(200, 60), "7F0080") << "half of it shines through";
  EXPECT_EQ(At(260, 60), Hex(Black)) << "outside of the window that its parent is";
}

// A sheet of 8 x 4 units in two densities. The fine one is twice as large and blue where the coarse one is green, so
// that one sees which was used.
//   patch: 4 x 4, a red border of 1 around a middle in the density's colour
//   half:  4 x 4, its left half red, its right half clear
class PictureTest : public DrawingTest {
 protected:
  PictureTest() {
    WriteSheet("test@1.qoi", 1, Green);
    WriteSheet("test@2.qoi", 2, Blue);
    // The stream is a temporary, so the list is written and closed at the end of this statement,
    // before the pictures are read from the folder. The sheet's name and its densities 1 and 2
    // lead to the two files above.
    std::ofstream(folder / "pictures.txt") << "sheet test 1 2\n"
                                              "picture patch 0 0 4 4 2 2 1 1 1 1 0\n"
                                              "picture half 4 0 4 4 2 2\n";
    pictures.emplace(folder);
    // Covers the canvas, so that black in a check means that nothing was drawn there.
    AddBox({0, 0, 1280, 720}, Black);
  }

  // The function is kept and runs at every later drawing, so what it refers to has to live as long
  // as the pictures are taken.
  void Draw(std::function<void(Painter&)> draw) { Scene().AddChild().Add<Brush>(std::move(draw)); }
  const Picture& Get(std::string_view name) { return *pictures->Find(name); }

  std::optional<Pictures> pictures;

 private:
  // Writes a QOI file by hand: a header, the pixels, an end mark. Each pixel is written in full
  // with its own tag, without the format's shorter forms, so the size of the file follows from the
  // number of pixels.
  void WriteSheet(const std::string& name, int density, Colour middle) {
    // The format wants its numbers with the highest byte first, whatever the processor does.
    const auto put = [](std::ofstream& out, uint32_t value) {
      for (int shift = 24; shift >= 0; shift -= 8) out.put(static_cast<char>(value >> shift));
    };
    std::ofstream out(folder / "sheets" / name, std::ios::binary);
    out << "qoif";
    put(out, static_cast<uint32_t>(8 * density));
    put(out, static_cast<uint32_t>(4 * density));
    out << '\4' << '\0';
    for (int i = 0; i < 32 * density * density; ++i) {
      // Turns a pixel back into units, so both densities show the same shape. With density 2 a row
      // has 16 pixels: pixel 37 is column 5 of row 2, which is the unit 2, 1 and belongs to the
      // middle.
      const int x = i % (8 * density) / density, y = i / (8 * density) / density;
      const bool isMiddle = x > 0 && x < 3 && y > 0 && y < 3;
      out << '\xFF';
      // Units 6 and 7 are the clear half of the second picture. The others move their colour up by
      // a byte to make room for a full alpha.
      put(out, x >= 6 ? 0 : (isMiddle ? middle : Red).Rgb() << 8 | 0xFF);
    }
    // The end mark: seven bytes of zero and a one.
    put(out, 0), put(out, 1);
  }
};

TEST_F(PictureTest, ANinePatchKeepsSharpBordersAtAnySize) {
  Draw([&](Painter& painter) { painter.DrawBox(Get("patch"), {10.3f, 10.3f, 100, 50}); });
  Look();
  // Edges go to whole pixels: 10.3 to 110.3 becomes 10 to 110. The border of one unit is then
  // exactly column 10 on the left and column 109 on the right, with nothing blended.
  EXPECT_EQ(At(9, 30), Hex(Black));
  EXPECT_EQ(At(10, 30), Hex(Red));
  EXPECT_EQ(At(12, 30), Hex(Green));
  EXPECT_EQ(At(108, 30), Hex(Green));
  EXPECT_EQ(At(109, 30), Hex(Red));
  EXPECT_EQ(At(110, 30), Hex(Black));

  Look(2);  // Twice as large: the finer sheet, the same place.
  EXPECT_EQ(At(20, 60), Hex(Black));
  // The left edge lies at 20.6 and goes to 21. The border is two pixels wide now and covers 21 and
  // 22.
  EXPECT_EQ(At(22, 60), Hex(Red));
  EXPECT_EQ(At(100, 60), Hex(Blue));
}

TEST_F(PictureTest, AnotherDensityStandsInUntilTheRightOneIsMissedForLong) {
  SoftwareGraphics graphics;
  TextureAtlas atlas;
  atlas.Open(graphics);
  Textures textures(atlas);
  // The share of its texture that a unit takes grows with the density; 0 while there is nothing to draw.
  const auto drawFor = [&](int frames, float pixelsPerUnit) {
    // Keeps what the last frame was given, before the loading that follows it. That is why the
    // first call below returns 0 although its file has been read by the time it returns.
    float unit = 0;
    for (; frames > 0; --frames) {
      unit = textures.Find(*Get("patch").sheet, Variant::Plain, pixelsPerUnit).unit.x;
      // Goes on until nothing is being loaded, so the result depends on the number of frames and
      // not on the speed of the disk.
      do textures.Frame(1);
      while (!textures.IsReady());
    }
    return unit;
  };
  EXPECT_EQ(drawFor(1, 1), 0) << "no frame waits for a file";
  const float coarse = drawFor(1, 1);
  ASSERT_GT(coarse, 0);
  // Together the five moments make 75 frames, more than the 60 that bring the finer sheet below.
  // So the wait has to begin anew each time the size drops back.
  for (int popUps = 0; popUps < 5; ++popUps) {
    EXPECT_EQ(drawFor(15, 2), coarse) << "large only for a moment";
    drawFor(5, 1);
  }
  EXPECT_EQ(drawFor(60, 2), 2 * coarse);
}

TEST_F(PictureTest, ASheetThatIsTooLargeForTheCardGivesWayToACoarserOne) {
  SoftwareGraphics graphics;
  graphics.largestSide = 12;  // The finer sheet is 16 wide.
  TextureAtlas atlas;
  atlas.Open(graphics);
  Textures textures(atlas);
  // With patience the very first search brings a texture; in the test above it came back empty.
  textures.isPatient = true;
  const Textures::Found found = textures.Find(*Get("patch").sheet, Variant::Plain, 2);
  ASSERT_TRUE(found.texture);
  // The same share per unit as for density 1 shows that the coarse sheet was taken, whose 8 pixels
  // fit into 12.
  EXPECT_EQ(found.unit.x, textures.Find(*Get("patch").sheet, Variant::Plain, 1).unit.x);
}

TEST_F(PictureTest, ASheetThatIsCutShortGivesWayToAnotherDensity) {
  std::string log;
  SetLogListener([&log](LogLevel, const std::string& line) { log += line; });
  Draw([&](Painter& painter) { painter.DrawBox(Get("patch"), {10, 10, 100, 50}); });
  // The damage adds up: in the second round the first file is still cut.
  const std::pair<const char*, Colour> cases[] = {{"test@1.qoi", Blue}, {"test@2.qoi", Black}};  // Then none is left.
  for (const auto& [name, drawn] : cases) {
    SCOPED_TRACE(name);
    const std::filesystem::path file = folder / "sheets" / name;
    // The coarse file has 14 + 32 * 5 + 8 = 182 bytes and keeps 91. The header is whole, and the
    // pixels break off in the sixteenth.
    std::filesystem::resize_file(file, std::filesystem::file_size(file) / 2);
    // A new screen has no textures yet and has to read the files as they are now.
    Screen fresh("", false);
    fresh.Open();
    fresh.Save(folder / "seen.png", CanvasSize);
    seen = Load(folder / "seen.png");
    EXPECT_EQ(At(12, 30), Hex(drawn));
  }
  SetLogListener({});
  EXPECT_NE(log.find("test@1.qoi: The file is cut short"), log.npos);
  EXPECT_NE(log.find("test@2.qoi: The file is cut short"), log.npos);
}

TEST_F(PictureTest, LooksChangeTheColours) {
  // The left side follows from red on 404040. Half there: 255 * 128 / 255 plus half of 64 gives
  // 160 (A0), and the other two channels keep 32 (20). Added: red stays at its limit FF. The right
  // side is clear in the picture, so no look may change the ground there.
  const struct {
    const char* name;
    PictureLook look;
    const char* left;
    const char* right;
  } cases[] = {
      {"plain", {}, "FF0000", "404040"},
      {"flipped", {.isFlipped = true}, "404040", "FF0000"},
      {"tinted", {.tint = Colour(0x800000)}, "800000", "404040"},
      {"half there", {.tint = Colour(0xFFFFFF, 128)}, "A02020", "404040"},
      {"added to what is there", {.isAdditive = true}, "FF4040", "404040"},
      {"without colour", {.isGrey = true}, "4C4C4C", "404040"},
      {"white from a blow", {.whiteness = 1}, "FFFFFF", "404040"},
  };
  AddBox({0, 0, 100, 100}, Colour(0x404040));
  // The brush follows this pointer when it draws, so one node serves all cases. It has to be set
  // before the first Look.
  const PictureLook* look = nullptr;
  // The picture is 4 units wide and drawn ten times as large around 50, so it covers 30 to 70: 35
  // lies in the red half and 65 in the clear one.
  Draw([&](Painter& painter) { painter.DrawPicture(Get("half"), {.a = 10, .d = 10, .tx = 50, .ty = 50}, *look); });
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    look = &c.look;
    Look();
    EXPECT_EQ(At(35, 50), c.left);
    EXPECT_EQ(At(65, 50), c.right);
  }
}

TEST_F(PictureTest, ABarOrAClockShowsAPart) {
  // Shares of a clock run clockwise from the top, and may pass 1 to go across it. The four points
  // looked at lie at about 0.16, 0.34, 0.66 and 0.84 of a turn, so 0.7 to 1.3 meets the last and,
  // as 1.16, the first.
  const struct {
    const char* name;
    float from, to;
    bool isRadial;
    const char* quarters;  // Upper right, lower right, lower left, upper left.
  } cases[] = {
      {"right half", 0.5f, 1, false, "xx  "},
      {"first quarter", 0, 0.25f, true, "x   "},
      {"three quarters", 0, 0.75f, true, "xxx "},
      {"across the top", 0.7f, 1.3f, true, "x  x"},
      {"nothing", 0, 0, true, "    "},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    Node& node = Scene().AddChild();
    node.Add<Brush>([&](Painter& painter) {
      painter.DrawBoxPart(Get("patch"), {100, 100, 100, 100}, c.from, c.to, c.isRadial);
    });
    Look();
    std::string quarters;
    for (const auto& [x, y] : {std::pair(180, 130), {180, 170}, {120, 170}, {120, 130}}) {
      quarters += At(x, y) == Hex(Black) ? ' ' : 'x';
    }
    EXPECT_EQ(quarters, c.quarters);
    // Without this the part would still be drawn in the next round, through a brush that refers to
    // the case of this one.
    node.Destroy();
  }
}

// Both draw the game's own pictures.
TEST_F(DrawingTest, WithoutAGraphicsCardAllLooksTheSame) {
  AddBox({0, 0, 1280, 720}, Colour(0x4DB848));
  Scene().AddChild().Add<Brush>([](Painter& painter) {
    const auto picture = [](const char* name) -> const Picture& { return *Pictures::Get().Find(name); };
    for (int i = 0; i < 12; ++i) {
      // Turns and grows the heads step by step, from a size of 0.4 to 1.5, so that their edges
      // meet the pixels at many angles. Tints, half alpha and one additive picture are mixed in.
      const float turn = static_cast<float>(i) * 0.5f, size = 0.4f + turn / 5;
      const float a = std::cos(turn) * size, b = std::sin(turn) * size;
      painter.DrawPicture(picture("char/000000/head"), {a, b, -b, a, 90 + 100.3f * static_cast<float>(i), 150},
                          {.tint = Colour(i % 2 ? 0xFFFFFF : 0x80C0FF, i % 3 ? 255 : 128), .isAdditive = i == 5});
    }
    painter.DrawBox(picture("ui/button-l/sky"), {40.4f, 300.7f, 301, 90});
    painter.DrawBoxPart(picture("ui/button-l/sky"), {400, 300, 200, 200}, 0.1f, 0.6f, true);
    painter.DrawText("Half of its knock-outs", {650, 300, 500, 60}, {.size = 41, .outline = Black});
    painter.FillBox({600, 400, 600, 200}, Colour(0x2E1B3C, 160));
  });
  DrawList list;
  // Gives both kinds of graphics the same list through a painter of their own, so that neither
  // profits from what the other has loaded. The painter is patient because there is one frame,
  // with no later one to bring what is missing.
  const auto drawWith = [&](Graphics& graphics) {
    CanvasPainter painter;
    painter.SetPatient(true);
    painter.Open(graphics);
    graphics.SetSize({1280, 720});
    painter.DrawAll(list.Collect(), {0, 0, 1280, 720});
    painter.Show({0, 0, 1280, 720});
    return graphics.Read();
  };

  // Lets SDL make a window without a display; the card needs one to draw for.
  SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
  ASSERT_EQ(SDL_InitSubSystem(SDL_INIT_VIDEO), 0) << SDL_GetError();
  SDL_Window* window = SDL_CreateWindow("", 0, 0, 1280, 720, SDL_WINDOW_HIDDEN);
  Surface byCard;
  {
    // The block ends the card before its window is destroyed. The picture is declared outside and
    // lives on for the comparison.
    GpuGraphics card(*window, false);
    byCard = drawWith(card);
  }
  SDL_DestroyWindow(window);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
  SoftwareGraphics plain;
  const Surface byProcessor = drawWith(plain);

  int differing = 0;
  for (int i = 0; i < 1280 * 720 * 4; ++i) {
    const int first = static_cast<const uint8_t*>(byCard->pixels)[i];
    const int second = static_cast<const uint8_t*>(byProcessor->pixels)[i];
    // Counts single channels, not pixels. Cards round a little differently, so a distance of up to
    // 8 passes.
    differing += std::abs(first - second) > 8;
  }
  EXPECT_LT(differing, 20) << "some centres lie on an edge";
}

// Texts need the game's own fonts.
std::string Letters(const TextLayout& layout) {
  std::string seen;
  // A dot stands for a letter without a colour of its own. Of a colour only the first digit is
  // kept, so the colours in one case must differ there.
  for (const TextLayout::Placed& placed : layout.glyphs) seen += placed.colour ? Hex(*placed.colour).front() : '.';
  return seen;
}

// A mark that is closed without being opened, or has too few digits, stays in the text letter by
// letter: 'a' and the eight characters after it make nine dots. A mark that is left open colours
// the rest.
TEST(TextLayout, ColourMarksNestAndBrokenOnesAreText) {
  const struct {
    const char* text;
    const char* colours;  // The first digit of each letter's colour.
  } cases[] = {
      {"ab<color=#112233>cd</color>e", "..11."},
      {"<color=#112233>a<color=#445566FF>b</color>c</color>d", "141."},
      {"<color=#112233>open", "1111"},
      {"a</color>", "........."},
      {"<color=#12>", "..........."},
      {"\xC3", "."},  // Half a letter.
  };
  for (const auto& c : cases) {
    EXPECT_EQ(Letters(LayOutText(c.text, {}, {1000, 20})), c.colours) << c.text;
  }
  const std::string typed = "<color=#112233>a</color><lt>";
  // The marks of a typed text are laid out as letters too, one for each character, whatever they
  // would mean otherwise.
  EXPECT_EQ(Letters(LayOutText(Verbatim(typed), {}, {1000, 20})), std::string(typed.size(), '.'));
}

TEST(TextLayout, TooWideTextsAreSqueezedThenCut) {
  const std::string text = "Half of its knock-outs";
  const float width = Painter::MeasureText(text, {}).x;
  // Counts the letters with a unit to spare, so that rounding cannot cut the text that the cases
  // are measured against.
  const size_t letters = LayOutText(text, {}, {width + 1, 20}).glyphs.size();
  const struct {
    const char* name;
    float room;  // As a share of the natural width.
    float squeeze;
    bool isCut;
  } cases[] = {
      {"fits", 1.01f, 1, false}, {"a little too wide", 0.9f, 0.9f, false}, {"much too wide", 0.5f, 0.8f, true}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    const TextLayout layout = LayOutText(text, {}, {width * c.room, 20});
    EXPECT_NEAR(layout.squeeze, c.squeeze, 0.001f);
    EXPECT_LE(layout.size.x, width * c.room + 0.01f);
    EXPECT_EQ(layout.glyphs.size() < letters, c.isCut);
  }
}

TEST(TextLayout, LinesBreakAtSpacesWithinTheBox) {
  const TextStyle style{.size = 20, .align = Align::Right, .wraps = true, .lineHeight = 1.5f};
  const float word = Painter::MeasureText("word", style).x;
  const TextLayout layout = LayOutText("word word word\nend", style, {word * 2.5f, 0});
  // Two words fit into the room of two and a half, so the lines are "word word", "word" and "end",
  // each 20 * 1.5 = 30 high.
  EXPECT_EQ(layout.size.y, 3 * 30);
  EXPECT_EQ(Painter::MeasureText("word word word\nend", style, word * 2.5f).y, 3 * 30);
  // The first line holds two words and no space at its end: its last letter ends at the box.
  const TextLayout::Placed& last = layout.glyphs[8];
  EXPECT_NEAR(last.pen.x + last.glyph.advance * 20, word * 2.5f, 0.01f);
  EXPECT_LT(last.pen.y, 30);
  // Letter 9 is already the first of the third word: the space at which the line broke is not
  // among the letters.
  EXPECT_GT(layout.glyphs[9].pen.y, 30);
}

TEST(TextLayout, CentredLinesLeaveNoWordAlone) {
  const TextStyle style{.size = 20, .align = Align::Centre, .wraps = true};
  const float word = Painter::MeasureText("word ", style).x;
  const std::string text = "word word word word word word";
  const TextLayout layout = LayOutText(text, style, {word * 5.2f, 0});  // Room for five and one.
  const float firstLine = layout.glyphs.front().pen.y;
  const auto isFirst = [firstLine](const TextLayout::Placed& placed) { return placed.pen.y == firstLine; };
  // Three words on each line instead of five and one. The 14 letters include the two spaces
  // between the words.
  EXPECT_EQ(std::ranges::count_if(layout.glyphs, isFirst), std::string_view("word word word").size());
  EXPECT_NEAR(layout.size.y, 2 * style.lineHeight * style.size, 0.01f);
}

TEST_F(DrawingTest, ManyLargeTextsOutgrowTheirTextureUnharmed) {
  const auto look = [&] {
    Look();
    // Takes the top 60 rows, which hold the box of the first text. The large texts have their
    // boxes from 80 down, so a change up here means that the first text has suffered.
    return std::string(static_cast<const char*>(seen->pixels), static_cast<size_t>(seen->pitch * 60));
  };
  const auto add = [&](float y, float size, std::string text) {
    Node& node = Scene().AddChild();
    node.SetBox({0, y, 1280, 60});
    node.Add<Label>(TextStyle{.font = Font::Title, .size = size, .outline = Red}, std::move(text));
  };
  add(0, 30, "Read me, whatever comes");
  const std::string before = look();
  for (int i = 0; i < 12; ++i) add(80, 60 + 4 * static_cast<float>(i), "ABCDEFGHIJKLMNOPQRSTUVWXYZ");
  // This picture is passed over; the one after it has to be right again.
  look();
  EXPECT_EQ(look(), before);
}

TEST_F(DrawingTest, ShakesAddUpWithinLimitsAndEnd) {
  Node& board = Scene().AddChild();
  auto& camera = board.Add<CameraShake>();
  const auto farthest = [&](int shakes) {
    for (int i = 0; i < shakes; ++i) camera.ShakeCamera(5, 0.3f);
    float most = 0;
    for (int i = 0; i < 100; ++i) {
      app.Step();
      most = std::max(most, board.position.Length());
      // About half a second has gone by here. One shake of 0.3 seconds is over, while two, with
      // 0.6 together, still go on.
      if (i == 30) {
        EXPECT_EQ(board.position != Vec2{}, shakes > 1) << "after half a second";
      }
    }
    // Twenty shakes would last 6 seconds if their times were simply added. The board has to lie
    // still after 100 steps, so the length is limited too.
    EXPECT_EQ(board.position, Vec2{});
    return most;
  };
  const float one = farthest(1);
  EXPECT_GT(one, 1);
  EXPECT_GE(farthest(2), 2 * one);
  // Twenty shakes reach the limit but do not pass it; less than a unit may be missing.
  EXPECT_THAT(camera.mostShift - farthest(20), testing::AllOf(testing::Ge(0), testing::Lt(1)));  // By whole units.
}

// Does one thing in each frame, and writes down what comes of it.
class Doer : public Component {
 public:
  Doer(std::vector<void (*)()> t, std::vector<std::string>& h) : todo(std::move(t)), heard(h) {}
  void Update(float) override {
    if (next < todo.size()) todo[next++]();
  }
  void OnAppPaused(bool paused) override { heard.push_back(paused ? "paused" : "resumed"); }
  void OnAppQuitting() override { heard.push_back("quits"); }

 private:
  std::vector<void (*)()> todo;
  size_t next = 0;
  // Belongs to the test and outlives the app, so the last words while the app closes still find
  // their place.
  std::vector<std::string>& heard;
};

// The parts of an SDL event share their memory, and the type decides which is read. For SDL_QUIT
// the window's part stays at zero. SDL copies the event into its queue, so the local one may go.
void Send(SDL_EventType type, SDL_WindowEventID what = SDL_WINDOWEVENT_NONE) {
  SDL_Event event{};
  event.type = type;
  event.window.event = static_cast<Uint8>(what);
  SDL_PushEvent(&event);
}

TEST(App, OnlyWhoClosesTheWindowIsAskedFirst) {
  // Has to be set before an App opens its window, which these apps do.
  setenv("SDL_VIDEODRIVER", "offscreen", 1);
  const auto closeWindow = [] { Send(SDL_WINDOWEVENT, SDL_WINDOWEVENT_CLOSE); };
  const struct {
    const char* name;
    std::vector<void (*)()> todo;
    std::vector<std::string> heard;
  } cases[] = {
      {"the desktop ends", {[] { Send(SDL_QUIT); }}, {"paused", "quits"}},
      {"the window is closed twice", {closeWindow, closeWindow}, {"asked", "asked", "paused", "quits"}},
      {"a signal", {[] { std::raise(SIGTERM); }}, {"paused", "quits"}},
  };
  for (const auto& c : cases) {
    std::vector<std::string> heard;
    {
      App app({.preferences = testing::TempDir() + "app-preferences"});
      app.mayCloseWindow = [&heard] {
        heard.push_back("asked");
        // Refuses the first time, when only its own "asked" is in the list, and agrees from the
        // second on. The app therefore has to survive the first closing and ask again.
        return heard.size() > 1;
      };
      app.world.SceneRoot().Add<Doer>(c.todo, heard);
      app.Run();
    }
    EXPECT_EQ(heard, c.heard) << c.name;
  }
}

}  // namespace
