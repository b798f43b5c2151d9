/*
 * Splits a text at blanks and logs the words numbered from 0. Blanks in a row give empty words,
 * which take no number: "a", two blanks and "b" log as 0 and 1.
 */
#include "devtools/basics/test.h"

#include <sstream>

#include "engine/base/log.h"

namespace devtools {

void Test::Update(float) {
  if (!std::exchange(bool1, false)) return;
  std::istringstream words(string1);
  int position = 0;
  for (std::string word; std::getline(words, word, ' ');) {
    if (!word.empty()) LogInfo(Format("{0} : {1}", position++, word));
  }
}

}  // namespace devtools
