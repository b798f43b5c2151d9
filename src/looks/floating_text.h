#pragma once

#include <optional>
#include <string>

#include "engine/base/event.h"
#include "engine/base/geometry.h"
#include "engine/scene/component.h"

struct FloatingTextLook;
struct FloatingTextRow;

// A short text that pops up over the board and is gone after a second: a row of "texts" in content/looks/effects.json.
// It starts whenever it is shown.
class FloatingText : public Component {
 public:
  enum class Kind { Normal, Critical, Blocked };

  explicit FloatingText(int id);

  // What it says until it is set again; some rows bring their own text.
  void SetText(std::string value, Kind look = Kind::Normal);
  const std::string& Text() const { return text; }
  bool IsCritical() const { return kind == Kind::Critical; }
  bool IsNotice() const;                     // Said to the player, not about a place on the board.
  void SetIcon(int index) { icon = index; }  // Where the row has several.

  void Awake() override;
  void OnShown() override;
  void Update(float seconds) override;
  void Layout() override;
  // Draws itself into its own space, where 0,0 is its middle.
  void DrawText(Painter& painter) const;

  void SkipEntrance();  // It goes on for another one that said the same.
  float Age() const { return age; }
  Vec2 Extent() const;  // What it covers, roughly: it is not measured.
  // Its middle, as its parent reckons, before it makes way for others.
  Vec2 Place() const;

  Event<> Ended;
  float lift = 0;            // So much higher it stands, to make way.
  std::optional<Rect> room;  // If it is put there, its own motion does not take it out. As its parent reckons.

 private:
  const FloatingTextLook& Look() const;
  float Size() const;
  Vec2 Offset() const;
  void SkipTo(float shareOfLife);
  void DrawBurst(Painter& painter, float textWidth) const;

  const FloatingTextRow* row;
  Node* body = nullptr;  // Moves about the place where the text was put.
  std::string text;
  Kind kind = Kind::Normal;
  int icon = 0;
  float age = 0;
};
