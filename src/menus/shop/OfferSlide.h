#pragma once
#include "platform/animation/Tween.h"
#include <functional>

class RectTransform;

// Slides a card out at one side and back in from the other, with the next offer on it. In real time, because the shop
// also opens in a paused run.
class OfferSlide {
public:
    // showNext: called while the card is outside of the screen
    void Play(RectTransform& card, bool up, std::function<void()> showNext);
    bool IsRunning() const { return tween.IsRunning(); }

    static constexpr float distance = 1500;
    static constexpr float seconds = 0.3f; // for each direction

private:
    Tween tween;
};
