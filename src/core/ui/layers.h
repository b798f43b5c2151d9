#pragma once

// What lies above what on the whole screen, by drawing order, from the dialogs up. The orders of a battle, its hand
// included, stay below them: scenes/board/orders.h.
namespace layer {

inline constexpr int Dialogs = 5000;
inline constexpr int Gifts = 5500;
inline constexpr int Popups = 6000;  // The message box.
inline constexpr int Effects = 7000;
inline constexpr int Notices = 7500;
inline constexpr int DraggedCard = 9000;

// What a lesson lifts keeps its parts' own orders, from the blankets to the hand. What is lit can be seen; only what is
// brought in front of the glass can be pressed.
inline constexpr int LessonShade = 10000;
inline constexpr int LessonLit = 10100;
inline constexpr int LessonOnTopOfLit = 14900;
inline constexpr int LessonGlass = 15000;
inline constexpr int LessonFront = 15100;
inline constexpr int LessonText = 19500;
inline constexpr int LessonNotices = 19550;  // Why the board refuses a card.
inline constexpr int Story = 19600;

inline constexpr int ClickGuard = 20000;
inline constexpr int SceneCover = 30000;

}  // namespace layer
