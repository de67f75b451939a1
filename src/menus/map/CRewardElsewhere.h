#pragma once
#include "engine/CExtendedBehaviour.h"
#include <functional>

class CTweener;

// Leads to another chapter, in which a reward waits.
class CRewardElsewhere final : public CExtendedBehaviour {
    DESCRIBED(CRewardElsewhere)

public:
    void Init();
    void Set(bool newActive, std::function<void()> newCallback);
    void SetVisible(bool state); // not while the islands move

private:
    void Show();

    Ref<CTweener> tween; // of a child
    std::function<void()> callback;
    bool active = false;
    bool visible = false;
};
