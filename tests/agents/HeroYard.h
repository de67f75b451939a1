// The hero in his yard, with a thumb on the screen.
#pragma once
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerMotor.h"
#include "agents/player/CPlayerWeaponChargeController.h"
#include "agents/player/CPlayerWeaponController.h"
#include "agents/projectiles/CProjectilesManager.h"
#include "ai/CAgentEnemy.h"
#include "battle/CLevelController.h"
#include "data/ids/EAiId.h"
#include "platform/device/Fingers.h"
#include "platform/device/Screen.h"
#include "platform/maths/Random.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "run/CPlayerInfo.h"
#include "tests/TestWorld.h"
#include "tests/content/hero/CHeroYard.h"
#include "tests/content/hero/CYardRoom.h"

// Opens a scene with the hero in it and gives tests a finger to steer him, a way to call foes to a
// place and a count of the shots in flight. Open must run before the other helpers, since it fills
// the yard and the hero that they dereference. Thumb and Lift share isDown, so a finger goes down
// once and then only moves until it is lifted.
class HeroYard : public testing::Test {
protected:
    static constexpr float frame = 1 / 60.0f;

    virtual const char* Scene() const { return "hero"; }

    // Nobody else is there, and he never dodges, unless told otherwise.
    void Open(TestWorld::Fields fields = {}) {
        Scenes::Load(Scene());
        world.Step();
        yard = Find::First<CHeroYard>();
        // Defaults go in first and the caller's fields after them, so a field given in both ends
        // with the caller's value.
        world.Set(*yard, {{"foes", std::vector<CHeroYard::SFoe>()}, {"risesAgain", false}});
        world.Set(*yard, fields);
        world.WaitFor([this] { return yard->IsOpen(); });
        hero = &yard->Hero();
        run = yard->PlayerInfo.get();
        // Set after the caller's fields, so a test that wants dodging must change the run again
        // once Open has returned.
        run->DodgeChance = 0;
        world.Run(0.6f); // he has just come
    }

    // The thumb lies on the screen and points that way; a length of 1 is the stick's rim.
    void Thumb(Vec2 way) {
        Vec2 size{static_cast<float>(Screen::Now().width), static_cast<float>(Screen::Now().height)};
        // On a screen of 1000 by 2000 the centre is (500, 400), and a way of {1, 0} moves the
        // finger to (600, 400).
        Vec2 center{size.x / 2, size.y * 0.2f};
        if (!isDown) {
            Fingers::Down(0, center);
            world.Step(frame);
        }
        isDown = true;
        Fingers::Move(0, center + way * 100);
    }
    void Lift() {
        Fingers::Up(0);
        isDown = false;
    }
    CAgentEnemy& Foe(Vec3 place) {
        CAgentEnemy& foe = yard->Call(EAiId::ZombieNormal, place);
        foe.SetHealth(foe.MaxHp(), false, false);
        world.Step();
        return foe;
    }
    size_t Shots() const { return yard->ProjectilesManager->Projectiles().size(); }
    void Put(Vec3 place) {
        hero->Teleport(place, Quat());
        world.Step(frame);
    }
    Vec3 Place() const { return hero->GetTransform().Position(); }

    TestWorld world;
    Ref<CHeroYard> yard;
    Ref<CPlayer> hero;
    CPlayerInfo* run = nullptr;
    bool isDown = false;
};
