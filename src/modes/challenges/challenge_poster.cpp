#include "modes/challenges/challenge_poster.h"

#include "engine/draw/picture_names.h"
#include "engine/tables/table.h"
#include "records/ids/card_ids.h"

ChallengePoster ChallengePoster::Read(const TableRow& row) {
  ChallengePoster poster;
  poster.scenery = PictureNames().Read(row, "scenery", "");
  if (row.Has("cast")) poster.cast = row.Enums<CardId>("cast");
  if (row.Has("icons")) poster.icons = PictureNames().ReadList(row, "icons");
  std::erase(poster.cast, NoCard);
  return poster;
}
