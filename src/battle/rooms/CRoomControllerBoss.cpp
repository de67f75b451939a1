/*
 * Runs a boss fight from the choice of bosses to the reward. Each spawned enemy gets a
 * CActiveEnemy, which feeds the boss bar and stays in enemies until its removal. Health changes
 * may begin the second phase. A removal may play the death lights and start the victory sequence;
 * once the list holds nobody alive, scrap drops and the room completes, in some rounds after a
 * lucky wheel. Boss sets that the run has defeated are avoided until none are left, then the
 * record is cleared.
 */
#include "battle/rooms/CRoomControllerBoss.h"
#include "agents/projectiles/CProjectilesManager.h"
#include "ai/CAgentEnemy.h"
#include "ai/CEnemySpawn.h"
#include "app/IBattleHost.h"
#include "app/config/CConfigDebug.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/encounters/CRoomEncounterLuckyWheel.h"
#include "battle/rooms/CBossSecondPhase.h"
#include "battle/rooms/CVictorySequence.h"
#include "battle/rooms/RoomChoice.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/CResources.h"
#include "data/ids/EAbilityDropSource.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/records/CConfigAi.h"
#include "hud/CUiBossHealthbar.h"
#include "hud/CUiHud.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "run/CAbilityGenerator.h"
#include "run/CPlayerInfo.h"
#include "run/CRandom.h"
#include "services/CSoundEngine.h"

DESCRIBE(CRoomControllerBoss, CRoomControllerFight)
    FIELDS(showLuckyWheel, deathLights)
END

static bool IsBoss(const CAgentAi& one) { return one.Config->isBoss; }
// Null while there is no HUD, so check it before each use.
static CUiBossHealthbar* Bar() { return Game().Hud() ? Game().Hud()->BossHealthbar() : nullptr; }

constexpr float aliesDelay = 4; // seconds until the bosses are active
constexpr float fallDuration = 1.4f;
constexpr uint32_t musicSound = 2590710, lightSound = 3355065672, deathSound = 3926748043, lastDeathSound = 4280788368;
constexpr Color highlight{0.13f, 0.37f, 0.43f, 1};

// --- Boss bar ------------------------------------------------------------------------------------------------------

CRoomControllerBoss::CActiveEnemy::CActiveEnemy(CAgentEnemy& boss)
    : enemy(&boss), MaxHp(boss.MaxHp()), CurrentHp(boss.Health()) {
    // The handler is bound to this object's address, so the object must not be copied or moved
    // while it is subscribed.
    boss.OnHealthPercentageChange().Add(Bind<&CActiveEnemy::OnPercentageChange>(this));
}
void CRoomControllerBoss::CActiveEnemy::OnPercentageChange(float) {
    if (!enemy)
        return;
    // Updated before the event is raised, because OnBossHealth reads CurrentHp rather than asking
    // the enemy.
    CurrentHp = enemy->Health();
    OnHealthChange.Invoke();
}
bool CRoomControllerBoss::CActiveEnemy::IsAlive() const { return enemy && !enemy->IsDead(); }
void CRoomControllerBoss::CActiveEnemy::Clear() {
    if (enemy)
        enemy->OnHealthPercentageChange().Remove(Bind<&CActiveEnemy::OnPercentageChange>(this));
    // From here on IsAlive is false, although the bar may still hold this entry.
    enemy = nullptr;
}

void CRoomControllerBoss::OnEnemySpawned(CAgentEnemy* enemy) {
    CRoomControllerFight::OnEnemySpawned(enemy);
    if (!enemy)
        return;
    // The first enemy to spawn creates the second phase and later ones share it, until OnRoomExit
    // destroys it.
    if (!secondPhase) {
        secondPhase = CBossSecondPhase::Create();
        if (LevelController().IsLastRound())
            CVictorySequence::Prepare();
    }
    enemies.push_back(std::make_shared<CActiveEnemy>(*enemy));
    enemies.back()->OnHealthChange += Bind<&CRoomControllerBoss::OnBossHealth>(this);
    if (Bar())
        Bar()->AddEnemy(enemies.back());
}

// Enemies that a boss has summoned are on the bar as well, but don't count here.
const CRoomControllerBoss::CActiveEnemy* CRoomControllerBoss::StrongestBoss() const {
    const CActiveEnemy* strongest = nullptr;
    // Compares the share of health, not the points: 200 of 400 is stronger than 300 of 1000. On a
    // tie the earlier enemy stays.
    auto share = [](const CActiveEnemy& one) { return one.CurrentHp / one.MaxHp; };
    for (auto& one : enemies)
        if (one->IsAlive() && one->CurrentHp > 0 && IsBoss(*one->enemy) &&
            (!strongest || share(*one) > share(*strongest)))
            strongest = one.get();
    return strongest;
}

void CRoomControllerBoss::OnBossHealth() {
    // The strongest boss decides, so each living boss must be at half health or less. With bosses
    // at 40% and 70% nothing happens until the second falls to 50%; the phase then begins with
    // that one.
    const CActiveEnemy* boss = secondPhase && !secondPhase->HasBegun() ? StrongestBoss() : nullptr;
    if (boss && boss->CurrentHp <= boss->MaxHp / 2)
        secondPhase->Begin(*boss->enemy, GetTransform());
}

bool CRoomControllerBoss::AreAllDead() const {
    // Also true for an empty list, which is why EnemyManagerOnOnEnemyRemoved first checks whether
    // there are entries.
    return std::ranges::none_of(enemies, [](auto& one) { return one->IsAlive(); });
}

void CRoomControllerBoss::RemoveEnemy(CAgentAi* ai) {
    // Enemies that aren't listed are ignored. Clear runs before the erase because the bar may keep
    // the entry alive, and it would go on listening to the enemy.
    auto found = std::ranges::find_if(enemies, [ai](auto& one) { return one->enemy == ai; });
    if (found == enemies.end())
        return;
    (*found)->Clear();
    enemies.erase(found); // the bar includes it until all are dead
}

void CRoomControllerBoss::ClearActiveEnemies() { enemies.clear(); }

// --- Choice of the bosses ------------------------------------------------------------------------------------------

int CRoomControllerBoss::GetBossesHash(std::span<const EAiId> ids) { return RoomChoice::BossesHash(ids); }

static std::vector<EAiId> IdsOf(const CRoomControllerFight::CSpawnsCollection& collection, bool bossesOnly) {
    std::vector<EAiId> ids;
    for (auto& spawn : collection.spawns) {
        // An empty slot gives a null config and is skipped. An enemy without a config is left out
        // only when just bosses are wanted.
        const CConfigAi* enemy = spawn ? CResources::GetEnemyConfig(spawn->enemyId) : nullptr;
        if (spawn && (!bossesOnly || (enemy && enemy->isBoss)))
            ids.push_back(spawn->enemyId);
    }
    return ids;
}

static bool IsDefeated(const std::vector<EAiId>& ids) {
    const std::vector<int>& defeated = Run().DefeatedBosses();
    return Contains(defeated, CRoomControllerBoss::GetBossesHash(ids));
}

bool CRoomControllerBoss::HasNewBoss(int round, EArenaEvent event, std::span<const int32_t> defeated) const {
    return std::ranges::any_of(Spawns(), [&](const CSpawnsCollection& one) {
        return one.Matches(round, event) && RoomChoice::IsNew(IdsOf(one, true), defeated);
    });
}

std::vector<const CRoomControllerFight::CSpawnsCollection*>
CRoomControllerBoss::WithoutDefeated(std::vector<const CSpawnsCollection*> list) const {
    // While a room is set for debugging nothing is filtered, so defeated bosses can appear again.
    if (CConfigDebug::Switches().roomToDebug.empty())
        std::erase_if(list, [](auto* one) { return IsDefeated(IdsOf(*one, true)); });
    return list;
}

std::vector<const CRoomControllerFight::CSpawnsCollection*>
CRoomControllerBoss::GetAvalibleSpawnCollections(int round, EArenaEvent event) const {
    auto all = CRoomControllerFight::GetAvalibleSpawnCollections(round, event);
    auto fresh = WithoutDefeated(all);
    if (!fresh.empty())
        return fresh;
    // Reached when each matching set is defeated. With sets A and B both beaten, clearing the
    // record makes the second filter return both.
    Run().ClearDefeatedBosses();
    return WithoutDefeated(all);
}

const CRoomControllerFight::CSpawnsCollection*
CRoomControllerBoss::GetRandomSpawn(const std::vector<const CSpawnsCollection*>& list) {
    int count = static_cast<int>(list.size());
    // With three sets and a roll of 0.5 the start is Floor(1.5) = 1, so the order of the search is
    // 1, 2, 0.
    int start = Floor(CRandom::Next(ERandomType::Mission) * static_cast<float>(count));
    auto isNew = [&](int i) { return !IsDefeated(IdsOf(*list[static_cast<size_t>(i)], false)); };
    for (int i = start; i < count; i++)
        if (isNew(i))
            return list[static_cast<size_t>(i)];
    // The min covers a roll of exactly 1, where start equals count and would lie one past the end.
    for (int i = std::min(start, count) - 1; i >= 0; i--)
        if (isNew(i))
            return list[static_cast<size_t>(i)];
    return nullptr;
}

std::vector<EAiId> CRoomControllerBoss::GetCurrentBossIds() const {
    std::vector<EAiId> ids;
    for (auto& enemy : CurrentSpawnedEnemies())
        if (enemy && IsBoss(*enemy))
            ids.push_back(enemy->AiId());
    return ids;
}

// --- Start and end -------------------------------------------------------------------------------------------------

void CRoomControllerBoss::StartMusic(SceneObject& introduction) { CSoundEngine::PlaySound(musicSound, &introduction); }

void CRoomControllerBoss::EnemyManagerOnOnEnemyRemoved(CEnemyManager*, CAgentAi* ai) {
    if (enemies.empty())
        return; // the bosses are dead already: later deaths give no reward
    Vec3 position = ai->Position();
    CLevelController& level = LevelController();
    const bool isLast = level.IsLastRound();
    const bool isWayHome = isLast && level.ArenaEvent() != EArenaEvent::Training; // the training starts again
    // Must come before StrongestBoss and AreAllDead are asked, so that this enemy no longer
    // counts.
    RemoveEnemy(ai);
    if (IsBoss(*ai)) { // its helpers may live longer
        StartRoutine(PlayDeathLights(position));
        // Starts when the last boss falls, even if helpers are alive. The room itself completes
        // only after they are dead too.
        if (isWayHome && !StrongestBoss())
            CVictorySequence::StartIn(*this);
    }
    if (!AreAllDead())
        return;
    // Empties the list, so the check at the top turns away later removals.
    RefreshIfAllBossesAreDead();
    TrySpawnScrap(position);
    lastBossDeathTime = Time::SinceLevelLoad();
    CSoundEngine::PlaySound(isWayHome ? lastDeathSound : deathSound, &GetObject());
    // The last round completes at once, without a record of the defeat and without a wheel.
    if (isLast)
        return SetCompleted(true, false);
    Run().SetCurrentRoomCompletedForSave();
    Run().AddDefeatedBoss(GetBossesHash(GetCurrentBossIds()));
    if (showLuckyWheel && CanShowLuckyWheel())
        StartRoutine(PlaceLuckyWheel(RollWheelRewards())); // the room is completed after the wheel
    else
        SetCompleted(true, false);
}

void CRoomControllerBoss::RefreshIfAllBossesAreDead() {
    if (!AreAllDead())
        return;
    if (CProjectilesManager* shots = CurrentBattle::Projectiles())
        shots->DisableAll();
    if (Bar())
        Bar()->FadeOut();
    ClearActiveEnemies();
}

bool CRoomControllerBoss::CanShowLuckyWheel() const {
    const CLevelController& level = LevelController();
    // The wheel shows while fewer than 6 were seen in the highest reached chapter, or fewer than 2
    // in another. RollWheelRewards raises the count.
    return level.LuckyWheelsSeen < (level.ChapterId() == BattleHost().MaxReachedChapter() ? 6 : 2);
}

float CRoomControllerBoss::BossFallTimeLeft() const {
    // A boss that died at 100 leaves 0.9 seconds at 100.5 and 0 from 101.4 on. A negative death
    // time also gives 0.
    return lastBossDeathTime < 0 ? 0 : std::max(0.0f, lastBossDeathTime + fallDuration - Time::SinceLevelLoad());
}

// The position is taken by value, since the routine goes on after the caller has returned.
Routine CRoomControllerBoss::PlayDeathLights(Vec3 position) {
    for (size_t i = 0; i < deathLights.size(); i++) {
        if (!deathLights[i])
            continue;
        deathLights[i]->SetActive(false); // it may still be on from another boss
        deathLights[i]->GetTransform().SetPosition(position);
        deathLights[i]->SetActive(true);
        CSoundEngine::PlaySound(lightSound, deathLights[i].Get());
        // The last argument grows with the slot: 0.5, 0.9, 1.3. An empty slot is passed over
        // without a wait.
        CurrentBattle::Shake(0.3f, 1, 0.5f + 0.4f * static_cast<float>(i));
        co_await Seconds(0.45f);
    }
}

std::vector<SLuckyWheelReward> CRoomControllerBoss::RollWheelRewards() {
    LevelController().LuckyWheelsSeen++;
    const CAbilityGenerator& generator = Game().AbilityGenerator();
    std::vector<EAbilityId> abilities;
    if (!generator.IsRejected(EAbilityId::Health))
        abilities.push_back(EAbilityId::Health);
    // Health takes one of the three places unless it is rejected, so 2 or 3 abilities are rolled.
    const std::vector<EAbilityId> rolled =
        generator
            .GetAbilitiesPriorityBased(3 - static_cast<int>(abilities.size()), EAbilityDropSource::LuckyWheelBoss,
                                       LevelController().ChapterId(), ERandomType::Ability, false)
            .chosenAbilities;
    abilities.insert(abilities.end(), rolled.begin(), rolled.end());
    // Brings the list to exactly three entries, so BossRoomLuckyWheel needs at least three as
    // well.
    abilities.resize(3, EAbilityId::Health); // if fewer are left to learn
    std::vector<SLuckyWheelReward> rewards;
    for (size_t i = 0; i < abilities.size(); i++) {
        const auto& money = CConfigStaticBasicValues::BossRoomLuckyWheel[i];
        // Ability and money alternate, which makes six rewards in all.
        rewards.push_back({abilities[i], {}, {}, highlight});
        rewards.push_back({{}, money.softCurrency, money.hardCurrency, Color{0, 0, 0, 0}});
    }
    return rewards;
}

Routine CRoomControllerBoss::PlaceLuckyWheel(std::vector<SLuckyWheelReward> rewards) {
    // Lets the last boss finish falling before the wheel appears.
    co_await Seconds(BossFallTimeLeft());
    // A placed wheel is in the list of encounters, so its completion completes the room. If none
    // could be placed, the room must be completed here or the hero would be stuck.
    auto* wheel = dynamic_cast<CRoomEncounterLuckyWheel*>(PlaceEncounter(ERoomEncounterId::LuckyWheel));
    if (wheel)
        wheel->SetRewards(std::move(rewards));
    else
        SetCompleted(true, false);
}

void CRoomControllerBoss::ActiveteAlies() { ActivateAlies(aliesDelay); }

void CRoomControllerBoss::OnRoomExit() {
    CRoomControllerFight::OnRoomExit();
    if (Bar())
        Bar()->Disable();
    ClearActiveEnemies();
    if (secondPhase)
        Destroy(&secondPhase->GetObject());
    // Comes last and clears the completed state, so the room can be entered again.
    Reset();
}
