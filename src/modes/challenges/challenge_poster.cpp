#include "modes/challenges/challenge_poster.h"

#include "engine/base/table.h"

ChallengePoster ChallengePoster::Read(const TableRow& row) {
  ChallengePoster poster;
  poster.scenery = row.Text("scenery", "");
  if (row.Has("cast")) poster.cast = row.Enums<CardId>("cast");
  if (row.Has("icons")) poster.icons = row.Texts("icons");
  std::erase(poster.cast, CardId::Undefined);
  return poster;
}
