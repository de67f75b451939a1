/*
 * Turns a key press into a running super item and carries out its effect. OnUpdate adds a use
 * action to the hero's action handler; when the handler reports it, OnAgentAction stores it in
 * superItem and UseSuperItem starts the effect. While superItem is set, no second use can begin.
 * OnUpdate ends the action when its end time is reached, and the report of that end clears the
 * pointer. Effects that last run as routines of their own, and the turret answers later through a
 * callback.
 */
#include "agents/player/CPlayerSuperItemController.h"
#include "agents/actions/CAgentActionActivateSuperItem.h"
#include "agents/actions/CAgentActionUseSuperItem.h"
#include "agents/explosions/CExplosion.h"
#include "agents/player/CPlayer.h"
#include "agents/player/HeroSounds.h"
#include "agents/summons/CAutoTurret.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "ai/motors/CEnemyMotorBase.h"
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "app/config/CConfigDebug.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/CObjectLayer.h"
#include "battle/input/CInput.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "data/CResources.h"
#include "data/ids/EExplosionId.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemSuper.h"
#include "engine/CUtils.h"
#include "platform/scene/Time.h"
#include "pools/CPoolHolder.h"
#include "pools/EPoolOthers.h"
#include "run/CPlayerInfo.h"
#include "services/CSoundEngine.h"

DESCRIBE(CPlayerSuperItemController, CExtendedBehaviour)
END

using ESuperItemBonus = CConfigItemSuper::ESuperItemBonus;
constexpr float boxerReach = 18, boxerPush = 50;
constexpr float bladesTick = 0.25f, bladesRadius = 6;

// A copy, because deaths change the manager's list.
static std::vector<Ref<CAgentEnemy>> Enemies() {
    // Without a manager the list is empty, so the loops of the callers do nothing.
    CEnemyManager* manager = CurrentBattle::Enemies();
    return manager ? manager->enemies : std::vector<Ref<CAgentEnemy>>();
}

void CPlayerSuperItemController::Init(CPlayer& newOwner) {
    owner = &newOwner;
    newOwner.AgentActionHandler.OnAgentAction.Add(Bind<&CPlayerSuperItemController::OnAgentAction>(this));
}

// Restores the normal speed if the run ends during slow motion.
void CPlayerSuperItemController::OnDestroy() {
    // The game may already be gone at this point, so Instance is asked for only after the check.
    if (slowsTime && !CBaseGame::IsNull())
        CBaseGame::Instance()->TimeHandler().SetTargetTimescale(1);
}

static bool DoesRoomAllow(const CConfigItemSuper& config) {
    const CRoomControllerBase* room = Level().CurrentRoom.Get();
    // No room, a completed room, the start room and the wanderer's room all count as empty.
    // useRestriction is a set of bits, and its EmptyRoom bit forbids the item there.
    bool isFight = room && !room->IsCompleted() && room->RoomType() != ERoomType::Start &&
                   room->RoomType() != ERoomType::WandererRoom;
    return isFight || !(static_cast<int>(config.useRestriction) &
                        static_cast<int>(CConfigItemSuper::ESuperItemUseRestriction::EmptyRoom));
}

bool CPlayerSuperItemController::CanUseSuperItem() const {
    if (superItem || owner->IsDead() || Run().SuperItem().id == EItemId::None ||
        !CInput::GetKeyDown(EInputKey::UseSuperItem))
        return false;
    auto* config = CResources::GetItemConfig<CConfigItemSuper>(Run().SuperItem().id);
    // The cooldown value is a charge: UseSuperItem sets it to 0, and the item is ready again at 1.
    // The debug switch skips the charge but not the room rule.
    return config && DoesRoomAllow(*config) && (Run().SuperItemCooldown() >= 1 || CConfigDebug::Switches().likeABoss);
}

void CPlayerSuperItemController::OnUpdate() {
    if (!owner)
        return;
    if (CanUseSuperItem()) {
        const CInitialPlayerInfo::SSuperItem& item = Run().SuperItem();
        // Not checked for null, because CanUseSuperItem has just refused an item without a record.
        auto* config = CResources::GetItemConfig<CConfigItemSuper>(item.id);
        owner->AgentActionHandler.Add(CAgentActionUseSuperItem::Get(
            owner.Get(), item, config->GetBonusValue(ESuperItemBonus::Duration, item.level), config->autoActivate));
    }
    // An action without an end time is left running here.
    if (std::optional<float> end = superItem ? superItem->EndTime() : std::nullopt;
        end && Time::SinceLevelLoad() >= *end)
        superItem->SetSuccess();
}

void CPlayerSuperItemController::OnAgentAction(CAgentAction& action) {
    auto* use = action.As<CAgentActionUseSuperItem>();
    if (!use)
        return;
    // The same handler hears of the beginning and the end. The pointer must be dropped at the end,
    // or OnUpdate would go on using a finished action and block the next use.
    if (!use->IsActive()) {
        superItem = nullptr;
        return;
    }
    superItem = use;
    UseSuperItem(use->Item, use->IsAutoActivateItem);
    // For a turret this is a first value: its callback sets the time again if the action is still
    // running then.
    use->StartTime = Time::SinceLevelLoad();
}

void CPlayerSuperItemController::UseSuperItem(CInitialPlayerInfo::SSuperItem item, bool autoActivate) {
    // Raised before the switch, because PlaceTurret remembers the new count to recognize its own
    // use later.
    Run().IncreaseSuperItemUsesCount();
    auto* config = CResources::GetItemConfig<CConfigItemSuper>(item.id);
    // An item without a record still counts as used, but with a duration and damage of 0.
    float duration = config ? config->GetBonusValue(ESuperItemBonus::Duration, item.level) : 0;
    float damage = config ? config->GetBonusValue(ESuperItemBonus::Damage, item.level) : 0;
    switch (item.id) {
    case EItemId::SuperItem_FreezeWave:
        ApplyFreeze(duration);
        break;
    case EItemId::SuperItem_TimeMachine:
        StartRoutine(DoSlowDownTime(duration, 0.5f));
        break;
    case EItemId::SuperItem_Grenade:
        owner->FireGrenadeSuperItem(damage);
        break;
    case EItemId::SuperItem_AutomatedTurret:
        PlaceTurret(item, duration);
        break;
    case EItemId::SuperItem_Boxer:
        UseBoxer(damage);
        break;
    case EItemId::SuperItem_MolotovCoctail:
        owner->FireMolotovSuperItem(damage);
        break;
    case EItemId::SuperItem_Blades:
        StartRoutine(DoUseBlades(duration));
        break;
    default: // CPlayerWeaponController handles the rage item
        break;
    }
    // An item that isn't activated here can be activated later, as the turret does from its
    // callback.
    if (autoActivate)
        Activate(item, duration);
    Run().SetSuperItemCooldown(0);
}

void CPlayerSuperItemController::Activate(CInitialPlayerInfo::SSuperItem item, float duration) {
    owner->AgentActionHandler.AddAndFinish(CAgentActionActivateSuperItem::Get(owner.Get(), item, duration));
}

void CPlayerSuperItemController::ApplyFreeze(float duration) {
    owner->PlayFreezeWaveParticle();
    for (const Ref<CAgentEnemy>& enemy : Enemies())
        enemy->SetFreeze(duration, false);
}

// Counts real time, except while the game is paused.
Routine CPlayerSuperItemController::DoSlowDownTime(float duration, float factor) {
    owner->PlayTimeMachineParticle(duration, factor);
    CTimeHandler& time = CBaseGame::Instance()->TimeHandler();
    // Set before the speed changes, so that OnDestroy knows it has something to restore if this
    // routine doesn't reach its end.
    slowsTime = true;
    time.SetTargetTimescale(factor);
    // Time::Delta would be slowed down as well: at a factor of 0.5, a duration of 3 would take 6
    // real seconds.
    for (float left = duration; left > 0;) {
        co_await NextFrame();
        if (!time.IsBlocked())
            left -= Time::RealDelta();
    }
    slowsTime = false;
    time.SetTargetTimescale(1);
}

// The turret activates when the hero has stepped aside. Only then the duration starts, unless the item was used again.
void CPlayerSuperItemController::PlaceTurret(CInitialPlayerInfo::SSuperItem item, float duration) {
    auto* turret = CPoolHolder::Take<CAutoTurret>(EPoolOthers::AutoTurret);
    // With no turret to take, nothing is placed and Activate isn't called, but the use still
    // counts and the charge is spent.
    if (!turret)
        return;
    // The callback can come after this controller is gone, so it holds a Ref that it can test and
    // not a plain this.
    Ref<CPlayerSuperItemController> self = this;
    // If this was use 4 and the hero has used an item again by the time the turret calls back, the
    // count is 5 and the old turret no longer touches the new action.
    int use = Run().SuperItemUsesCount();
    turret->Init(Run().BaseDamage() * 0.6f, duration, owner->Position(), [self, item, duration, use] {
        if (!self || Run().SuperItemUsesCount() != use)
            return;
        self->Activate(item, duration);
        // The action may have ended while the turret was waiting, so there may be no start time to
        // move.
        if (self->superItem)
            self->superItem->StartTime = Time::SinceLevelLoad();
    });
}

void CPlayerSuperItemController::UseBoxer(float damage) {
    CSoundEngine::PlaySound(HeroSounds::boxer, &GetObject());
    owner->PlayBoxerParticle();
    Vec3 position = owner->Position();
    std::vector<Ref<CAgentEnemy>> enemies = Enemies();
    for (size_t i = enemies.size(); i-- > 0;) {
        CAgentEnemy* enemy = enemies[i].Get();
        // The list is a copy, so it can still hold enemies that died or vanished through an
        // earlier hit in this loop.
        if (!enemy || enemy->IsDead() || Distance(enemy->Position(), position) > boxerReach)
            continue;
        Vec3 offset = enemy->Position() - position;
        enemy->Motor->AddForce(CUtils::HorizontalVec3(offset) * boxerPush);
        enemy->Lean(offset);
        // Comes last, as the damage can kill the enemy. It is rounded up: 12.2 becomes 13.
        enemy->DoExternalDamage(Ceil(damage));
    }
}

Routine CPlayerSuperItemController::DoUseBlades(float duration) {
    float damage = Run().BaseDamage() * 0.5f;
    owner->UseBlades(true);
    // Hits at the start of each tick. A duration of 1 gives four hits, at 0, 0.25, 0.5 and 0.75,
    // each with half the base damage. A duration of 0 gives none.
    for (float passed = 0; passed < duration;) {
        passed += bladesTick;
        // Without a free explosion this tick does no damage, but the timing goes on.
        if (auto* explosion = CPoolHolder::Take<CExplosion>(EExplosionId::Blades))
            explosion->Explode(owner->Position(), {0, 1, 0}, owner.Get(), damage, bladesRadius, 1, 0, 0, 0.25f,
                               CObjectLayerMask::Enemies());
        // passed already includes this tick, so this is true at the last hit. The blades fold
        // during the final wait and are switched off after it.
        if (passed >= duration) // this was the last damage
            owner->FoldBlades();
        co_await Seconds(bladesTick);
    }
    owner->UseBlades(false);
}
