#pragma once
#include "platform/maths/Maths.h"

class DrawList;

// Lines for debugging.
namespace DebugLines {
void Add(Vec3 a, Vec3 b, Color color, float seconds);
void Collect(DrawList& list);
} // namespace DebugLines
