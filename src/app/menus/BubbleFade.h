#pragma once
#include <functional>

class CanvasGroup;

// How the bubbles that explain something come and go, also while game time stands still.
namespace BubbleFade {
void In(CanvasGroup& bubble);
void Out(CanvasGroup& bubble, std::function<void()> then); // the sooner, the less is left of it
} // namespace BubbleFade
