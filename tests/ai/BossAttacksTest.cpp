/*
 * Fights each listed boss for a fixed five minutes of game time and checks that its attacks begin
 * at least twice and hurt the hero at least once. Fight gives the boss's weapons distinct damage
 * values, moves the hero between near and far places and lowers the boss's health in steps.
 * Meanwhile OnAction passes the names of started animations to Begin, which selects the entry that
 * receives the following hits. The weapons are checked and restored at the end of Fight, the
 * attacks by the test itself.
 */
#include "agents/actions/CAgentActionPlayAnimAtIndex.h"
#include "agents/actions/CAgentActionRootMotionAttackAi.h"
#include "data/CResources.h"
#include "data/ids/EAiId.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigAi.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "platform/maths/Random.h"
#include "tests/ai/FoesYard.h"
#include <map>
#include <set>

// Five minutes with each boss, for somebody who stands now before him, now as far away as he can.
class BossAttacks : public FoesYard {
public:
    // An attack is known by the animation that it begins with; a `+` is one of a head or an arm.
    void OnAction(CAgentAction& action) {
        // Reports of an action that isn't active are dropped, so that its end can't count as
        // another beginning.
        if (!action.IsActive())
            return;
        if (auto* part = action.As<CAgentActionPlayAnimAtIndex>())
            Begin("+" + part->AnimName);
        else if (auto* play = action.As<CAgentActionPlayAnim>())
            Begin(play->AnimName);
        else if (auto* attack = action.As<CAgentActionRootMotionAttackAi>())
            Begin(attack->AnimName);
    }

protected:
    struct SAttack {
        int begun = 0, hurts = 0;
    };

    // Knives to his side, eyes that burst at a wall, a puddle and an arm with strengths of their own.
    const std::set<EEnemyWeapon> strays = {EEnemyWeapon::BossRazorbladeDash, EEnemyWeapon::BossHatterEyes,
                                           EEnemyWeapon::BossClownBalloons2, EEnemyWeapon::BossKrakenTentacleMelee};

    void Fight(EAiId kind, std::initializer_list<const char*> names) {
        attacks.clear();
        // Entered with zeros, so that an attack that never begins is still there to fail the test.
        // Other animations aren't found by Begin and are ignored.
        for (const char* name : names)
            attacks[name] = {};
        std::map<CConfigEnemyWeapon*, float> arms;
        for (const Ref<CConfigEnemyWeapon>& weapon : CResources::GetEnemyConfig(kind)->weapons) {
            arms[weapon.Get()] = weapon->damage;
            weapon->damage = 1000 + static_cast<float>(arms.size()); // a wound tells which one it was
        }
        // Each boss has a weapon with damage 1001, so older wounds would be taken for hits of this
        // one.
        prey->wounds.clear();
        // Clearing `attacks` has invalidated the element that it pointed to.
        present = nullptr;
        // The same seed for each fight, whatever random numbers the one before has used.
        Random::Seed(7);
        Put({0, 0, 14});
        boss = Spawn(kind, {0, 0, 28});
        boss->AgentActionHandler.OnAgentAction.Add(Bind<&BossAttacks::OnAction>(this));
        boss->ActivateAi(0);
        constexpr int rate = 30, stay = 8 * rate, mood = 100 * rate; // some change with their health
        // 9000 frames at 30 per second. The fight has its full length even when everything has
        // been seen earlier.
        for (int frame = 0; frame < 3 * mood; frame++) {
            const bool isShy = frame / stay % 2 != 0, isCornered = Distance(boss->Position(), prey->Position()) < 8;
            // A new place every 240 frames, which is 8 s, and in a far period also each second in
            // which the boss is closer than 8 units.
            if (frame % stay == 0 || (isShy && isCornered && frame % rate == 0))
                StandElsewhere(!isShy);
            if (frame % (4 * stay) == 0)
                LeaveAlone();
            // Sets full health at frame 0, 65 % at frame 3000 and 30 % at frame 6000.
            if (frame % mood == 0)
                boss->SetHealth(boss->MaxHp() * (1 - 0.35f * static_cast<float>(frame / mood)), true, false);
            world.Step(1.0f / rate);
            // Hits go to the attack that began last, even if a shot of an earlier one causes them.
            // Those before the first listed attack are dropped.
            if (const int hurts = std::exchange(prey->hurts, 0); present)
                present->hurts += hurts;
        }
        boss->InstaKill();
        Clear();
        // `wounds` is searched for the changed damage, so the original must not be written back
        // before the check.
        for (const auto& [weapon, damage] : arms) {
            EXPECT_TRUE(prey->wounds.contains(weapon->damage) || strays.contains(weapon->id))
                << EnumName(kind) << " " << EnumName(weapon->id);
            weapon->damage = damage;
        }
    }

    std::map<std::string, SAttack> attacks;

private:
    void Begin(const std::string& name) {
        // Each start of the animation counts, also when the same attack is repeated directly.
        if (auto attack = attacks.find(name); attack != attacks.end()) {
            present = &attack->second;
            present->begun++;
        }
    }
    // Some call others only when they are alone.
    void LeaveAlone() {
        // A copy, as the manager's list may change when a helper dies.
        for (auto& helper : std::vector(Manager().enemies))
            if (helper.Get() != boss)
                helper->InstaKill();
    }
    void StandElsewhere(bool isNear) {
        const Vec3 foe = boss->Position();
        // Up to 4 units to the side of the boss, but within 9 units of the middle of the room.
        const float x = std::clamp(foe.x + Random::Range(-4.0f, 4.0f), -9.0f, 9.0f);
        const bool isBehind = foe.z > 20;
        Put({x, 0, isNear ? foe.z + (isBehind ? -5.0f : 5.0f) : isBehind ? 3.0f : 38.0f});
    }

    CAgentEnemy* boss = nullptr;
    SAttack* present = nullptr;
};

// None does nothing, and none is the last one.
TEST_F(BossAttacks, HurtWhoStandsInTheirWayAndTakeTurns) {
    using enum EAiId;
    const struct {
        EAiId boss;
        std::initializer_list<const char*> attacks;
    } all[] = {
        {BossPlant, {"Fire1", "Fire2"}},
        {BossSniper, {"Fire1", "Fire2"}},
        {BossRat, {"Fire1", "Fire2"}},
        {BossZombieSlobber, {"Attack1", "JumpStart", "Attack3"}},
        {BossRocketer, {"Fire1", "Fire2", "Charge"}},
        {BossDuna, {"Fire1", "Fire2", "DigDown"}},
        {BossLaser, {"Fire1", "Fire2"}},
        {BossPlague, {"Attack", "AttackRanged"}},
        {BossYeti, {"Attack1", "Attack2", "Attack3", "JumpStart"}},
        {BossElectro, {"Fire1", "Fire2"}},
        {BossPiranha, {"Fire1", "+Fire1"}},
        {BossPlantPro, {"Fire1", "Fire2", "Fire3"}},
        {BossBettle, {"Fire1", "Fire2", "Fire3"}},
        {BossRobosaurus, {"AttackPaternStart", "FireRay", "FireThorns", "MinigunStart"}},
        {BossSniperPro, {"Fire1", "Fire2"}},
        {BossCutterWhiplash, {"Attack2", "Attack3"}},
        {BossRatPro, {"Fire1", "Fire2"}},
        {BossKraken, {"Kraken_Attack_Start", "+SlapStart", "+TentacleRanged_GoUp"}},
        {BossLaserPro, {"Fire1", "Fire2"}},
        {BossClown, {"Fire1", "Fire2", "Fire3"}},
        {BossPiranhaPro, {"Fire1", "+Fire1"}},
        {BossEvilian, {"Fire1", "Fire2", "Fire3"}},
        {BossGravedigger, {"Fire2", "Fire3", "Dash"}},
        {BossElectroPro, {"Fire1", "Fire2"}},
        {BossRazorblade, {"TornadoAttack", "DashStart", "ChainStart"}},
        {BossMech, {"GunStart", "MissileStart", "OrbAttack"}},
        {BossHatter,
         {"ChessPatternStart", "RubiksCubeStart", "TornadoAttack", "TongueStart", "EyeAttack", "DiceStart"}},
        {BossDevil, {"FireballAttack", "SwordAttackDisappear", "FirejetAttack"}},
        {BossContaminator, {"Attack", "Throw"}},
    };
    std::set<EAiId> met;
    for (const auto& [boss, names] : all) {
        Fight(boss, names);
        met.insert(boss);
        for (const auto& [name, attack] : attacks) {
            EXPECT_GE(attack.begun, 2) << EnumName(boss) << " " << name;
            EXPECT_GE(attack.hurts, 1) << EnumName(boss) << " " << name;
        }
    }
    // Makes sure that the table above covers the bosses of the yard.
    for (EAiId boss : CFoesYard::Bosses())
        EXPECT_TRUE(met.contains(boss)) << EnumName(boss);
}
