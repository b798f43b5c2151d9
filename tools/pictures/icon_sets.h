#pragma once

#include <string>
#include <unordered_map>

// The drawings of the two icon sets, by names like "noto:brain" and "game:slingshot".
class IconSets {
 public:
  // Each drawing is an inner <svg> of 128 x 128 units.
  using Drawings = std::unordered_map<std::string, std::string>;
  explicit IconSets(Drawings drawings) : drawings(std::move(drawings)) {}
  static IconSets Read();

  bool Has(const std::string& name) const { return drawings.contains(name); }

  // One-colour icons take the colour of the group round them. Throws std::out_of_range for an unknown name.
  std::string Drawing(const std::string& name) const;

 private:
  Drawings drawings;
};
