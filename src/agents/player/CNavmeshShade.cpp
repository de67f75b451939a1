#include "agents/player/CNavmeshShade.h"
#include "agents/player/CPlayer.h"
#include "platform/navigation/NavAgent.h"
#include "platform/scene/Transform.h"

DESCRIBE(CNavmeshShade, CExtendedBehaviour)
END

void CNavmeshShade::Init(CPlayer& newPlayer) {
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
    std::optional<Vec3> position = Navigation::Nearest(player->GetTransform().Position(), NAV_AGENT_RADIUS);
    navAgent->SetEnabled(position.has_value());
    if (position)
        navAgent->Warp(*position);
}
