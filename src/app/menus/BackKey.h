#pragma once

// The phone's back key. Whoever handles it checks that no other menu is open.
namespace BackKey {
bool IsPressed();
void ForwardToPersistentMenus(); // for scenes without menus of their own
} // namespace BackKey
