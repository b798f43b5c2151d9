#pragma once

struct Battlefield;
struct TapParts;
class EndlessGameplay;
class Node;

// All that the player sees and presses around the board of the endless run.
void BuildEndlessHud(Node& scene, EndlessGameplay& mode, const Battlefield& battlefield, const TapParts& taps);
