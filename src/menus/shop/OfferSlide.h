#pragma once
#include "platform/animation/Tween.h"
#include <functional>

class RectTransform;

// Makes room for the next offer: the card leaves at one side and comes back from the other. In real time, since a run's
// shop sells while game time stands still.
class OfferSlide {
public:
    void Play(RectTransform& card, bool up, std::function<void()> turn); // turn: nobody sees the card now
    bool IsRunning() const { return way.IsRunning(); }

    static constexpr float away = 1500;
    static constexpr float seconds = 0.3f; // each way

private:
    Tween way;
};
