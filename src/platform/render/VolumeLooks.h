#pragma once
#include "platform/render/DrawList.h"

class Renderer;

// Appearance by the renderer's current shader values: hit, burning, frozen, dissolving.
VolumeLook LookOf(const Renderer& renderer);

// Outline colour of the state that has this tint.
Color32 StateLine(const Color& tint);
