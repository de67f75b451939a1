#pragma once
#include "engine/CExtendedBehaviour.h"
#include <functional>

class CTweener;

// A button that leads to another chapter with an unclaimed reward.
class CRewardElsewhere final : public CExtendedBehaviour {
    DESCRIBED(CRewardElsewhere)

public:
    void Init();
    void Set(bool newActive, std::function<void()> newCallback);
    void SetVisible(bool state); // false while the islands move

private:
    void Show();

    Ref<CTweener> tween; // on a child
    std::function<void()> callback;
    bool active = false;
    bool visible = false;
};
