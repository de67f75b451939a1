// Connects the interface to the frame.
#include "platform/render/Render.h"
#include "platform/scene/Frame.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/CanvasTree.h"
#include "platform/ui/Layout.h"
#include "platform/ui/PointerTracker.h"

// Initialising this constant registers the steps, so nothing has to call this code explicitly.
[[maybe_unused]] static const bool isRegistered = [] {
    Frame::Add(Phase::Input, &PointerTracker::Step);
    Frame::Add(Phase::Layout, [] {
        // Layouts are rebuilt before the BeforeDraw listeners run, so these find arranged
        // rectangles. What they mark dirty themselves waits for the next layout step.
        Canvas::FillScreens();
        Layout::Step();
        Canvas::BeforeDraw()();
#ifdef VANDREL_DEVELOPMENT
        CanvasTree::Watch();
#endif
    });
    Frame::Add(Phase::End, &PointerTracker::ReleaseLost);
    Frame::AddReset(&PointerTracker::Reset);
    Render::SetInterface(&CanvasTree::Paint);
    return true;
}();
