// Loads the hero's test battle and simulates a thumb on the screen.
#pragma once
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerMotor.h"
#include "agents/player/CPlayerWeaponChargeController.h"
#include "agents/player/CPlayerWeaponController.h"
#include "agents/projectiles/CProjectilesManager.h"
#include "agents/projectiles/IProjectile.h"
#include "ai/CAgentEnemy.h"
#include "battle/CLevelController.h"
#include "data/ids/EAiId.h"
#include "platform/device/Screen.h"
#include "platform/device/SimulatedInput.h"
#include "platform/maths/Random.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "run/CPlayerInfo.h"
#include "tests/TestWorld.h"
#include "tests/content/hero/CHeroTestBattle.h"
#include "tests/content/hero/CTestRoom.h"

// A projectile that exists only for its hit.
struct STestShot final : IProjectile {
    float DamageMod() const override { return 1; }
    float Damage() const override { return 20; }
    Vec3 Force() const override { return {}; }
    // Without an owner, no attacker's bonuses or limits apply to the hit.
    CAgent* Owner() const override { return nullptr; }
    Vec3 Direction() const override { return direction; }
    Vec3 direction;
};

class HeroFixture : public testing::Test {
protected:
    static constexpr float frame = 1 / 60.0f;

    // Tests that need another room override this; the scene must contain a CHeroTestBattle.
    virtual const char* Scene() const { return "hero"; }

    // By default there are no enemies, and the hero never dodges.
    void Open(TestWorld::Fields fields = {}) {
        // The battle is configured between loading and opening. The caller's fields are set after
        // the defaults, so they win, for example when a test wants enemies from the start.
        Scenes::Load(Scene());
        world.Step();
        battle = Find::First<CHeroTestBattle>();
        world.Set(*battle, {{"enemies", std::vector<CHeroTestBattle::SEnemyPosition>()}, {"revivesHero", false}});
        world.Set(*battle, fields);
        world.WaitFor([this] { return battle->IsOpen(); });
        hero = &battle->Hero();
        run = battle->PlayerInfo.get();
        run->DodgeChance = 0;
        world.Run(0.6f); // after his entrance
    }

    // Touches the screen and pushes the stick in this direction; a length of 1 is its edge.
    void Thumb(Vec2 offset) {
        Vec2 size{static_cast<float>(Screen::Current().width), static_cast<float>(Screen::Current().height)};
        Vec2 center{size.x / 2, size.y * 0.2f};
        // The finger first goes down in the centre for one frame, so that the stick has an origin
        // before it is pushed. Later calls just move it, and the new direction counts from the
        // next step. At 100 pixels per unit, {0.1, 0} is a push of 10 pixels.
        if (!isDown) {
            SimulatedInput::Down(0, center);
            world.Step(frame);
        }
        isDown = true;
        SimulatedInput::Move(0, center + offset * 100);
    }
    // Doesn't step the world, so he reacts in the next frame that the test runs.
    void Lift() {
        SimulatedInput::Up(0);
        isDown = false;
    }
    CAgentEnemy& Enemy(Vec3 position) {
        CAgentEnemy& enemy = battle->Spawn(EAiId::ZombieNormal, position);
        enemy.SetHealth(enemy.MaxHp(), false, false);
        world.Step();
        return enemy;
    }
    size_t Shots() const { return battle->ProjectilesManager->Projectiles().size(); }
    void Put(Vec3 position) {
        hero->Teleport(position, Quat());
        world.Step(frame);
    }
    Vec3 Position() const { return hero->GetTransform().Position(); }

    // Declared first and so destroyed last, after the references into its scene.
    TestWorld world;
    Ref<CHeroTestBattle> battle;
    Ref<CPlayer> hero;
    // Belongs to the battle and is replaced by each Open(), so don't keep a copy across two of
    // them.
    CPlayerInfo* run = nullptr;
    bool isDown = false;
};
