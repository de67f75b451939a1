// Enabled components that matter for rendering.
#pragma once
#include "platform/render/ActiveList.h"

class Light;
class Renderer;
class LitFloor;

namespace RenderWorld {
ActiveList<Renderer>& Renderers();
ActiveList<Light>& Lights();
ActiveList<LitFloor>& LitFloors();
} // namespace RenderWorld
