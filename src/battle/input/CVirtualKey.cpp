#include "battle/input/CVirtualKey.h"
#include "platform/scene/Time.h"

bool CVirtualKey::Down() const { return downFrame == Time::Frame(); }

void CVirtualKey::SetDown() {
    upFrame = std::numeric_limits<int>::max();
    downFrame = Time::Frame();
    if (OnPress)
        OnPress(true);
}
