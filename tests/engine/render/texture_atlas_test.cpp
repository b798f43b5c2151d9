/*
 * Checks how bitmaps are packed into shared textures and which textures are given up when memory
 * runs short. A test adds bitmaps, marks the textures it sees in each frame, and ends the frame
 * with the bytes that may be kept. Has then tells whether a place is still valid.
 */
#include "engine/render/texture_atlas.h"

#include <gtest/gtest.h>

#include "engine/base/random.h"
#include "engine/render/software_graphics.h"

namespace {

constexpr size_t Megabyte = 1 << 20;

class TextureAtlasTest : public testing::Test {
 protected:
  TextureAtlasTest() { atlas.Open(graphics); }

  TextureAtlas::Place Add(int width, int height) {
    const std::vector<uint32_t> pixels(static_cast<size_t>(width * height));
    return atlas.Add(width, height, pixels.data(), width * 4);
  }
  // 1024 * 256 pixels of four bytes are exactly one megabyte, so the room can be counted in
  // bitmaps.
  TextureAtlas::Place AddMegabyte() { return Add(1024, 256); }

  void ShowForASecond(const std::vector<TextureAtlas::Place>& places, size_t roomBytes) {
    for (int frame = 0; frame < 60; ++frame) {
      for (const TextureAtlas::Place& place : places) {
        ASSERT_TRUE(atlas.Has(place));
        // Comes before Frame, which decides by what has been seen.
        atlas.See(*place.texture);
      }
      atlas.Frame(roomBytes);
    }
  }

  SoftwareGraphics graphics;
  TextureAtlas atlas;
};

TEST_F(TextureAtlasTest, SmallBitmapsShareTexturesWithoutTouchingEachOther) {
  Random random(3);
  std::map<int, std::vector<SDL_Rect>> taken;
  for (int i = 0; i < 400; ++i) {
    const int width = random.Int(1, 90), height = random.Int(1, 90);
    const TextureAtlas::Place place = Add(width, height);
    // Places are given as shares of the texture. Divided by the share of one pixel they become
    // pixels again, and rounding removes the small error of the floats.
    const SDL_Rect area{static_cast<int>(std::lround(place.corner.x / place.pixel.x)),
                        static_cast<int>(std::lround(place.corner.y / place.pixel.y)), width, height};
    ASSERT_LE(static_cast<float>(area.x + width) * place.pixel.x, 1);
    ASSERT_LE(static_cast<float>(area.y + height) * place.pixel.y, 1);
    for (const SDL_Rect& other : taken[place.number]) ASSERT_FALSE(SDL_HasIntersection(&area, &other));
    taken[place.number].push_back(area);
  }
  EXPECT_GT(taken.size(), 1u) << "they have outgrown the first";
  EXPECT_LT(taken.size(), 8u);
}

TEST_F(TextureAtlasTest, WhenRoomRunsShortTheLongestUnseenGoesFirst) {
  const struct {
    const char* name;
    size_t megabytes;
    const char* kept;  // Seen now, seen lately, seen long ago.
  } cases[] = {
      {"room for all: nothing has to be loaded again", 3, "xxx"},
      {"one too many", 2, "xx "},
      {"two too many", 1, "x  "},
      {"what is on the screen stays, room or not", 0, "x  "},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.name);
    atlas = {};
    atlas.Open(graphics);
    const auto now = AddMegabyte(), longAgo = AddMegabyte(), lately = AddMegabyte();
    // Makes longAgo the one that has been unseen the longest, although it was added before lately.
    ShowForASecond({now, lately}, 3 * Megabyte);
    const int age = atlas.Age();
    ShowForASecond({now}, c.megabytes * Megabyte);
    std::string kept;
    for (const auto& place : {now, lately, longAgo}) kept += atlas.Has(place) ? 'x' : ' ';
    EXPECT_EQ(kept, c.kept);
    // The age changes exactly when something was thrown out, so whoever keeps places can tell that
    // they need another look.
    EXPECT_EQ(atlas.Age() != age, kept != "xxx");
  }
}

TEST_F(TextureAtlasTest, AGlyphOnTheScreenKeepsNoSheetInMemory) {
  const auto sheet = Add(400, 300), glyph = Add(10, 10);
  // No room at all: the glyph stays because it is seen, and the sheet goes although both are new.
  ShowForASecond({glyph}, 0);
  EXPECT_FALSE(atlas.Has(sheet));

  ShowForASecond({}, 0);
  EXPECT_FALSE(atlas.Has(glyph));
  EXPECT_TRUE(atlas.Has(Add(10, 10))) << "the page that was being filled is gone";
}

}  // namespace
