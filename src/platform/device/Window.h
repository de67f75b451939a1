// The window that stands for the phone's screen, and its OpenGL context.
#pragma once
#include "platform/core/Enum.h"
#include "platform/maths/Maths.h"

class Sprite;

ENUM(WindowKind, int32_t,
     None,      // no rendering
     Offscreen, // renders without a display
     Shown)

namespace Window {
// Makes an OpenGL ES 3 context current on this thread, unless the kind is None. False if it fails.
bool Open(WindowKind kind);
void Close();
WindowKind Kind();
void SetIcon(const Sprite& picture); // the icon in the taskbar and window list
int Context();                       // number of the current context; when it changes, all OpenGL objects are lost

Size PixelSize(); // size of the framebuffer
Rect FrameArea(); // the part of the framebuffer that shows the game, with the aspect ratio of the phone
void Present();
// Called instead of Present if the frame would look the same. It waits as long as Present would.
void Rest();
// Window events may destroy the shown image. Then the frame must be presented again, even if it is unchanged.
bool NeedsRedraw();
void RequestRedraw();

// While the window is invisible, frames go on but nothing is rendered.
bool IsVisible();
void SetVisible(bool visible);
} // namespace Window
