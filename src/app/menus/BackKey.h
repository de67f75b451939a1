#pragma once

// The back key of the phone.
namespace BackKey {
bool IsPressed();
void ForwardToPersistentMenus(); // for scenes without menus of their own
} // namespace BackKey
