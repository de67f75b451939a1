#pragma once
#include <functional>

class CanvasGroup;

// How the bubbles that explain something come and go, also while game time stands still. Whoever closes menus with the
// back key leaves it to them while one is up.
namespace BubbleFade {
void In(CanvasGroup& bubble);
void Out(CanvasGroup& bubble, std::function<void()> then); // the sooner, the less is left of it
bool IsAnyUp();
} // namespace BubbleFade
