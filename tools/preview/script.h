#pragma once

#include <string>

class App;

// What a player would do, written down: "click 640,360; wait 0.5; drag 100,100 300,200; key Escape".
//   click X,Y       press X,Y       move X,Y        release X,Y     drag X,Y X,Y
//   wheel LINES     key NAME        type TEXT       wait SECONDS    shot FILE.png
// Plays it in frames of a sixtieth of a second. Throws std::runtime_error for a step that it does not know.
void Play(App& app, const std::string& script);

// Lets the game run.
void Wait(App& app, float seconds);
