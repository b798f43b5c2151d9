#pragma once

struct Battlefield;

// The deck that is pressed to draw, in rings that fill until the next draws are free.
void BuildDeckRing(const Battlefield& battlefield);
