// Renders a frame: the cameras' images, then the interface.
#pragma once
#include "platform/maths/Maths.h"
#include <string_view>

class Camera;
class RenderTexture;

namespace FrameRenderer {
void DrawCamera(Camera& camera, std::string_view shader, std::string_view tag);
// Draws only if the image would differ from the one with this hash. Set the hash to 0 when the camera gets a new
// texture.
bool DrawChanges(Camera& camera, uint64_t& lastHash);
void DrawFrame();

RenderTexture* Screen(); // image of the whole screen; null without a window
RenderTexture* Target(); // the current render target
int Calls();             // draw calls since the program started
} // namespace FrameRenderer
