#pragma once
#include <functional>

class CanvasGroup;

// Fades tooltips in and out, also during a pause. The back key closes a visible tooltip before any menu.
namespace BubbleFade {
void In(CanvasGroup& bubble);
void Out(CanvasGroup& bubble, std::function<void()> then); // faster if the tooltip is already partly faded
bool IsAnyUp();
} // namespace BubbleFade
