// The window that plays the phone's screen, and the graphics card's context that belongs to it.
#pragma once
#include "platform/core/Enum.h"
#include "platform/maths/Maths.h"

class Sprite;

ENUM(WindowKind, int32_t,
     None,      // nothing is drawn
     Offscreen, // the real picture, without a display
     Shown)

namespace Window {
// Afterwards an OpenGL ES 3 context is current on this thread, unless the kind is None. False: could not.
bool Open(WindowKind kind);
void Close();
WindowKind Kind();
void SetIcon(const Sprite& picture); // by which the desk shows it elsewhere
int Context();                       // rises with each new one: what the old one knew is gone

Size PixelSize();   // what the context draws into
Rect PictureArea(); // where in it the picture belongs, in the picture's own proportions
void Present();
// In place of it when the next picture would be the same: the frame lasts as long all the same.
void Rest();
// Whatever happens to the window may cost it its picture: then the same one is due once more.
bool NeedsRedraw();
void RequestRedraw();

// While nobody looks, frames go on and nothing is drawn.
bool IsVisible();
void SetVisible(bool visible);
} // namespace Window
