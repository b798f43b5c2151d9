#pragma once

#include "engine/draw/painter.h"
#include "engine/scene/component.h"

// A picture at its natural size, its pivot on the node's place (the pivot of its box, when the node has one).
class Sprite : public Component {
 public:
  Sprite() = default;
  explicit Sprite(std::string_view name) { SetPicture(name); }

  void SetPicture(std::string_view name);
  const Picture* GetPicture() const { return picture; }
  void Draw(Painter& painter) override;

  PictureLook look;

 private:
  const Picture* picture = nullptr;
};

enum class Fill { Whole, Horizontal, Radial };

// A picture stretched over the node's box; nine-patches keep their borders. Can show a part only.
class Image : public Component {
 public:
  Image() = default;
  explicit Image(std::string_view name) { SetPicture(name); }

  void SetPicture(std::string_view name);
  const Picture* GetPicture() const { return picture; }
  void Draw(Painter& painter) override;

  PictureLook look;
  Fill fill = Fill::Whole;
  float amount = 1;         // How much of it shows, 0 to 1.
  bool keepsShape = false;  // Fits into the box without being stretched.

 private:
  const Picture* picture = nullptr;
};
