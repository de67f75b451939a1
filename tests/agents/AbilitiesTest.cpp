/*
 * Plays a scripted fight without an extra ability and records a row of figures per frame, then
 * repeats it with one ability after another and looks for a figure that the record doesn't have
 * near the same frame. Begin sets the fight up, Live triggers the events that are due and steps
 * the world, and Now reads the figures. Reading comes before stepping in both the recorded and the
 * compared fights, because the record is indexed by time. The comparison is done once without and
 * once with a companion, each against its own record.
 */
#include "agents/summons/CExorcismDemon.h"
#include "ai/CAgentAlies.h"
#include "ai/CEnemyCollider.h"
#include "ai/CEnemyManager.h"
#include "app/CBaseGame.h"
#include "battle/rooms/CRoomPoint.h"
#include "battle/traps/CTrapBase.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigAbility.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "platform/content/Content.h"
#include "pools/CPoolHolder.h"
#include "tests/agents/HeroFixture.h"

// A fight with shots, contact, traps, deaths, healing and a completed room. It is the same each time, so that all
// differences are caused by the tested ability.
class AbilitiesTest : public HeroFixture {
protected:
    using Facts = std::vector<float>;
    int frames = 840;

    // Several copies make a weak ability easier to notice. One that may drop 8 times is taken 5
    // times, one that may drop once is taken once.
    static int Copies(EAbilityId ability) { return std::min(CResources::GetAbilityConfig(ability)->maxDropsCount, 5); }

    // Abilities of companions are tested with one. Companions move by themselves, so the timing of their shots varies.
    static bool NeedsCompanion(EAbilityId ability) {
        return ability == EAbilityId::BikerLeader || CResources::GetAbilityConfig(ability)->isMinionAbility;
    }

    // Needs hasCompanion to be set before, since it decides the loadout here and the length of the
    // rows in Now.
    void Begin(EAbilityId ability) {
        std::vector<EAbilityId> loadout(10, EAbilityId::MoreFirstAidKits); // a kit in each completed room
        loadout.push_back(EAbilityId::SideBullets);                        // so that one bullet hits only a wall
        if (ability != EAbilityId::None)
            loadout.push_back(ability);
        CBaseGame::Instance()->Pool().Reset(); // removes flying projectiles
        Open({{"abilities", loadout},
              {"companions", std::vector(hasCompanion, EAiId::MinionBloody)},
              {"weapon", EItemId::Weapon_Stg44},
              {"superItem", EItemId::SuperItem_Grenade},
              {"health", 1000.0f},
              {"damage", 20.0f}});
        while (Time::Frame() % 60 != 0) // some updates depend on the frame number
            world.Step(frame);
        if (hasCompanion)
            battle->EnemyManager->alies[0]->Teleport({3, 0, 9}, Quat());
        Put({0, 0, 10});
        run->SetHealth(450);
        run->AddAdditionalAttackSpeedBoost(-0.1f); // more shots in a short fight
        run->SetCurrentRound(5);
        run->SetSuperItemCooldown(0);
        trap = Instantiate(Content::Load<SceneObject>("traps/Spikes"))->Get<CTrapBase>();
        enemies.clear();
        for (Vec3 position : {Vec3{0, 0, 17}, {0, 0, 19}, {5.6f, 0, 18}, {2, 0, 23}, {8, 0, 10}, {0, 0, 2}}) {
            enemies.push_back(&battle->Spawn(EAiId::ZombieNormal, position));
            // Nobody in this list may die, because Now reads each of them in every frame. Deaths
            // are left to victim.
            enemies.back()->DoSpawn(position, LookRotation({0, 0, -1}), 1e6f); // never dies
        }
        gun = &battle->Spawn(EAiId::CutterPistol, {-4, 0, 20});
        // With spread, the gunman's bullets could hit in one fight and miss in the next.
        CResources::GetEnemyWeaponConfig(EEnemyWeapon::CutterPistolGun)->fireSpread = 0;
        // Tops up what the loadout already gave. AddAbility has to raise the count, or this loop
        // wouldn't end.
        while (ability != EAbilityId::None && run->GetActiveAbilitiesCount(ability) < Copies(ability))
            hero->AddAbility(ability);
        time = 0;
    }

    // One frame of the script. Time is raised in the first check, so the events below see 1 in the
    // first frame and never 0, which would otherwise match the attack at multiples of 90.
    void Live() {
        if (time++ == 0)
            battle->LevelController->OnRoomChanged.Invoke(&battle->Room());
        // Leaves at most five rounds, so that the magazine runs empty early in the fight.
        while (time == 2 && run->GetAmmo(run->CurrentWeapon()) > 5)
            run->DecreaseAmmo(run->CurrentWeapon());
        if (time == 20)
            run->AddXp(30);
        // The trap's hit is triggered directly, so the hero needn't walk onto it.
        if (time == 40)
            hero->OnCollisionDamageTick(trap->Collider());
        if (time == 60)
            hero->Heal(50);
        if (time % 90 == 0)
            gun->SetState(EEnemyStateId::RangedAttack);
        if (time % 90 == 60) { // waits at its first position
            gun->SetState(EEnemyStateId::None);
            gun->Teleport({-4, 0, 20}, Quat());
        }
        // One zombie appears at frame 10 and dies at 25, the next appears at 40 and dies at 55.
        // The last pair is 580 and 595, before the room is completed.
        if (time % 30 == 10 && time < 600)
            victim = &battle->Spawn(EAiId::ZombieNormal, {2, 0, 18});
        if (time % 30 == 25 && victim)
            victim->SetHealth(0, true, false);
        // Far more than he can lack, for abilities that react to healing at full health.
        if (time == 610)
            hero->Heal(5000);
        if (time == 620)
            battle->Room().SetCompleted(true, false);
        if (time == 640) {
            // Lowered after the big heal, so that the kit has something to restore.
            run->SetHealth(100);
            Put(battle->Room().Exit()->Position() - Vec3{0, 0, 5}); // where the kit lies
        }
        // Frame 200 starts from the seed 4200 or close to it in every fight, even if an ability
        // drew extra numbers in frame 199.
        Random::Seed(static_cast<uint32_t>(4000 + time)); // independent of the random values that effects used
        world.Step(frame);
    }

    // The order and number of the figures must be the same in both fights, because IsPlain
    // compares them by index.
    Facts Now() const {
        Facts facts{run->Health(),
                    run->MaxHealth(),
                    run->Damage,
                    run->FireRate,
                    run->MoveSpeed,
                    run->CriticalChance,
                    run->GetReloadDuration(run->CurrentWeapon()),
                    run->SuperItemCooldown(),
                    hero->DodgeChance(),
                    battle->LevelController->GetMedicalKitSpawnChance()};
        for (int count : {run->GetMaxAmmo(run->CurrentWeapon()), run->XpOnCurrentLevel(), run->ExtraLives(),
                          int(hero->IsImmortal()), int(Find::All<CExorcismDemon>().size())})
            facts.push_back(static_cast<float>(count));
        if (hasCompanion) {
            const CMinionInfo& companion = *run->GetMinionInfo(EAiId::MinionBloody);
            bool stopsShots = battle->EnemyManager->alies[0]->GetEnemyCollider()->Enabled();
            facts.insert(facts.end(), {companion.Damage, companion.FireRate, companion.CritChance, float(stopsShots)});
        }
        for (const Ref<CAgentEnemy>& enemy : enemies) {
            facts.push_back(enemy->Health());
            facts.push_back(enemy->FreezeValue);
            // In steps of a fifth, so that tiny shifts don't count: 17.04 and 16.96 both become
            // 85, but 17.16 becomes 86.
            facts.push_back(std::round(enemy->Position().z * 5));
        }
        return facts;
    }

    // Whether each value also occurred in the plain fight, a few frames earlier or later.
    bool IsPlain(const Facts& facts) const {
        // At time 100 without a companion, frames 90 to 109 of the record are searched. Each
        // figure may find its match in a different frame, so a mere delay of one of them isn't
        // taken for an effect.
        int few = hasCompanion ? 60 : 10;
        for (size_t i = 0; i < facts.size(); i++) {
            bool isKnown = false;
            for (int at = std::max(time - few, 0); at < std::min(time + few, frames) && !isKnown; at++)
                isKnown = std::abs(plain[size_t(at)][i] - facts[i]) < 0.0001f;
            if (!isKnown)
                return false;
        }
        return true;
    }
    // Plays on until a row isn't plain and returns its time. The result is frames if the whole
    // fight was plain, which is how the test tells an ability without effect.
    int FirstDifference() {
        while (time < frames && IsPlain(Now()))
            Live();
        return time;
    }

    bool hasCompanion = false;
    // Entry n is the state before step n, so the first one shows the fight as Begin left it.
    std::vector<Facts> plain;
    CTrapBase* trap = nullptr;
    std::vector<Ref<CAgentEnemy>> enemies;
    Ref<CAgentEnemy> gun, victim;
    int time = 0;
};

TEST_F(AbilitiesTest, EachChangesTheFight) {
    // These only describe what the weapon or companion does anyway.
    const std::set known{EAbilityId::GoldDigger, EAbilityId::SniperOneShootOneKill, EAbilityId::MechMissileAttack,
                         EAbilityId::BloodyBouncingWallAmmo};
    for (bool companion : {false, true}) {
        hasCompanion = companion;
        // The shorter fight with a companion ends before the events from frame 610 on, so minion
        // abilities can't rely on the big heal, the completed room or the kit.
        frames = companion ? 420 : 840;
        plain.clear();
        Begin(EAbilityId::None);
        for (int i = 0; i < frames; i++) {
            plain.push_back(Now());
            Live();
        }
        // A second fight without an ability has to match the record. Otherwise chance alone could
        // make the abilities below pass.
        Begin(EAbilityId::None);
        EXPECT_EQ(FirstDifference(), frames) << "the fight must be repeatable";
        for (EAbilityId ability : CResources::GetAllAbilities()) {
            if (known.contains(ability) || NeedsCompanion(ability) != companion)
                continue;
            Begin(ability);
            EXPECT_LT(FirstDifference(), frames)
                << EnumName(ability) << " does nothing in this fight. If it needs another event, add it to Live()";
        }
    }
}
