#pragma once

#include <string>
#include <vector>

#include "sheet.h"

// Ways from SVG texts to the bitmaps of a picture.

// Each density is drawn for itself: edges on whole units stay sharp.
std::vector<Bitmap> DrawSharp(const std::string& shapes, Rect area, const std::vector<double>& densities);

// For pictures with fine lines, which filters lose when they are thinner than a pixel: drawn once and halved from
// there. The densities are halves of each other, the lowest first; the bitmap has the highest of them or a double of
// it.
std::vector<Bitmap> Halvings(Bitmap bitmap, double pixelsPerUnit, const std::vector<double>& densities);

// The drawn part of a bitmap that shows the area from `corner` on; the pivot is the point 0,0 of the area.
BakedPicture Trimmed(const std::string& name, const Bitmap& bitmap, Vec2 corner, double pixelsPerUnit,
                     const SheetPlan& sheet);
