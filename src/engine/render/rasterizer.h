#pragma once

#include <SDL.h>

#include <span>

// Draws a convex shape from a texture over what is in the frame, between the pixels as smoothly as a graphics card.
// Both must come from pixel_rows::MakeSurface. The first corner's colour counts. Every row of the clip is looked
// at, so it should be no larger than the shape.
void RasterizePolygon(SDL_Surface& frame, const SDL_Rect& clip, const SDL_Surface& texture,
                      std::span<const SDL_Vertex> corners);
