// Everything that cameras could see now: the working components by their kind.
#pragma once
#include "platform/render/Roster.h"

class Camera;
class Light;
class Renderer;
class LitPlace;

namespace Seen {
Roster<Renderer>& Renderers();
Roster<Light>& Lights();
Roster<LitPlace>& LitPlaces();
} // namespace Seen
