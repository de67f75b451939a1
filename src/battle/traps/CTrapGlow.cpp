/*
 * Switches the authored objects on and off with the room, skipping empty references.
 */
#include "battle/traps/CTrapGlow.h"
#include "platform/scene/SceneObject.h"

DESCRIBE(CTrapGlow, CExtendedBehaviour)
    FIELDS(glowing)
END

void CTrapGlow::Show(bool state) {
    for (auto& object : glowing)
        if (object)
            object->SetActive(state);
}
