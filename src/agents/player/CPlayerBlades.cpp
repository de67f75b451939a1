#include "agents/player/CPlayerBlades.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"

DESCRIBE(CPlayerBlades, CExtendedBehaviour)
END

void CPlayerBlades::OnLateUpdate() {
    rotation = rotation * AngleAxis(ROTATION_SPEED * Time::Delta(), {0, 1, 0});
    GetTransform().SetRotation(rotation);
}
