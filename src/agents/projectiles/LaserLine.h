#pragma once
#include "platform/maths/Maths.h"

class Line;

// How a laser is drawn: along a line whose pulses are equally long whatever its way.
namespace LaserLine {
void Draw(Line& line, Vec3 from, Vec3 to);
}
