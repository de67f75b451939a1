#include "agents/actions/CAgentActionPlayAnimAtIndex.h"
#include "agents/actions/CAgentActionRootMotionAttackAi.h"
#include "ai/motors/CEnemyMotorStatic.h"
#include "data/CResources.h"
#include "data/ids/EAiId.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/records/CConfigAi.h"
#include "data/records/CConfigEnemyWeapon.h"
#include "platform/maths/Random.h"
#include "tests/ai/EnemyFixture.h"
#include <map>
#include <set>

// A hero who alternates between standing near the boss and as far away as possible.
class Attacks : public EnemyFixture {
public:
    // Attacks are identified by the animation that they start with; `+` marks one of a part such as a head or arm.
    void OnAction(CAgentAction& action) {
        if (!action.IsActive())
            return;
        // The prefix keeps equal animation names apart: the piranha bosses are listed with both
        // `Fire1` and `+Fire1`.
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

    // Gives each weapon its own damage, so that hits tell which weapon was used.
    void Mark(EAiId kind) {
        // The configs are changed in place, so the original damage is kept until ExpectAllHits
        // writes it back.
        for (const Ref<CConfigEnemyWeapon>& weapon : CResources::GetEnemyConfig(kind)->weapons) {
            marked[weapon.Get()] = weapon->damage;
            // The weapon is already in the map here, so the first one gets 1001 and the second one
            // 1002. Such whole numbers are exact in a float and can be looked up by equality.
            weapon->damage = 1000 + static_cast<float>(marked.size());
        }
        // The numbers start at 1001 again for the next enemy, so wounds left from the previous one
        // would pass as its hits.
        standIn->wounds.clear();
    }
    // Searches with the weapon's present damage, so it must be asked before that value is
    // restored.
    bool HasHit(const CConfigEnemyWeapon& weapon) const {
        return standIn->wounds.contains(weapon.damage) || unreliable.contains(weapon.id);
    }
    void ExpectAllHits(EAiId kind) {
        // The exchange empties `marked`, so that the next Mark numbers from 1001 again, while the
        // loop goes through the old entries.
        for (const auto& [weapon, damage] : std::exchange(marked, {})) {
            EXPECT_TRUE(HasHit(*weapon)) << EnumName(kind) << " " << EnumName(weapon->id);
            weapon->damage = damage;
        }
    }
    // Weapons that usually miss a standing hero, or whose damage is set elsewhere.
    const std::set<EEnemyWeapon> unreliable = {EEnemyWeapon::BossRazorbladeDash,
                                               EEnemyWeapon::BossHatterEyes,
                                               EEnemyWeapon::BossEvilianCircles,
                                               EEnemyWeapon::BossClownBalloons2,
                                               EEnemyWeapon::ZombieExplosionProPuddle,
                                               EEnemyWeapon::BossKrakenTentacleMelee,
                                               EEnemyWeapon::Melee};

    // Plays one whole fight and leaves its counts in `attacks` for the caller. The names are
    // entered first: Begin ignores animations that aren't in the map, and an attack that never
    // begins stays there with zeros.
    void Fight(EAiId kind, std::initializer_list<const char*> names) {
        attacks.clear();
        for (const char* name : names)
            attacks[name] = {};
        Mark(kind);
        // It may still point into the map that has just been cleared.
        current = nullptr;
        Random::Seed(7);
        Put({0, 0, 14});
        boss = Spawn(kind, {0, 0, 28});
        // Added before the AI is activated, so that the first attack is counted too.
        boss->AgentActionHandler.OnAgentAction.Add(Bind<&Attacks::OnAction>(this));
        boss->ActivateAi(0);
        // The health changes after each phase, because some attacks depend on it.
        constexpr int rate = 30, stay = 8 * rate, phase = 300 * rate;
        // At most 9 phases of 5 minutes, but the loop ends as soon as everything has been seen.
        for (int frame = 0; frame < 9 * phase && !HasSeenAll(); frame++) {
            const bool isShy = frame / stay % 2 != 0, isCornered = Distance(boss->Position(), standIn->Position()) < 8;
            // He changes between near and far every 8 s. While he should be far, he also escapes
            // once a second from a boss within 8 units.
            if (frame % stay == 0 || (isShy && isCornered && frame % rate == 0))
                StandElsewhere(!isShy);
            if (frame % (4 * stay) == 0)
                LeaveAlone();
            // Full health, 65 % and 30 % in turn, so each level can come three times.
            if (frame % phase == 0)
                boss->SetHealth(boss->MaxHp() * (1 - 0.35f * static_cast<float>(frame / phase % 3)), true, false);
            world.Step(1.0f / rate);
            // The counter is emptied even when no listed attack has begun, so that earlier hits
            // aren't credited to the first one.
            if (const int hurts = std::exchange(standIn->hurts, 0); current)
                current->hurts += hurts;
        }
        boss->InstaKill();
        Clear();
        ExpectAllHits(kind);
    }

    // A map keeps its elements in place, so `current` stays valid until the next clear.
    std::map<std::string, SAttack> attacks;

private:
    bool HasSeenAll() const {
        return std::ranges::all_of(attacks, [](auto& one) { return one.second.begun >= 2 && one.second.hurts > 0; }) &&
               std::ranges::all_of(marked, [this](auto& one) { return HasHit(*one.first); });
    }
    void Begin(const std::string& name) {
        // The sequence Fire1, Fire1, Fire2, Fire1 counts two beginnings of Fire1.
        auto attack = attacks.find(name);
        if (attack != attacks.end() && current != &attack->second) { // each shot of a volley plays the animation again
            current = &attack->second;
            current->begun++;
        }
    }
    // Some attacks summon enemies, but only while no others are alive.
    void LeaveAlone() {
        // Goes through a copy, because a kill may change the manager's list.
        for (auto& helper : std::vector(Manager().enemies))
            if (helper.Get() != boss)
                helper->InstaKill();
    }
    // He stands on the side with more room: for a boss at z = 28, near is 23 and far is 3; for one
    // at z = 12, they are 17 and 38.
    void StandElsewhere(bool isNear) {
        const Vec3 enemy = boss->Position();
        const float x = std::clamp(enemy.x + Random::Range(-4.0f, 4.0f), -9.0f, 9.0f);
        const bool isBehind = enemy.z > 20;
        Put({x, 0, isNear ? enemy.z + (isBehind ? -5.0f : 5.0f) : isBehind ? 3.0f : 38.0f});
    }

    CAgentEnemy* boss = nullptr;
    SAttack* current = nullptr;
    std::map<CConfigEnemyWeapon*, float> marked; // and their original damage
};

// The hero changes between both ends of the room and positions near the enemy.
TEST_F(Attacks, EachEnemyHitsWithAllItsWeapons) {
    constexpr int stay = 6;
    for (EAiId kind : CEnemiesDemo::Kinds()) {
        Mark(kind);
        Random::Seed(7);
        auto begin = [&] {
            CAgentEnemy* enemy = Spawn(kind, {0, 0, 28});
            enemy->ActivateAi(0);
            return enemy;
        };
        CAgentEnemy* enemy = begin();
        float distance[2]{}; // distance moved in each half of the time
        for (int second = 0; second < 16 * stay; second++) {
            if (second % stay == 0) {
                if (enemy->IsDead()) // killed by its own explosion
                    enemy = begin();
                const bool isNear = second / stay % 2 == 0;
                const Vec3 position = enemy->Position() + RotateY({0, 0, 4}, Random::Range(0.0f, 360.0f));
                // Odd periods alternate between the ends of the room: the first of them is at z =
                // 4, the next at z = 38.
                Put(isNear ? Vec3{std::clamp(position.x, -9.0f, 9.0f), 0, std::clamp(position.z, 3.0f, 38.0f)}
                           : Vec3{0, 0, second / stay % 4 == 1 ? 4.0f : 38.0f});
            }
            const Vec3 before = enemy->Position();
            world.Run(1);
            // Seconds 0 to 47 count for the first half and 48 to 95 for the second, so an enemy
            // that gets stuck midway is noticed.
            distance[second / (8 * stay)] += Distance(before, enemy->Position());
        }
        const bool isRooted = enemy->Get<CEnemyMotorStatic>() != nullptr;
        for (const float half : distance)
            EXPECT_TRUE(isRooted || half > 20) << EnumName(kind) << " " << half;
        // Close enough for an attack at death to reach him.
        Put(enemy->Position() - Vec3{0, 0, 2});
        enemy->SetHealth(0, true, false); // some attack when they die
        world.Run(1);
        Clear();
        ExpectAllHits(kind);
    }
}

// Each attack must be used repeatedly and hit at least once within 45 minutes.
TEST_F(Attacks, BossesUseAllTheirAttacksAndHit) {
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
    // A boss of the demo without an entry in the table fails here.
    for (EAiId boss : CEnemiesDemo::Bosses())
        EXPECT_TRUE(met.contains(boss)) << EnumName(boss) << ": add its attacks above";
}
