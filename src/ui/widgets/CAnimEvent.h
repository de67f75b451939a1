#pragma once
#include "platform/scene/Component.h"

// Passes a number from an animation event to the listeners authored in content.
class CAnimEvent final : public Component {
    DESCRIBED(CAnimEvent)

public:
    void anim_OnEvent(int value);
    int CurretnEventId() const { return curretnEventId; }
    void SetCurretnEventId(int id) { curretnEventId = id; }

    Listeners<CAnimEvent*> actionEvent;

private:
    int curretnEventId = 0;
};
