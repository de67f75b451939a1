#include "agents/animation/CAnimatorControllerPlayer.h"
#include "agents/animation/CChampoionSkin.h"
#include "agents/animation/CMuzzlesPool.h"
#include "platform/scene/Transform.h"

DESCRIBE(CAnimatorControllerPlayer, CAnimatorControllerBase)
    FIELDS(centerPos)
END

CAnimatorControllerPlayer::CAnimatorControllerPlayer() = default;
CAnimatorControllerPlayer::~CAnimatorControllerPlayer() = default;
void CAnimatorControllerPlayer::CreatePlayerModel(EChampionId, EItemId, std::span<const EEquipVisual>) {}
void CAnimatorControllerPlayer::HideSkin(bool) {}
void CAnimatorControllerPlayer::PlayMuzzle(Vec3, EMuzzleType) {}
void CAnimatorControllerPlayer::PlayShell() {}
void CAnimatorControllerPlayer::anim_DoFootstep(int isLeftFeet) {
    CAnimatorControllerBase::anim_DoFootstep(isLeftFeet);
}
void CAnimatorControllerPlayer::OnUpdate() {}
void CAnimatorControllerPlayer::AgentActionHandlerOnAgentAction(CAgentAction& action) {
    CAnimatorControllerBase::AgentActionHandlerOnAgentAction(action);
}
