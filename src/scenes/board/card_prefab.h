#pragma once

#include "engine/scene/node.h"

// The card of both sides: its face for the hand, and the character with its health bar for the plate.
Node::Builder CardPrefab(bool isEnemy);
