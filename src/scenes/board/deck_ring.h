#pragma once

struct Battlefield;

// The deck that is pressed to draw, in a ring that fills until the next draw is free.
void BuildDeckRing(const Battlefield& battlefield);
