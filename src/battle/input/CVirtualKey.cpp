/*
 * Remembers the frame of the press, so nothing has to release the key.
 */
#include "battle/input/CVirtualKey.h"
#include "platform/scene/Time.h"

bool CVirtualKey::Down() const { return downFrame == Time::Frame(); }

void CVirtualKey::SetDown() {
    // Set before OnPress is called, so a listener that asks Down() already gets true.
    downFrame = Time::Frame();
    if (OnPress)
        OnPress(true);
}
