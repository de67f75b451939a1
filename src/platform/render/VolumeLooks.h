#pragma once
#include "platform/render/DrawList.h"

// What a body's own values say of it: hit, burning, frozen, falling to dust.
VolumeLook LookOf(const Material* material, const ValueBlock& values);

// The wider outline for a tint that an effect gives a body.
Color32 StateLine(const Color& tint);
