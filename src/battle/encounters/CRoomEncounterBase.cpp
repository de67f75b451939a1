/*
 * Drives an encounter from its placement to its return to the pool. Init activates it, OnUpdate
 * waits for the hero to come within the radius, and OnPlayerCollison opens the menu or completes
 * at once if there is nothing to offer. Completion tells the listeners and returns the object;
 * isActive lets only an active encounter complete, and collided prevents a second opening.
 */
#include "battle/encounters/CRoomEncounterBase.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "engine/pools/CPoolIdBase.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "platform/scene/Transform.h"
#include "services/CSoundEngine.h"

DESCRIBE(CRoomEncounterBase, CExtendedBehaviour)
    FIELDS(radius)
END

constexpr uint32_t arrivalSound = 1012143543;

void CRoomEncounterBase::OnGetFromPool() { collided = false; }
void CRoomEncounterBase::OnReturnToPool() { onPurposeCompleted.RemoveAllListeners(); }

void CRoomEncounterBase::Init(Vec3 position, Quat rotation, Delegate<CRoomEncounterBase*> listener) {
    isActive = true;
    onPurposeCompleted += std::move(listener);
    GetTransform().SetPosition(position);
    GetTransform().SetRotation(rotation);
    CSoundEngine::PlaySound(arrivalSound, &GetObject());
}

void CRoomEncounterBase::OnUpdate() {
    if (collided || !isActive || CGameController::IsNull())
        return;
    CPlayer* player = Game().PlayerReference().Player.Get();
    // Compares squares to avoid a root: a radius of 3 triggers below 9.
    if (!player || SqrLength(player->Position() - Position()) >= radius * radius)
        return;
    CMenuManagerIngame* menus = Game().MenuManager();
    // While the menu must wait, collided stays false, so the next frame tries again.
    if (!menus || !menus->MustWait(MenuId()))
        OnPlayerCollison();
}

bool CRoomEncounterBase::HasMenu() const {
    CMenuManagerIngame* menus = Game().MenuManager();
    return menus && menus->HasMenu(MenuId());
}

void CRoomEncounterBase::OnPlayerCollison() {
    collided = true;
    Ref<CRoomEncounterBase> self = this;
    // An encounter without a menu or an offer would block the hero.
    if (!HasMenu() || !RollOffer())
        return OnPurposeCompleted();
    Game().MenuManager()->OpenMenu(
        MenuId(),
        [self](CMenuBase& menu) {
            if (self)
                self->InitMenu(menu);
        },
        nullptr, true);
}

// The returned callback may outlive the encounter, so it checks the reference before completing
// it.
std::function<void()> CRoomEncounterBase::Dismiss() {
    return [self = Ref<CRoomEncounterBase>(this)] {
        if (self)
            self->OnPurposeCompleted();
    };
}

void CRoomEncounterBase::OnPurposeCompleted() {
    if (!isActive)
        return;
    // Listeners must be told first, because returning to the pool removes them.
    onPurposeCompleted.Invoke(this);
    ReturnToPool();
    isActive = false;
}

void CRoomEncounterBase::ReturnToPool() {
    if (auto* pooled = Get<CPoolIdBase>())
        pooled->ReturnToPool(false);
}
