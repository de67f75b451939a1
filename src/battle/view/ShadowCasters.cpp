// Which fighters and projectiles cast a soft shadow on the floor.
#include "agents/animation/CAnimatorControllerBase.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "agents/projectiles/CProjectileBase.h"
#include "agents/projectiles/CProjectilesManager.h"
#include "ai/CAgentAi.h"
#include "ai/CEnemyManager.h"
#include "app/settings/CSettings.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/grid/CRoomGrid.h"
#include "battle/view/CTopdownRender.h"
#include "data/records/CConfigAi.h"
#include "platform/render/Figure.h"
#include "platform/scene/Transform.h"

constexpr float humanShadow = 2; // default width in units
constexpr float projectileAlpha = 0.6f;

// Cached by agent, because a pooled fighter keeps its figure.
float CTopdownRender::ShadowWidth(const CAgent& agent) {
    // try_emplace adds an empty entry for an unknown id, so the children are searched once per id.
    // A search without result is remembered too, and that agent keeps the default width.
    auto [known, isNew] = figures.try_emplace(agent.Id());
    if (isNew)
        known->second = agent.InChildren<Figure>();
    return known->second ? known->second->ShadowWidth() : humanShadow;
}

void CTopdownRender::AddShadow(const CRoomGrid& grid, const CAgent& agent) {
    const float width = ShadowWidth(agent);
    // A width of 0 or less turns the shadow off. The last value is relative to a human: a width of
    // 3 gives 3 / 2 = 1.5.
    if (width > 0)
        shadowCommands.Add(
            SShadowRenderCommand{grid.GetPercentagePos(agent.GetTransform().Position()), 1, width / humanShadow});
}

// Enemies that are still digging themselves out have no visible model.
static bool IsAboveGround(const CAgentAi& agent) {
    // An agent without an animator controller counts as visible.
    const CAnimatorControllerBase* body = agent.AnimController();
    return !body || body->GetObject().IsActiveInTree();
}

void CTopdownRender::CollectShadows(const CRoomGrid& grid) {
    // Cleared before the early returns, so that no shadows of an earlier call remain once the
    // battle is over or the quality has been raised.
    shadowCommands.Clear();
    if (CSettings::Global().Quality() > EQuality::High) // higher quality has real shadows
        return;
    // Must come before Game(), which is only asked for while a battle is running.
    if (CurrentBattle::IsOver())
        return;
    const CGameController& game = Game();
    if (game.EnemyManager)
        for (const Ref<CAgentAi>& agent : game.EnemyManager->agents)
            if (agent && agent->Config->castBlobShadow && IsAboveGround(*agent))
                AddShadow(grid, *agent);
    if (const CPlayer* player = game.PlayerReference().Player.Get())
        AddShadow(grid, *player);
    // Projectiles differ in position only: they are paler than fighters and all have the scale 1.
    if (game.ProjectilesManager)
        for (const Ref<CProjectileBase>& shot : game.ProjectilesManager->Projectiles())
            if (shot && shot->CastShadow() && shot->IsActive())
                shadowCommands.Add(
                    SShadowRenderCommand{grid.GetPercentagePos(shot->CurrentPosition()), projectileAlpha, 1});
}
