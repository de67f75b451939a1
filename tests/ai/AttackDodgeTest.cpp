/*
 * Plays enemy attacks at 30 steps a second and searches for a way to run that avoids them. A test
 * describes an attack, Hurts plays it once against one movement, and CanBeDodged repeats it with
 * other movements until one stays unhurt. Each repetition starts from the same places and the same
 * seed. Most tests also count the hits on a hero who stands still, because an attack that never
 * hits would pass as easily dodged.
 */
#include "agents/projectiles/CProjectileBase.h"
#include "ai/CAiStateBase.h"
#include "ai/motors/CEnemyMotorManual.h"
#include "ai/states/CEnemyStateRangedAttack.h"
#include "ai/states/CEnemyStateRangedAttackMultipleTimesWithPrepare.h"
#include "battle/Battle.h"
#include "battle/grid/IIHaveCollider.h"
#include "data/CResources.h"
#include "data/ids/EAiId.h"
#include "data/records/CConfigAi.h"
#include "engine/CUtils.h"
#include "platform/content/ContentReader.h"
#include "platform/maths/Random.h"
#include "tests/ai/EnemyFixture.h"
#include <map>

// Plays each authored attack against a hero who starts to run a quarter of a second after it begins.
class AttackDodge : public EnemyFixture {
protected:
    struct Attack {
        EAiId kind;
        EEnemyStateId slot;
        float distance;
        std::string only = {}; // for bosses with several attacks: fields that select one of them
        uint32_t seed = 7;
        float health = 1;     // share of the maximum; some enemies change their attacks with it
        bool isAlone = false; // nothing follows it
    };
    // Takes one slot for each kind, the first that matches, and several starting distances for it.
    // A kind with none of these slots adds nothing.
    static std::vector<Attack> Attacks() {
        std::vector<Attack> all;
        for (EAiId kind : CEnemiesDemo::Kinds()) {
            const auto& states = CResources::GetEnemyConfig(kind)->states;
            auto add = [&](EEnemyStateId slot, std::initializer_list<float> distances) {
                for (float distance : distances)
                    all.push_back({kind, slot, distance});
            };
            if (states.Has(EEnemyStateId::RangedAttack))
                add(EEnemyStateId::RangedAttack, {4, 8, 13});
            else if (states.Has(EEnemyStateId::RootMotionAttack) && states.Has(EEnemyStateId::SpecialAttack))
                add(EEnemyStateId::RootMotionAttack, {4, 7, 10}); // charges
            else if (states.Has(EEnemyStateId::RootMotionAttack))
                add(EEnemyStateId::RootMotionAttack, {1.6f, 2, 2.4f});
            else if (states.Has(EEnemyStateId::SpecialAttack))
                add(EEnemyStateId::SpecialAttack, {1.6f, 2.5f, 3.4f});
        }
        return all;
    }
    // How the hero moves: straight on, until he stops, back and forth, in time with the devil's jets of fire, around
    // the attacker, away from it, or away from projectiles.
    enum class Run { On, Stops, StopsLate, TurnsBack, ToAndFro, Left, Right, Flees, Dodges };
    struct Movement {
        Vec3 direction;
        Run run = Run::On;

        Vec3 Now(float seconds, Vec3 position, Vec3 enemy) const {
            constexpr float soon = 0.55f, late = 1.1f;
            // The direction to the enemy, flat and turned by a quarter, leads around him. It is
            // worked out anew each frame, so the hero keeps circling.
            Vec3 round =
                RotateY(Normalized(Vec3{enemy.x - position.x, 0, enemy.z - position.z}), run == Run::Left ? -90 : 90);
            switch (run) {
            case Run::On:
                return direction;
            case Run::Stops:
                return seconds < soon ? direction : Vec3{};
            case Run::StopsLate:
                return seconds < late ? direction : Vec3{};
            case Run::TurnsBack:
                return seconds < late ? direction : -direction;
            case Run::ToAndFro: { // away while the devil's wings open, back when they close
                constexpr float round = 2.8f, closes = 1, back = 1.8f;
                // The seconds count from the hero's first move, so his reaction of 8 / 30 = 0.27
                // is added to get the time since the attack began. At 1 second the beat is 1.27,
                // past 1.2, so he runs back; from 2 to 2.8 he stands.
                float beat = std::fmod(seconds + static_cast<float>(reaction) / 30, round);
                return beat < closes + 0.2f ? direction : beat < back + 0.2f ? -direction : Vec3{};
            }
            case Run::Left:
            case Run::Right:
                return round;
            case Run::Flees:
                return Flee(position, enemy);
            // Hurts asks the Dodger for this one and does not come here.
            case Run::Dodges:
                break;
            }
            return {};
        }

        // The direction in which an attacker that follows at half the hero's speed gets least near, with the most space
        // to run.
        static Vec3 Flee(Vec3 position, Vec3 enemy) {
            constexpr float reach = 7.5f;
            Vec3 best;
            float bestScore = 0;
            for (int sector = 0; sector < 16; sector++) {
                Vec3 step = RotateY({0, 0, 1}, 22.5f * static_cast<float>(sector)), then = position, after = enemy;
                float free = 0, gap = reach;
                // Walks up to nine steps of one unit, while the follower makes half a unit for
                // each. The walk ends at the edge of the field, and free counts the steps that
                // fitted.
                for (; free < 9; free++) {
                    then += step;
                    if (std::abs(then.x) > 10.5f || then.z < 1.5f || then.z > 40.5f)
                        break;
                    after += Normalized(then - after) * 0.5f;
                    gap = std::min(gap, CUtils::HorizontalDistance(then, after));
                }
                // A unit of distance weighs as much as four free steps: a gap of 3 with 9 steps
                // scores 21, a gap of 4 with 2 steps only 18. A direction blocked at once still
                // has the full gap of 7.5 and would score 30, so it must be left out.
                if (float score = gap * 4 + free; free > 0 && score > bestScore) {
                    bestScore = score;
                    best = step;
                }
            }
            return best;
        }
    };

    // Chooses the direction that keeps the largest distance to all projectiles, as predicted from their last two
    // positions.
    class Dodger {
    public:
        Vec3 Step(Vec3 position, const CAgentEnemy& enemy) {
            std::map<const CProjectileBase*, Vec3> now;
            // The enemy himself counts as a shot that stands still, so the hero keeps away from
            // his body too.
            std::vector<std::pair<Vec3, Vec3>> shots{{enemy.Position(), {}}}; // positions and velocities
            for (const auto& shot : CurrentBattle::Projectiles()->Projectiles()) {
                Vec3 at = shot->CurrentPosition();
                now[shot.Get()] = at;
                // A projectile seen for the first time has no velocity yet and is ignored for one
                // frame. The factor 30 turns the way of one step into units per second.
                if (auto before = seen.find(shot.Get()); before != seen.end())
                    shots.push_back({at, (at - before->second) * 30});
            }
            // The whole map is replaced, so a projectile that has gone leaves no old position
            // behind for a later one at the same address.
            seen = std::move(now);
            Vec3 best;
            // Standing still is the measure, and a step must beat it by more than 0.1, so he does
            // not move for next to nothing.
            float bestGap = Gap(position, {}, shots) + 0.1f;
            for (int sector = 0; sector < 16; sector++)
                if (Vec3 step = RotateY({0, 0, 8}, 22.5f * static_cast<float>(sector));
                    Gap(position, step, shots) > bestGap) {
                    best = step;
                    bestGap = Gap(position, step, shots);
                }
            // Steps are 8 long, the hero's speed, so this is already a velocity, unlike the
            // directions from Movement, which Hurts multiplies by 8.
            return best;
        }

    private:
        static float Gap(Vec3 position, Vec3 step, const std::vector<std::pair<Vec3, Vec3>>& shots) {
            // Distances beyond this count as equal, so far shots do not influence the choice.
            constexpr float enough = 2.2f;
            float gap = enough;
            // Looks ahead in eight ticks of 0.08, that is 0.64 seconds, and keeps the smallest
            // distance met on the way.
            for (int tick = 1; tick <= 8; tick++) {
                float seconds = 0.08f * static_cast<float>(tick);
                Vec3 then = position + step * seconds;
                // Leaving the field counts as being hit, so a way out of bounds is never chosen.
                if (std::abs(then.x) > 10.5f || then.z < 1.5f || then.z > 40.5f)
                    return 0;
                for (auto& [at, speed] : shots)
                    gap = std::min(gap, CUtils::HorizontalDistance(then, at + speed * seconds));
            }
            return gap;
        }
        std::map<const CProjectileBase*, Vec3> seen;
    };

    // Whether the attack hits the hero. Without a direction he stands still.
    bool Hurts(const Attack& attack, const Movement& movement, int frames = 85) {
        Put({0, 0, 12});
        Random::Seed(attack.seed); // the same attack for all paths
        CAgentEnemy* enemy = Spawn(attack.kind, {0, 0, 12 + attack.distance});
        // They must not start inside each other.
        float nearest = enemy->CollisionOwner()->Radius() + standIn->CollisionOwner()->Radius() + 0.2f;
        if (attack.distance < nearest)
            enemy->Teleport({0, 0, 12 + nearest}, enemy->GetTransform().Rotation());
        // One step towards the hero gives the motor that direction, and its own position as the
        // target then keeps it from going further.
        if (auto* motor = enemy->Get<CEnemyMotorManual>()) { // charges in its last direction of movement
            motor->SetMoveSpeed(3);
            motor->SetTargetPos(standIn->Position());
            world.Step(1 / 30.0f);
            motor->SetTargetPos(enemy->GetTransform().Position());
        }
        enemy->SetHealth(enemy->MaxHp() * attack.health, true, false);
        enemy->SetState(attack.slot);
        if (!attack.only.empty()) { // restart with only the selected attack
            CAiStateBase* state = enemy->CurrentState();
            EXPECT_TRUE(ContentReader().Fill(state->GetType(), state, *ParseJson(attack.only, nullptr, true)));
            enemy->SetState(attack.slot);
            enemy->SetState(attack.slot); // the first one may only have changed the phase
        }
        Dodger dodger;
        // The first hurt settles the result, so the rest of the attack is not played.
        for (int frame = 0; frame < frames && standIn->hurts == 0; frame++) {
            // Once the enemy has left the slot under test he is put out of action, so that a hit
            // by whatever follows is not blamed on this attack.
            if (CAiStateBase* state = enemy->CurrentState(); attack.isAlone && state && state->StateId() != attack.slot)
                enemy->SetState(EEnemyStateId::None);
            if (movement.run == Run::Dodges)
                standIn->velocity = dodger.Step(standIn->Position(), *enemy);
            else if (frame >= reaction)
                standIn->velocity =
                    movement.Now(static_cast<float>(frame - reaction) / 30, standIn->Position(), enemy->Position()) * 8;
            world.Step(1 / 30.0f);
        }
        // The count is read before the field is cleared for the next play.
        bool isHurt = standIn->hurts > 0;
        Clear();
        return isHurt;
    }

    // Stops at the first movement that stays unhurt. The order of the sectors therefore changes
    // only how long the search takes, at most 5 * 16 + 4 = 84 plays.
    bool CanBeDodged(const Attack& attack, int frames = 85) {
        for (Run run : {Run::On, Run::Stops, Run::StopsLate, Run::TurnsBack, Run::ToAndFro})
            for (int sector : {4, 12, 3, 13, 8, 6, 10, 2, 14, 5, 11, 7, 9, 1, 15, 0}) // first to the sides and away
                if (!Hurts(attack, {RotateY({0, 0, 1}, 22.5f * static_cast<float>(sector)), run}, frames))
                    return true;
        // These work out their own direction each frame, so they need none and are tried once
        // each.
        return std::ranges::any_of(std::array{Run::Left, Run::Right, Run::Flees, Run::Dodges}, [&](Run run) {
            return !Hurts(attack, {{}, run}, frames);
        });
    }

    static constexpr int reaction = 8; // frames
};

TEST_F(AttackDodge, EveryAttackCanBeDodged) {
    int hits = 0, attacks = 0;
    for (const Attack& attack : Attacks()) {
        attacks++;
        hits += Hurts(attack, {});
        EXPECT_TRUE(CanBeDodged(attack)) << EnumName(attack.kind) << " from " << attack.distance;
    }
    // Guards against attacks that can be dodged only because they miss: more than two thirds must
    // hit a hero who does not move.
    EXPECT_GT(hits, attacks * 2 / 3);
}

// Bosses with an authored list of attacks: each attack alone.
TEST_F(AttackDodge, EachListedBossAttackCanBeDodged) {
    struct Listed {
        EAiId boss;
        const char* list;
        std::vector<const char*> attacks;
        float health = 1;
    };
    const Listed all[] = {
        {EAiId::BossRobosaurus, "attacksPatern", {"Patern", "Ray", "Miniguns", "Spikes"}},
        {EAiId::BossRazorblade, "patternStates", {"Tornado", "Dash", "Chain"}},
        {EAiId::BossMech, "patternStates", {"Guns", "Missiles", "Orbs"}},
        {EAiId::BossHatter, "blackPatternStates", {"ChessPattern", "RubiksCube"}},
        {EAiId::BossHatter, "purplePatternStates", {"Tornado", "Tongue"}, 0.6f},
        {EAiId::BossHatter, "redPatternStates", {"Eyes", "Dice"}, 0.3f},
        {EAiId::BossEvilian, "attacksPatternLoop", {"Slime", "Pattern", "Circles"}},
        {EAiId::BossDevil, "patternStates", {"Fireball", "SwordSwing", "Firejet"}},
    };
    for (const Listed& one : all)
        for (std::string attack : one.attacks)
            for (float distance : {6.5f, 12.0f}) {
                // For the dash this gives {"patternStates": ["Dash"]}, which replaces the list in
                // the boss's state with that single attack.
                std::string only = "{\"" + std::string(one.list) + "\": [\"" + attack + "\"]}";
                EXPECT_TRUE(CanBeDodged({one.boss, EEnemyStateId::RangedAttack, distance, only, 7, one.health}, 150))
                    << EnumName(one.boss) << ", " << attack << " from " << distance;
            }
}

// Bosses choose attacks at random, so try several seeds.
TEST_F(AttackDodge, RandomBossAttacksCanBeDodged) {
    int hits = 0, attacks = 0;
    for (EAiId boss : CEnemiesDemo::Bosses()) {
        const auto& states = CResources::GetEnemyConfig(boss)->states;
        // A boss without a ranged attack is tested with his root motion attack instead.
        EEnemyStateId slot =
            states.Has(EEnemyStateId::RangedAttack) ? EEnemyStateId::RangedAttack : EEnemyStateId::RootMotionAttack;
        for (float distance : {6.5f, 10.0f, 17.0f})
            for (uint32_t time = 0; time < 3; time++) {
                // The loop counter is the seed, so a failure can be repeated with the same choice
                // of attacks.
                Attack attack{boss, slot, distance, {}, time};
                attacks++;
                hits += Hurts(attack, {}, 130);
                EXPECT_TRUE(CanBeDodged(attack, 130)) << EnumName(boss) << " from " << distance;
            }
    }
    EXPECT_GT(hits, attacks / 2);
}

// Volleys hardly punish a hero who stands still, so most bosses also aim at him.
TEST_F(AttackDodge, AimedBossAttacksHitOnlyWhoStandsStill) {
    int attacks = 0;
    for (EAiId boss : CEnemiesDemo::Bosses()) {
        const auto& states = CResources::GetEnemyConfig(boss)->states;
        const Record* state =
            states.Has(EEnemyStateId::SpecialAttack) ? states.At(EEnemyStateId::SpecialAttack).get() : nullptr;
        // A boss without the slot has a null state here. Casting null gives null again, so he is
        // skipped like one whose state is of another type.
        if (!dynamic_cast<const CEnemyStateRangedAttack*>(state) &&
            !dynamic_cast<const CEnemyStateRangedAttackMultipleTimesWithPrepare*>(state))
            continue;
        for (float distance : {8.0f, 17.0f}) {
            Attack attack{.kind = boss, .slot = EEnemyStateId::SpecialAttack, .distance = distance, .isAlone = true};
            attacks++;
            EXPECT_TRUE(Hurts(attack, {}, 130)) << EnumName(boss) << " from " << distance;
            EXPECT_TRUE(CanBeDodged(attack, 130)) << EnumName(boss) << " from " << distance;
        }
    }
    // Each boss that qualifies adds two plays, so at least eleven must do so. Without this the
    // test would also pass if the casts matched nobody.
    EXPECT_GT(attacks, 20);
}
