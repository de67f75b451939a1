#pragma once

// The phone's back key, which belongs to whoever owns the screen.
namespace BackKey {
bool IsPressed();                // in this frame
void ForwardToPersistentMenus(); // for owners that have nothing to close themselves
} // namespace BackKey
