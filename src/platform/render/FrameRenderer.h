// The picture of a frame: what cameras draw, and the interface over it.
#pragma once
#include "platform/maths/Maths.h"
#include <string_view>

class Camera;
class RenderTexture;

namespace FrameRenderer {
void DrawCamera(Camera& camera, std::string_view shader, std::string_view tag);
// Only if it would look different from the picture with this hash. Whoever gives the camera a new texture forgets it.
bool DrawChanges(Camera& camera, uint64_t& lastHash);
void DrawFrame();

RenderTexture* Screen();                                           // the whole picture; null without a window
RenderTexture* Target();                                           // what is drawn into now
void SetTarget(RenderTexture* target, std::optional<Color> clear); // null: the screen
int Calls();                                                       // to the graphics card, since the program began
} // namespace FrameRenderer
