/*
 * Stores an animation event's number before notifying the listeners, who can read it from the
 * component.
 */
#include "ui/widgets/CAnimEvent.h"

DESCRIBE(CAnimEvent, Component)
    FIELDS(actionEvent)
    HANDLERS(anim_OnEvent)
END

void CAnimEvent::anim_OnEvent(int value) {
    curretnEventId = value;
    actionEvent(this);
}
