/*
 * Draws the planned sheets, packs each one's pictures together and writes an image for each
 * density, with a note beside them. BuildSheets shares the sheets among threads, and BuildSheet
 * first compares a digest of program, heading and recipe with the note of the last run. If they
 * match and all images exist, the stored lines are returned and nothing is drawn. Otherwise the
 * pictures are drawn, laid out by Pack, written and described. PlacedPictures reads those lines
 * back, so it and Describe must agree on the order of the fields.
 */
#include "sheet.h"

#include <glib.h>

#include <algorithm>
#include <atomic>
#include <cmath>
#include <fstream>
#include <mutex>
#include <numeric>
#include <stdexcept>
#include <thread>

#include "sheet_file.h"
#include "svg.h"

namespace {

// In pixels at the largest density, so with a density of 2 a sheet may be 2048 units wide.
constexpr double LargestSide = 4096;

std::string Digest(const std::string& text) {
  gchar* digest = g_compute_checksum_for_string(G_CHECKSUM_MD5, text.data(), static_cast<gssize>(text.size()));
  std::string result = digest;
  g_free(digest);
  return result;
}

// A missing file reads as empty text. BuildSheet counts on this for a sheet that has no note yet.
std::string ReadFile(const std::filesystem::path& path) {
  std::ifstream file(path, std::ios::binary);
  return {std::istreambuf_iterator<char>(file), {}};
}

// Pictures drawn by other code are other pictures.
const std::string& DigestOfThisProgram() {
  // Worked out once, even when several workers ask at the same time, since a static local is
  // initialised under a lock. The files are sorted because another order would give another
  // digest.
  static const std::string digest = [] {
    std::vector<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::directory_iterator(SOURCE_FOLDER)) files.push_back(entry.path());
    std::sort(files.begin(), files.end());
    std::string sources;
    for (const auto& file : files) sources += ReadFile(file);
    return Digest(sources);
  }();
  return digest;
}

struct Layout {
  std::vector<Vec2> places;
  Vec2 size;
};

// Lays the pictures out in shelves, the highest first.
Layout InShelves(const std::vector<BakedPicture>& pictures, const std::vector<size_t>& order, float width, float gap) {
  Layout layout{std::vector<Vec2>(pictures.size()), {}};
  Vec2 next{gap, gap};
  float shelf = 0;
  for (const size_t i : order) {
    const Vec2 size = pictures[i].size;
    // A picture wider than the sheet still goes on a shelf of its own; without the first test it
    // would leave an empty shelf above it.
    if (next.x > gap && next.x + size.x + gap > width) {
      next = {gap, next.y + shelf + gap};
      shelf = 0;
    }
    // Stored under the picture's own index, not its turn in the order, so places and pictures run
    // side by side.
    layout.places[i] = next;
    next.x += size.x + gap;
    shelf = std::max(shelf, size.y);
    layout.size = {std::max(layout.size.x, next.x), next.y + shelf + gap};
  }
  return layout;
}

// The smallest of several widths that fits.
Layout Pack(const std::vector<BakedPicture>& pictures, float gap, float largestSide) {
  std::vector<size_t> order(pictures.size());
  std::iota(order.begin(), order.end(), 0);
  // Pictures of equal height keep their order, which makes the layout the same in each run.
  std::stable_sort(order.begin(), order.end(),
                   [&](size_t a, size_t b) { return pictures[a].size.y > pictures[b].size.y; });
  float area = 0;
  for (const BakedPicture& picture : pictures) area += (picture.size.x + gap) * (picture.size.y + gap);

  Layout best;
  // Tries widths round the side of a square of the same area, each 4% wider than the last. An area
  // of 10000 is tried from 70 to just under 250.
  for (float share = 0.7f; share < 2.5f; share *= 1.04f) {
    const Layout layout = InShelves(pictures, order, std::sqrt(area) * share, gap);
    // If no width fits, the places stay empty, and BuildSheet reports that as an error.
    if (std::max(layout.size.x, layout.size.y) > largestSide) continue;
    if (best.places.empty() || layout.size.x * layout.size.y < best.size.x * best.size.y) best = layout;
  }
  return best;
}

// One pixel further on each side.
void RepeatEdges(Bitmap& whole, const PixelBox& box) {
  // Writes outside the box, so a free pixel is needed on each side; the gap provides it.
  for (int y = box.y; y < box.y + box.h; ++y) {
    uint32_t* row = whole.Row(y);
    row[box.x - 1] = row[box.x];
    row[box.x + box.w] = row[box.x + box.w - 1];
  }
  // Copies two pixels more than the box is wide. The sides are already filled by then, so the
  // corners get their colour too.
  const auto copyRow = [&](int from, int to) {
    std::copy_n(whole.Row(from) + box.x - 1, box.w + 2, whole.Row(to) + box.x - 1);
  };
  copyRow(box.y, box.y - 1);
  copyRow(box.y + box.h - 1, box.y + box.h);
}

void WriteSheets(const SheetPlan& sheet, const std::vector<BakedPicture>& pictures, const Layout& layout,
                 const std::filesystem::path& folder) {
  for (size_t d = 0; d < sheet.densities.size(); ++d) {
    const double density = sheet.densities[d];
    const auto pixels = [&](float units) { return static_cast<int>(std::lround(units * density)); };
    Bitmap whole(pixels(layout.size.x), pixels(layout.size.y));
    for (size_t i = 0; i < pictures.size(); ++i) {
      // Bitmaps must stand in the order of the densities; at throws if a picture has too few.
      const Bitmap& bitmap = pictures[i].bitmaps.at(d);
      const PixelBox box{pixels(layout.places[i].x), pixels(layout.places[i].y), bitmap.width, bitmap.height};
      for (int y = 0; y < box.h; ++y) std::copy_n(bitmap.Row(y), box.w, whole.Row(box.y + y) + box.x);
      if (sheet.repeatsEdges) RepeatEdges(whole, box);
    }
    WriteQoi(whole, folder / SheetFile(sheet.name, density));
  }
}

std::string Heading(const SheetPlan& sheet) {
  std::string heading = "sheet " + sheet.name;
  for (const double density : sheet.densities) heading += Text(" ", density);
  return heading;
}

std::string Describe(const SheetPlan& sheet, const std::vector<BakedPicture>& pictures, const Layout& layout) {
  std::string lines = Heading(sheet);
  for (size_t i = 0; i < pictures.size(); ++i) {
    const BakedPicture& picture = pictures[i];
    const Vec2 place = layout.places[i];
    lines += Text("\npicture ", picture.name, " ", place.x, " ", place.y, " ", picture.size.x, " ", picture.size.y, " ",
                  picture.pivot.x, " ", picture.pivot.y);
    if (picture.borders)
      for (const float border : *picture.borders) lines += Text(" ", border);
  }
  return lines + "\n";
}

bool HasAllFiles(const SheetPlan& sheet, const std::filesystem::path& folder) {
  return std::ranges::all_of(sheet.densities, [&](double density) {
    return std::filesystem::exists(folder / SheetFile(sheet.name, density));
  });
}

std::string BuildSheet(const SheetPlan& sheet, const std::filesystem::path& folder) {
  // Beside the pictures stands what they were made from, and their lines.
  const std::filesystem::path note = folder / (sheet.name + ".txt");
  // The heading is included so that a change of densities alone also redraws the sheet.
  const std::string digest = Digest(DigestOfThisProgram() + Heading(sheet) + sheet.recipe) + "\n";
  if (const std::string last = ReadFile(note); last.starts_with(digest) && HasAllFiles(sheet, folder)) {
    return last.substr(digest.size());
  }

  const std::vector<BakedPicture> pictures = sheet.draw();
  const auto grid = static_cast<float>(sheet.Grid());
  // At least two pixels at the first density, rounded up to the grid. Densities 0.5, 1 and 2 have
  // a grid of 2 and get a gap of 4. This and the limit below need the densities in rising order.
  const float gap = grid * std::ceil(2 / static_cast<float>(sheet.densities.front()) / grid);
  const Layout layout = Pack(pictures, gap, static_cast<float>(LargestSide / sheet.densities.back()));
  if (layout.places.empty()) throw std::runtime_error("it holds nothing or too much");
  WriteSheets(sheet, pictures, layout, folder);
  const std::string lines = Describe(sheet, pictures, layout);
  // Written last, so that a failure while drawing or writing images leaves no note claiming they
  // are up to date.
  std::ofstream(note, std::ios::binary) << digest << lines;
  return lines;
}

}  // namespace

// The smallest number of units that is a whole number of pixels at each density: for 1, 1.5 and 2
// it is 2, as 1.5 * 2 = 3. Without densities it is 1.
int SheetPlan::Grid() const {
  for (int grid = 1;; ++grid)
    if (std::all_of(densities.begin(), densities.end(),
                    [&](double density) { return density * grid == std::floor(density * grid); }))
      return grid;
}

std::vector<std::string> BuildSheets(const std::vector<SheetPlan>& sheets, const std::filesystem::path& folder,
                                     std::vector<std::string>& troubles) {
  // Entry i belongs to sheet i and stays empty if that sheet fails. Each worker writes only the
  // entries it took, so these need no lock.
  std::vector<std::string> lines(sheets.size());
  std::atomic<size_t> next = 0;
  std::mutex troublesGuard;
  std::exception_ptr unwritten;
  const auto work = [&] {
    // The atomic counter hands each index to one worker only.
    for (size_t i = next++; i < sheets.size(); i = next++) {
      try {
        lines[i] = BuildSheet(sheets[i], folder);
      } catch (const CannotWrite&) {
        const std::lock_guard lock(troublesGuard);
        // Kept until the threads have ended, because an exception that left a worker would end the
        // program.
        unwritten = std::current_exception();
      } catch (const std::exception& error) {
        const std::lock_guard lock(troublesGuard);
        troubles.push_back(sheets[i].name + ": cannot be drawn, " + error.what());
      }
    }
  };
  {
    // The inner block makes the threads join here, before unwritten and lines are read.
    // hardware_concurrency may return 0, hence at least one worker.
    std::vector<std::jthread> workers;
    for (unsigned i = 0; i < std::max(1u, std::thread::hardware_concurrency()); ++i) workers.emplace_back(work);
  }
  if (unwritten) std::rethrow_exception(unwritten);
  return lines;
}

std::vector<Placed> PlacedPictures(const std::string& lines) {
  std::vector<Placed> pictures;
  std::istringstream text(lines);
  for (std::string line; std::getline(text, line);) {
    std::istringstream words(line);
    std::string kind;
    Placed picture;
    // Borders at the end of a line are left unread. The heading is parsed as well, but its kind is
    // not picture, so it is dropped.
    words >> kind >> picture.name >> picture.place.x >> picture.place.y >> picture.place.w >> picture.place.h >>
        picture.pivot.x >> picture.pivot.y;
    if (kind == "picture") pictures.push_back(picture);
  }
  return pictures;
}

// Writing a sheet, checking for its files and finding the layers of a portrait all use this name,
// so it may only change here.
std::string SheetFile(const std::string& name, double density) { return Text(name, "@", density, ".qoi"); }
