#pragma once
#include "platform/maths/Maths.h"

class Line;

// Draws a laser as a line with pulses of constant length.
namespace LaserLine {
void Draw(Line& line, Vec3 from, Vec3 to);
}
