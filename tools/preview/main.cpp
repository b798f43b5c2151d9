// Shows any scene of the game, in a window or as a picture.
#include <iostream>
#include <stdexcept>

#include "engine/base/read_number.h"
#include "robot/script.h"
#include "robot/typical_player.h"
#include "showing.h"
#include "tour.h"

namespace {

constexpr const char* Usage = R"(./preview SCENE [OPTION...]
./preview --tour FOLDER [--size WxH] [NAME...]   draws the screens of tools/tour/ into FOLDER/NAME.png

  --shot FILE.png  draws the scene into a picture, without a window
  --do STEPS       what a player does first, without a window: "press Decks; wait 0.5; key Escape"
  --watch STEPS    the same in a window, in real time
  --at SECONDS     how long it runs before the picture, after the steps (1)
  --seed N         the same game every time
  --stage N        the player has cleared so many stages, and has what is typical there
  --run N          he is in a run at this stage, with a full board
  --deck CARD,...  instead of his usual one: FrdChef,FrdNurse,NeuPizzaBoy
  --owns N         he has so many copies of every card, and something to spend
  --scale N        pixels per unit of the canvas, for dense screens
  --size WxH       of the pictures
  --data FOLDER    where the player's files lie; otherwise in a folder that is thrown away

Steps. A TARGET is a name that "list" prints ("Choose", "Choose #2", "Choose near Deck 2", "Level *") or X,Y:
)";

template <class Number>
Number Read(const std::string& text) {
  // An empty result means the text did not parse as this kind of number; the message quotes it and
  // reaches the user through the catch in main.
  const auto number = ReadNumber<Number>(text);
  if (!number) throw std::runtime_error("\"" + text + "\" is no fitting number");
  return *number;
}

// Splits at the first x, so "1920x1080" gives 1920 and 1080. Whatever follows that x goes to Read
// in one piece.
Vec2 ReadSize(const std::string& text) {
  const size_t cross = text.find('x');
  if (cross == std::string::npos) throw std::runtime_error("--size is written 1920x1080");
  return {Read<float>(text.substr(0, cross)), Read<float>(text.substr(cross + 1))};
}

// Options are applied in the order they are written, and a later one overwrites an earlier one
// that sets the same field. That matters for pairs: --scale and --size both set the pixels, --do
// and --watch both set the steps, and --do after --watch turns watching off again.
void Take(Showing& showing, const std::string& option, const std::string& value) {
  if (option == "--shot") {
    showing.shot = value;
  } else if (option == "--do" || option == "--watch") {
    showing.steps = value;
    showing.isWatched = option == "--watch";
  } else if (option == "--at") {
    showing.seconds = Read<float>(value);
  } else if (option == "--seed") {
    showing.seed = Read<uint64_t>(value);
  } else if (option == "--stage") {
    showing.stage = Read<int>(value);
  } else if (option == "--run") {
    showing.run = Read<int>(value);
  } else if (option == "--deck") {
    showing.deck = robot::ReadDeck(value);
  } else if (option == "--owns") {
    showing.copies = Read<int>(value);
  } else if (option == "--scale") {
    showing.pixels = CanvasSize * Read<float>(value);
  } else if (option == "--size") {
    showing.pixels = ReadSize(value);
  } else if (option == "--data") {
    showing.data = value;
  } else {
    throw std::runtime_error("There is no option " + option);
  }
}

// A word with leading dashes takes the next word as its value, whatever that looks like; any other
// word is the scene, and the last such word wins. Without one the scene stays empty.
Showing ReadShowing(const std::vector<std::string>& words) {
  Showing showing;
  for (size_t i = 0; i < words.size(); ++i) {
    const std::string& word = words[i];
    if (!word.starts_with("--")) {
      showing.scene = word;
    } else if (++i < words.size()) {
      Take(showing, word, words[i]);
    } else {
      throw std::runtime_error(word + " needs a value");
    }
  }
  return showing;
}

// The names come by value because --size and its value are cut out of them, wherever they stand;
// what remains are names for Tour to look up.
bool RunTour(const std::string& folder, std::vector<std::string> names) {
  Vec2 pixels = CanvasSize;
  if (const auto option = std::ranges::find(names, "--size"); option != names.end()) {
    if (option + 1 == names.end()) throw std::runtime_error("--size needs a value");
    pixels = ReadSize(option[1]);
    names.erase(option, option + 2);
  }
  return Tour(folder, names, pixels);
}

int Run(const std::vector<std::string>& words) {
  if (words.empty()) {
    std::cout << Usage << robot::DescribeSteps() << "\nScenes:\n" << ListScenes();
    return 0;
  }
  // A lone --tour without a folder falls through to ReadShowing, which complains that it needs a
  // value. A tour with a failed screen gives exit code 1, so a calling script can notice it.
  if (words.size() >= 2 && words[0] == "--tour") return RunTour(words[1], {words.begin() + 2, words.end()}) ? 0 : 1;
  Show(ReadShowing(words));
  return 0;
}

}  // namespace

int main(int argc, char** argv) {
  try {
    // The range begins after the program's own name.
    return Run({argv + 1, argv + argc});
  } catch (const std::exception& error) {
    std::cerr << "preview: " << error.what() << "\n";
    return 1;
  }
}
