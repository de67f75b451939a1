#include "agents/player/CNavmeshShade.h"
#include "agents/CAgent.h"
#include "engine/CUtils.h"
#include "platform/navigation/NavAgent.h"
#include "platform/scene/Transform.h"

DESCRIBE(CNavmeshShade, CExtendedBehaviour)
END

void CNavmeshShade::Init(CAgent& newPlayer) {
    player = &newPlayer;
    if (navAgent)
        return;
    navAgent = GetObject().Add<NavAgent>();
    navAgent->SetMovesObject(false);
    navAgent->SetHeight(2);
    navAgent->SetRadius(NAV_AGENT_RADIUS);
    navAgent->SetPriority(10);
}

void CNavmeshShade::OnLateUpdate() {
    if (!player || !navAgent)
        return;
    const Vec3 hero = player->GetTransform().Position();
    std::optional<Vec3> position = Navigation::Nearest(hero, NAV_AGENT_RADIUS);
    navAgent->SetEnabled(position.has_value());
    if (!position)
        return;
    navAgent->Warp(*position);
    // Beside the mesh, a smaller circle, or it would keep enemies too far from the hero to attack him.
    navAgent->SetRadius(NAV_AGENT_RADIUS - CUtils::HorizontalDistance(*position, hero));
}
