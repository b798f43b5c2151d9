#pragma once

#include "engine/draw/pictures.h"
#include "engine/tables/known_names.h"

// For tables that name pictures: PictureNames().Read(row, "icon").
inline KnownNames PictureNames(std::string folder = {}) {
  return {"picture", [](const std::string& name) { return Pictures::Get().Has(name); }, std::move(folder)};
}
