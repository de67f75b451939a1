#pragma once
#include "platform/render/DrawList.h"

class Renderer;

// What a body's own values say of it: hit, burning, frozen, falling to dust.
VolumeLook LookOf(const Renderer& renderer);

// The wider outline for a tint that an effect gives a body.
Color32 StateLine(const Color& tint);
