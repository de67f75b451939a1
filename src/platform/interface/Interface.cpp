// The interface's work in each frame.
#include "platform/interface/Canvas.h"
#include "platform/interface/CanvasTree.h"
#include "platform/interface/Layout.h"
#include "platform/interface/PointerTracker.h"
#include "platform/render/Render.h"
#include "platform/scene/Frame.h"

// Hooks pointer input, layout, the search for lost pointers, reset and painting into the frame and
// the renderer. The bool only serves to run the lambda while static objects are initialised.
[[maybe_unused]] static const bool isHung = [] {
    Frame::Add(Phase::Input, &PointerTracker::Step);
    Frame::Add(Phase::Layout, [] {
        // The screens are filled before the layout steps, and what BeforeDraw returns is called
        // once that step is done.
        Canvas::FillScreens();
        Layout::Step();
        Canvas::BeforeDraw()();
#ifdef VANDREL_DEVELOPMENT
        CanvasTree::Watch();
#endif
    });
    Frame::Add(Phase::End, &PointerTracker::FindLost);
    Frame::AddReset(&PointerTracker::Forget);
    Render::SetInterface(&CanvasTree::Paint);
    return true;
}();
