/*
 * Checks when traps hurt the hero, by calling the room or pool callbacks by hand and letting
 * simulated time pass between them. TrapsTest needs only a grid, a collision detector and a disc
 * that counts its touches in place of the hero; TrapAndHero opens a battle and measures lost
 * health instead. Many checks build on the time and damage of the steps before them, so changing
 * one duration or position shifts what the later lines of that test see.
 */
#include "battle/Battle.h"
#include "battle/CObjectLayer.h"
#include "battle/grid/CCollisionsDetector.h"
#include "battle/traps/CTrapExplosive.h"
#include "battle/traps/CTrapInvisibleBox.h"
#include "battle/traps/CTrapSpikes.h"
#include "battle/traps/CTrapStatic.h"
#include "data/ids/EAbilityId.h"
#include "platform/content/Content.h"
#include "platform/render/Renderer.h"
#include "tests/agents/HeroFixture.h"
#include "tests/battle/grid/TestCollider.h"

namespace {
class TrapsTest : public testing::Test {
protected:
    TrapsTest() {
        // The grid is initialised and made current before the hero's entry moves into it.
        grid.Init();
        CurrentBattle::SetGrid(&grid);
        hero.gridEntry.MoveTo(hero.position, 1);
    }
    // The body of the destructor runs before the members are destroyed, so the global pointer is
    // cleared while the grid in the world still exists.
    ~TrapsTest() override { CurrentBattle::SetGrid(nullptr); }

    // Compares the touch count before and after. The call itself advances the world, so its
    // seconds count towards the timeline of the test, also when nothing is expected to happen.
    bool IsHurtWithin(float seconds) {
        int before = hero.touched;
        world.Run(seconds);
        return hero.touched > before;
    }

    // The world is declared first because the grid and the detector are spawned in it while the
    // members are initialised; the body likewise comes before the hero that refers to it.
    TestWorld world;
    CRoomGrid& grid = world.Spawn<CRoomGrid>();
    CCollisionsDetector& detector = world.Spawn<CCollisionsDetector>();
    Object body;
    Disc hero{body, {0, 0, 20}, 0.5f, CObjectLayer::Player()};
};
} // namespace

TEST_F(TrapsTest, TrapsAreActiveWithTheirRoom) {
    auto& trap = world.Spawn<CTrapStatic>({{"collisionMask", LayerMask::All()}, {"collisionRadius", 1.0f}});
    trap.GetTransform().SetPosition({1, 0, 20});
    trap.OnRoomInited();
    trap.OnRoomActivate(false); // as at the start of each room
    EXPECT_FALSE(IsHurtWithin(0.2f));
    trap.OnRoomActivate(true);
    world.Run(2.3f);
    // In 2.3 s the five t fall at about 0, 0.5, 1, 1.5 and 2 s and the two d at about 0 and 2 s.
    // The next would be due at 2.5 s, which leaves room for the length of a frame.
    EXPECT_EQ(hero.heard, "tdtttdt"); // damage every two seconds, and a knockback every half second
    trap.OnRoomComplete();
    EXPECT_FALSE(IsHurtWithin(0.2f));
    hero.heard.clear();
    trap.OnRoomActivate(true);
    EXPECT_TRUE(IsHurtWithin(0.1f));
    Destroy(&trap.GetObject());
    // A step passes so that the destruction has taken effect before the colliders of the node are
    // counted.
    world.Step();
    EXPECT_TRUE(grid.GetNodeFromWorldPos({1, 0, 20}).colliders.size() <= 1) << "only the hero is left in the node";
    EXPECT_FALSE(IsHurtWithin(0.2f));
}

TEST_F(TrapsTest, SpikesDamageWithADelay) {
    // Ranges with equal ends fix the cycle. Counted from the activation, the spikes are up from
    // 0.5 to 1.5 s and down until 2.5 s. They still hurt between 1.6 and 1.7 s, are harmless from
    // 1.85 to 2.7 s, and hurt again before 2.9 s.
    auto& spikes = world.Spawn<CTrapSpikes>({{"collisionMask", LayerMask::All()},
                                             {"collisionRadius", 2.9f},
                                             {"upTime", RangedFloat{1, 1}},
                                             {"downTime", RangedFloat{1, 1}},
                                             {"delayFromStart", 0.5f}});
    spikes.GetTransform().SetPosition({1, 0, 21});
    spikes.OnRoomInited();
    spikes.OnRoomActivate(true);
    world.Run(1.6f); // up for a second after the delay; now they sink
    EXPECT_TRUE(IsHurtWithin(0.1f));
    world.Run(0.15f);
    EXPECT_FALSE(IsHurtWithin(0.85f)); // down for a second, and harmless for the first 0.25 s of rising
    EXPECT_TRUE(IsHurtWithin(0.2f));
    spikes.OnRoomComplete();
    // 2.5 s is longer than a whole cycle of 2 s, so spikes that went on moving would be noticed.
    EXPECT_FALSE(IsHurtWithin(2.5f));
}

TEST_F(TrapsTest, InvisibleBoxDamagesUntilItReturnsToItsPool) {
    auto& box = world.Spawn<CTrapInvisibleBox>({{"collisionMask", LayerMask::All()}, {"collisionRadius", 2.0f}});
    // This trap is driven by its pool and gets no room callbacks here: it is harmless after
    // OnPoolInit and starts to hurt with OnGetFromPool.
    box.OnPoolInit();
    EXPECT_FALSE(IsHurtWithin(0.1f));
    box.OnGetFromPool();
    // A square, not a circle.
    for (auto [x, isHurt] : {std::pair(6.0f, false), {0.9f, true}, {1.1f, false}, {-0.9f, true}}) {
        // The box is moved while it is in use, so the damage must follow its position. With a
        // collisionRadius of 2 its edge is expected between 0.9 and 1.1 from the hero, and -0.9
        // checks the opposite side.
        box.GetTransform().SetPosition({x, 0, 20});
        EXPECT_EQ(IsHurtWithin(0.1f), isHurt) << x;
    }
    box.OnReturnToPool();
    EXPECT_FALSE(IsHurtWithin(0.1f));
}

TEST_F(TrapsTest, MinesAppearByChance) {
    auto& mine = world.Spawn<CTrapExplosive>({{"spawnChance", 0.3f}});
    const std::pair<float, bool> cases[] = {{0.31f, false}, {0.3f, true}};
    for (auto [drawn, isThere] : cases) {
        // Leaving first makes the next activation a new visit with a draw of its own. The value is
        // scripted before that activation, since the draw happens there. A draw equal to the
        // chance of 0.3 still places the mine; 0.31 doesn't.
        mine.OnRoomActivate(false);
        Random::Script({&drawn, 1});
        mine.OnRoomActivate(true);
        EXPECT_EQ(mine.GetObject().IsActive(), isThere) << drawn;
    }
}

TEST_F(TrapsTest, SpikesDontJumpWhenTheRoomIsClearedWhileTheyRise) {
    for (float rising : {0.05f, 0.15f, 0.22f}) {
        CTrapSpikes& spikes = *Instantiate(Content::Load<CTrapSpikes>("traps/Spikes"));
        spikes.OnRoomInited();
        spikes.OnRoomActivate(true);
        world.Run(rising);
        spikes.OnRoomComplete();
        const Transform& blades = *spikes.GetTransform().Find("Blades");
        for (int i = 0; i < 60; i++) {
            // The height is read anew before each step, so the limit of 0.3 applies to a single
            // step and not to the whole way down.
            const float height = blades.Position().y;
            world.Step();
            EXPECT_NEAR(blades.Position().y, height, 0.3f) << rising;
        }
        EXPECT_LT(blades.Position().y, -1);
    }
}

TEST_F(TrapsTest, SpikesGlowBeforeAndWhileTheyDamage) {
    CTrapSpikes& spikes = *Instantiate(Content::Load<CTrapSpikes>("traps/Spikes"));
    spikes.GetTransform().SetPosition({1, 0, 20});
    spikes.OnRoomInited();
    spikes.OnRoomActivate(false);
    spikes.OnRoomActivate(true);
    Transform& edge = *spikes.GetTransform().Find("Edge");
    for (float frame : {1 / 30.0f, 1 / 60.0f}) {
        // A glow is timed in seconds and falls back to 0 as soon as the edge is hidden or too low.
        // Starting at 1 lets damage in the very first step pass the check for a warning of more
        // than 0.25 s.
        float glows = 1, rises = 0; // duration of the glow; the spikes are up when the room is entered
        for (float time = 0; time < 12; time += frame) {
            int before = hero.touched;
            world.Step(frame);
            bool isHurt = hero.touched > before;
            bool wasGlowing = glows > 0;
            glows = edge.Get<Renderer>()->IsEnabled() && edge.Position().y > -0.1f ? glows + frame : 0;
            // Counts the changes from dark to glowing. Without the final check for two of them,
            // spikes that never move again would pass unnoticed.
            rises += glows > 0 && !wasGlowing;
            EXPECT_TRUE(!isHurt || glows > 0.25f) << time;
            EXPECT_TRUE(isHurt || glows < 0.35f) << time; // no longer than the damage
        }
        EXPECT_GE(rises, 2);
    }
}

TEST_F(TrapsTest, PuddlesDryUpWhenTheRoomIsCompleted) {
    for (std::string name : {"Puddle", "PuddleMine"}) {
        SceneObject& object = *Instantiate(Content::Load<SceneObject>("traps/" + name));
        auto& puddle = *object.Get<IRoomListener>();
        // Runs the world before it reads the width, so successive calls add up: the puddle is
        // still visible 0.3 s after the room is completed and gone after 0.3 + 0.4 = 0.7 s.
        auto widthAfter = [&](float seconds) {
            world.Run(seconds);
            return object.GetTransform().Find("Puddle")->LocalScale().x;
        };
        puddle.OnRoomInited();
        puddle.OnRoomActivate(false);
        puddle.OnRoomActivate(true);
        world.Run(0.5f);
        puddle.OnRoomComplete();
        EXPECT_GT(widthAfter(0.3f), 0.1f) << name;
        EXPECT_EQ(widthAfter(0.4f), 0) << name;
        puddle.OnRoomActivate(false);
        puddle.OnRoomActivate(true);
        EXPECT_EQ(widthAfter(0.2f), 1) << name;
        puddle.OnRoomActivate(false);
        puddle.OnRoomActivate(true); // as when a saved run continues in a completed room
        puddle.OnRoomComplete();
        EXPECT_EQ(widthAfter(0.8f), 0) << name;
    }
}

// --- Damage to the hero --------------------------------------------------------------------------------------------

class TrapAndHero : public HeroFixture {
protected:
    // Lost health, converted to the trap's authored damage.
    float Lost() const {
        // Measured from full health, so the damage of several hits adds up. With a modifier of
        // 0.5, for example, 15 missing health count as 30.
        return (run->MaxHealth() - run->Health()) / battle->LevelController->GetPlayerIncommingDamageMod();
    }
};

TEST_F(TrapAndHero, MineExplodesOncePerVisit) {
    Open({{"damage", 0.01f}}); // his shots don't matter here
    Put({0, 0, 10});
    auto& mine = world.Spawn<CTrapExplosive>(
        {{"damage", 30.0f}, {"radius", 3.0f}, {"detonationStartDistance", 3.2f}, {"detonationDelay", 0.9f}});
    mine.GetTransform().SetPosition({0, 0, 16});
    CAgentEnemy& enemy = Enemy({0, 0, 17});
    mine.OnRoomInited();
    mine.OnRoomActivate(false);
    mine.OnRoomActivate(true);
    // The hero is 6 away, beyond the 3.2 that start the countdown, so even 1.2 s, longer than the
    // delay of 0.9 s, set nothing off.
    world.Run(1.2f);
    EXPECT_TRUE(mine.GetObject().IsActive());

    // Now he is 3 away and the countdown runs: nothing after 0.8 s, the explosion by 0.95 s. The
    // enemy, just 1 from the mine, has to keep more than its maximum health less 15, half of the
    // mine's damage.
    Put({0, 0, 13});
    world.Run(0.8f);
    EXPECT_EQ(Lost(), 0);
    world.Run(0.15f);
    EXPECT_NEAR(Lost(), 30, 0.5f);
    EXPECT_GT(enemy.Health(), enemy.MaxHp() - 15);
    EXPECT_FALSE(mine.GetObject().IsActive());

    mine.OnRoomActivate(true); // he can run away in time
    world.Run(0.2f);
    // Moving out of reach doesn't stop a countdown that has begun: the mine is gone afterwards,
    // but the loss stays at the 30 of the first explosion.
    Put({0, 0, 10});
    world.Run(1);
    EXPECT_NEAR(Lost(), 30, 0.5f);
    EXPECT_FALSE(mine.GetObject().IsActive());

    mine.OnRoomActivate(true); // leaving the room stops the countdown
    Put({0, 0, 13});
    world.Run(0.2f);
    mine.OnRoomActivate(false);
    world.Run(1);
    EXPECT_NEAR(Lost(), 30, 0.1f);
    // He steps back before the next activation, so that no countdown starts before the room counts
    // as completed.
    Put({0, 0, 10});

    mine.OnRoomActivate(true);
    battle->LevelController->CurrentRoom->SetCompleted(true, false);
    Put({0, 0, 13});
    world.Run(1);
    EXPECT_TRUE(mine.GetObject().IsActive());
}

TEST_F(TrapAndHero, ArmourAndAbilitiesReduceTrapDamage) {
    // Armour of 0.25 leaves three quarters: 20 becomes 15 and 30 becomes 22.5. Each ability takes
    // 40% of the full damage off the static trap, so two leave 4 of 20. The mine loses 60% once,
    // and a second ability changes nothing. Both reductions multiply: 20 * 0.75 * 0.6 = 9 and 30 *
    // 0.75 * 0.4 = 9.
    const struct {
        float armour;
        size_t abilities;
        float trapDamage, mineDamage;
    } cases[] = {{0, 0, 20, 30}, {0, 1, 12, 12}, {0, 2, 4, 12}, {0.25f, 0, 15, 22.5f}, {0.25f, 1, 9, 9}};
    for (auto [armour, abilities, trapDamage, mineDamage] : cases) {
        SCOPED_TRACE(testing::Message() << "armour " << armour << ", abilities " << abilities);
        Open({{"damage", 0.01f},
              {"abilities", std::vector(abilities, EAbilityId::Hunter)},
              {"bonuses", std::vector<CInitialItemBonus>{{EItemSpecialBonus::CollisionResistance, armour}}}});
        CAgentEnemy& enemy = Enemy({0, 0, 17.5f});
        Put({0, 0, 15});
        // The mask spares the enemy, and without force the hero isn't pushed away from the place
        // where the mine will lie. 0.2 s is short enough for a single hit.
        auto& trap = world.Spawn<CTrapStatic>(
            {{"collisionMask", CObjectLayerMask::Player()}, {"damage", 20.0f}, {"force", 0.0f}});
        trap.GetTransform().SetPosition({0, 0, 16});
        trap.OnRoomActivate(true);
        world.Run(0.2f);
        EXPECT_NEAR(Lost(), trapDamage, 0.5f);
        // The trap is stopped before the mine is placed; its damage remains part of the next sum
        // because the lost health is cumulative.
        trap.OnRoomComplete();

        auto& mine = world.Spawn<CTrapExplosive>({{"damage", 30.0f}, {"detonationDelay", 0.1f}});
        mine.GetTransform().SetPosition({0, 0, 16});
        mine.OnRoomActivate(true);
        world.Run(0.2f);
        EXPECT_NEAR(Lost(), trapDamage + mineDamage, 0.5f);
        EXPECT_GT(enemy.Health(), enemy.MaxHp() - 15);
    }
}
