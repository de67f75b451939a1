/*
 * Plays the HUD of a real battle scene: menus, level-ups, health bars, payments, timers,
 * highlights and weapon displays. The fixture installs a test host for gold and ads before it
 * opens the scene, and tests then advance simulated time, touch the screen or press keys and look
 * at what is shown. Many of them act in the middle of an animation, because menus, focus changes
 * and rewards can overlap there. Their waiting times are therefore part of the test and fit the
 * durations of the animations.
 */
#include "app/CBaseGame.h"
#include "app/CTimeHandler.h"
#include "app/widgets/CUiSwitchableButton.h"
#include "battle/Battle.h"
#include "battle/input/CVirtualJoystick.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EItemId.h"
#include "hud/CUiBossHealthbar.h"
#include "hud/CUiHealthBar.h"
#include "hud/CUiHealthBarController.h"
#include "hud/CUiHighlightEffectBase.h"
#include "hud/CUiHighlightEffectController.h"
#include "hud/CUiHud.h"
#include "hud/CUiPlayedBeforeGraphics.h"
#include "hud/CUiRoomCompletedGraphics.h"
#include "hud/CUiRoomCompletedGraphicsExtra.h"
#include "hud/CUiSuperItem.h"
#include "hud/CUiTimeLimitedGraphics.h"
#include "hud/CUiTrophiesGraphics.h"
#include "hud/CUiWeaponsFillBar.h"
#include "hud/CUiWeaponsReload.h"
#include "hud/CUiWeaponsShell.h"
#include "hud/CUiXpGainGraphics.h"
#include "hud/effects/CUiBloodFx.h"
#include "hud/effects/UiRoomChangeBlend.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "hud/menus/CUiIngameAbilityIcon.h"
#include "hud/menus/CUiIngameAbilityRow.h"
#include "hud/menus/CUiMenuIngameGift.h"
#include "hud/menus/CUiMenuLevelUp.h"
#include "platform/scene/App.h"
#include "platform/scene/Find.h"
#include "platform/scene/Time.h"
#include "platform/sound/PlayingSounds.h"
#include "platform/sound/Sound.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/Mask.h"
#include "platform/ui/PointerEvent.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "run/CSaveGameHandler.h"
#include "services/UiSounds.h"
#include "tests/agents/HeroFixture.h"
#include "tests/content/start/CLocalBattleHost.h"

// A host with a given amount of gold, whose ads end when the test says so.
class CTestHost final : public CLocalBattleHost {
public:
    int Gold() const override { return gold; }
    void AddGold(int amount, ECurrencyModificationSource) override { gold += amount; }
    // Keeps the success callback instead of calling it, so an ad runs until the test calls
    // watched(). The failure callback is dropped: an ad of this host can't fail.
    void TryPlayRewarded(EAdSources, std::function<void()> done, std::function<void()>) override {
        asked++;
        watched = std::move(done);
    }
    int gold = 100;
    int asked = 0;
    std::function<void()> watched;
};

class Hud : public HeroFixture {
protected:
    const char* Scene() const override { return "hud"; }
    void SetUp() override {
        auto made = std::make_unique<CTestHost>();
        // The pointer is taken before the ownership moves to the battle host. It stays usable
        // until TearDown replaces the host.
        host = made.get();
        SetBattleHost(std::move(made));
        Open();
    }
    void TearDown() override { SetBattleHost(nullptr); }

    // Dereferences the result without a check, so the scene must contain a T. With several of
    // them, this is the first one found.
    template <class T> T& Part() { return *battle->InChildren<T>(true); }
    CMenuManagerIngame& Menus() { return *battle->MenuManager(); }
    bool IsOpen(EMenuIngame id) { return Menus().IsMenuActive(id); }
    CLevelController& Level() { return *battle->LevelController; }
    bool IsStopped() { return CBaseGame::Instance()->TimeHandler().IsBlocked(); }

    // Checks every single frame.
    void RunWithLockedDoor(float seconds) {
        // A single frame with an open door would let the hero leave the room before the reward. A
        // failed assertion leaves just this helper, and the test itself goes on.
        for (int i = 0; i < static_cast<int>(seconds / frame); i++) {
            world.Step(frame);
            ASSERT_TRUE(Level().IsExitBlocked()) << "after " << static_cast<float>(i) * frame;
        }
    }
    std::vector<CUiIngameAbilityRow*> Rows(CMenuBase& menu) { return menu.AllInChildren<CUiIngameAbilityRow>(); }
    // The icon in the window of a row.
    static EAbilityId ShownAbility(CUiIngameAbilityRow& row) {
        const Vec2 window = MiddleOf(row.InChildren<Mask>(true)->GetTransform());
        auto icons = row.AllInChildren<CUiIngameAbilityIcon>(true);
        auto distance = [window](auto* icon) { return Length(MiddleOf(icon->GetTransform()) - window); };
        // Picks the icon whose middle is closest to the middle of the mask, which is the one the
        // player sees. The row must contain at least one icon, since the result is dereferenced.
        return (*std::ranges::min_element(icons, {}, distance))->AbilityId();
    }
    void Tap(Component& element) { world.Touch(MiddleOf(element.GetTransform())); }
    // Takes the focus away and returns it at once, without game time in between. It is static so
    // that it can also serve as a plain callback in a list of requests.
    static void LoseFocus() {
        App::SetFocus(false);
        App::SetFocus(true);
    }
    CUiMenuLevelUp& LevelUp() { return Part<CUiMenuLevelUp>(); }
    void OpenGiftMenu() {
        Menus().OpenMenu(EMenuIngame::Gift, [](CMenuBase& menu) {
            static_cast<CUiMenuIngameGift&>(menu).InitOpening(EAbilityId::Bolt, {}, nullptr);
        });
    }

    CTestHost* host = nullptr;
};

constexpr int xpToLevel2 = 122, xpToLevel3 = 218; // experience required

TEST_F(Hud, EachLevelUpOffersAbilitiesWhileTheDoorIsLocked) {
    // The two levels need 122 + 218 = 340, so 100 experience is left over. The level rises to 3 at
    // once, while the menus follow one after the other.
    run->AddXp(xpToLevel2 + xpToLevel3 + 100);
    ASSERT_EQ(run->CurrentLevel(), 3);
    for (int level = 2; level <= 3; level++) {
        RunWithLockedDoor(0.5f);
        // Escape falls between the gain and the menu. A pause menu here would get in the way of
        // the level-up, so the key must do nothing.
        world.Press(Key::Escape); // the bar is filling, or the menu is about to open
        RunWithLockedDoor(0.9f);
        EXPECT_FALSE(IsOpen(EMenuIngame::Escape));
        RunWithLockedDoor(2);
        ASSERT_TRUE(IsOpen(EMenuIngame::LevelUp)) << level;
        EXPECT_TRUE(IsStopped());

        auto rows = Rows(LevelUp());
        ASSERT_EQ(rows.size(), 3u);
        for (CUiIngameAbilityRow* row : rows)
            EXPECT_EQ(ShownAbility(*row), row->CurrentAbilityId());
        EAbilityId offered = rows[1]->CurrentAbilityId();
        int had = run->GetActiveAbilitiesCount(offered);
        Tap(*rows[1]);
        Tap(*rows[2]); // ignored after a choice
        EXPECT_EQ(run->GetActiveAbilitiesCount(offered), had + 1);
        // The number of active abilities is kept in two places, and both have to count the second
        // tap as ignored.
        EXPECT_EQ(run->ActiveAbilities.Find(offered)->count, had + 1);
        // The door stays locked while the menu closes, also after the last level. It is free after
        // the 2 s that follow the loop.
        RunWithLockedDoor(0.3f);
        EXPECT_FALSE(IsOpen(EMenuIngame::LevelUp));
    }
    world.Run(2);
    EXPECT_FALSE(Level().IsExitBlocked());
    EXPECT_FALSE(IsStopped());
    EXPECT_FALSE(Menus().IsActive());
}

TEST_F(Hud, ALevelUpWaitsForOpenMenus) {
    run->AddXp(xpToLevel2);
    world.Run(1);
    // The gift menu opens while the level-up is still pending. The level-up has to wait until the
    // gift is taken and then appear without further input.
    OpenGiftMenu();
    RunWithLockedDoor(3);
    ASSERT_TRUE(IsOpen(EMenuIngame::Gift));
    EXPECT_FALSE(IsOpen(EMenuIngame::LevelUp));
    Tap(*Rows(Part<CUiMenuIngameGift>())[1]); // the health row doesn't spin
    RunWithLockedDoor(1);
    EXPECT_TRUE(IsOpen(EMenuIngame::LevelUp));
}

TEST_F(Hud, LevelUpsInTheLastRoomOfferNoAbilities) {
    // Rounds count from 0, so this is the last room. Abilities would be useless there, and the
    // level-ups show just their texts, one at a time, without locking the door at the end.
    run->SetCurrentRound(Level().GameMode().roomsCount - 1);
    run->AddXp(xpToLevel2 + xpToLevel3);
    for (int i = 0; i < 300; i++) {
        world.Step(frame);
        EXPECT_FALSE(Menus().IsActive());
        EXPECT_LE(battle->HighlightEffectsController()->AllInChildren<CUiHighlightEffectBase>().size(), 1u)
            << "one text would cover the other";
    }
    EXPECT_FALSE(Level().IsExitBlocked());
    EXPECT_FALSE(Part<CUiXpGainGraphics>().BlockEscapeMenu());
    EXPECT_EQ(Part<CUiXpGainGraphics>().InChildren<Text>()->GetText(), "3");
}

TEST_F(Hud, RowsGiveTheShownAbilityEvenDuringAReshuffleAd) {
    EAbilityId chosen = EAbilityId::None;
    auto open = [&](EAbilityDropSource source) {
        Menus().OpenMenu(EMenuIngame::LevelUp, [&, source](CMenuBase& menu) {
            static_cast<CUiMenuLevelUp&>(menu).InitOpening(
                5, [&](EAbilityId ability) { chosen = ability; }, CUiMenuLevelUp::EAbilitySource::LevelUp, source, 3);
        });
    };
    open(EAbilityDropSource::LevelUp);
    world.Run(0.4f);
    auto rows = Rows(LevelUp());
    // A row can't be taken before its reel has stopped, because the player can't know yet what it
    // gives.
    Tap(*rows[0]); // still spinning
    EXPECT_EQ(chosen, EAbilityId::None);

    LevelUp().button_Reshuffle();
    LevelUp().button_Reshuffle(); // ignored while an ad runs
    EXPECT_EQ(host->asked, 1);
    host->watched();
    EXPECT_EQ(run->ReshaffleLevelUpUsed(), 1);
    world.Run(1.6f);
    std::string shown = rows[0]->AllInChildren<Text>()[0]->GetText();
    EXPECT_FALSE(rows[0]->IsClickLocked());
    EAbilityId offered = rows[0]->CurrentAbilityId();

    // The second ad is asked for, but the row is tapped before it ends. The tap must give the
    // ability on display.
    LevelUp().button_Reshuffle();
    Tap(*rows[0]);
    EXPECT_EQ(chosen, offered);
    int drawn = CRandom::GetRandomSerialized(ERandomType::Ability).usesCount;
    host->watched(); // too late: the offer stays
    // The late ad still counts as seen, but it uses up no reshuffle and draws no random number.
    // Otherwise the offer would change after the choice.
    EXPECT_EQ(run->RewardedsSeen(), 2);
    EXPECT_EQ(run->ReshaffleLevelUpUsed(), 1);
    EXPECT_EQ(CRandom::GetRandomSerialized(ERandomType::Ability).usesCount, drawn);
    EXPECT_EQ(rows[0]->AllInChildren<Text>()[0]->GetText(), shown);
}

TEST_F(Hud, AReelThatStopsAfterTheChoiceStaysLocked) {
    auto& menu = Part<CUiMenuIngameGift>();
    OpenGiftMenu();
    world.Run(0.5f);
    CUiIngameAbilityRow& spinning = *Rows(menu)[0];
    // Called directly, as if the other row had been tapped. The reel of the first row stops during
    // the closing, and must not unlock its row then, or a second gift could be taken.
    menu.OnRowClicked(); // health was taken; the menu is still closing
    world.Run(1.5f);
    EXPECT_EQ(spinning.CurrentAbilityId(), EAbilityId::Bolt);
    EXPECT_TRUE(spinning.IsClickLocked());
}

TEST_F(Hud, LiftingTheSteeringThumbChoosesNothing) {
    Thumb({0, 0.2f});
    world.Run(0.3f);
    OpenGiftMenu();
    world.Run(0.5f);
    // The touch began before the menu opened. Its end over a row must not count as a tap.
    Lift();
    world.Run(0.5f);
    EXPECT_TRUE(IsOpen(EMenuIngame::Gift));
}

TEST_F(Hud, TheHeroContinuesAfterAMenuIfTheThumbStaysDown) {
    Thumb({0, 1});
    world.Run(0.3f);
    OpenGiftMenu();
    world.Run(0.5f);
    Vec3 stood = Position();
    // A second finger takes the gift while the first keeps steering. The hero stands still as long
    // as the menu closes, then walks on without a new touch.
    SimulatedInput::Down(1, MiddleOf(Rows(Part<CUiMenuIngameGift>())[1]->GetTransform()));
    world.Step(frame);
    SimulatedInput::Up(1);
    world.Run(0.1f);
    EXPECT_EQ(Position(), stood);
    world.Run(0.7f);
    EXPECT_FALSE(Menus().IsActive());
    EXPECT_GT(Position().z, stood.z + 2);
}

TEST_F(Hud, TheJoystickIsHiddenWhileTheHeroIsDead) {
    const SceneObject& stick = battle->MovementJoystick()->GetTransform().Child(0)->GetObject();
    Thumb({0, 1});
    world.Run(0.3f);
    EXPECT_TRUE(stick.IsActive());
    // Death hides the stick although the thumb stays down. Reviving has to bring it back without a
    // new touch.
    hero->SetHealth(0, true, false);
    world.Run(0.1f);
    EXPECT_FALSE(stick.IsActive());
    hero->Revive(true); // the thumb is still down
    world.Run(0.1f);
    EXPECT_TRUE(stick.IsActive());
    Lift();
}

// Many players click to shoot, as in other games.
TEST_F(Hud, AClickDoesntStopAHeroWhoWalksByKeys) {
    SimulatedInput::Hold(Key::Up, true);
    // The touch lands on the joystick area but isn't dragged, so it gives no direction. The
    // pressed key has to keep the hero walking.
    SimulatedInput::Down(0, {540, 500});
    world.Run(0.1f);
    const Vec3 before = Position();
    world.Run(0.3f);
    EXPECT_GT(Position().z, before.z + 1);
    SimulatedInput::Hold(Key::Up, false);
    SimulatedInput::Up(0);
}

// Right after the choice, while the menu fades out.
TEST_F(Hud, ATouchOnAClosingMenuSteers) {
    OpenGiftMenu();
    world.Run(0.5f);
    Vec3 stood = Position();
    Vec2 row = MiddleOf(Rows(Part<CUiMenuIngameGift>())[1]->GetTransform());
    world.Touch(row);
    // Stops as soon as the menu begins to close. The loop also ends if the menu has gone, which
    // the assertion below rules out, since the test would then prove nothing.
    while (Menus().IsActive() && Part<CUiMenuIngameGift>().MenuState() != EMenuState::Closing)
        world.Step(frame);
    ASSERT_TRUE(Menus().IsActive());
    SimulatedInput::Down(1, row);
    world.Step(frame);
    // Dragging 100 pixels upwards from the row steers the hero forwards. The touch that starts on
    // the closing menu must reach the joystick.
    SimulatedInput::Move(1, row + Vec2{0, 100});
    world.Run(0.8f);
    EXPECT_FALSE(Menus().IsActive());
    EXPECT_GT(Position().z, stood.z + 2);
    SimulatedInput::Up(1);
}

TEST_F(Hud, ALostFocusPausesTheRunUnlessALevelUpIsPending) {
    run->AddXp(xpToLevel2);
    world.Run(1);
    // The level-up menu is about to stop the game anyway, so this loss opens no pause menu. The
    // second loss happens with that menu open and must not leave a pause behind after the choice.
    // The third finds the game running and pauses it.
    LoseFocus();
    world.Run(0.2f);
    EXPECT_FALSE(IsOpen(EMenuIngame::Escape));
    world.Run(2.5f);
    ASSERT_TRUE(IsOpen(EMenuIngame::LevelUp));
    LoseFocus(); // the run is paused already
    Tap(*Rows(LevelUp())[0]);
    world.Run(0.5f);
    EXPECT_FALSE(Menus().IsActive());
    LoseFocus();
    world.Run(0.3f);
    EXPECT_TRUE(IsOpen(EMenuIngame::Escape));
}

TEST_F(Hud, ALostFocusWhileAMenuClosesPausesTheRun) {
    OpenGiftMenu();
    world.Run(0.5f);
    Menus().CloseMenu(EMenuIngame::Gift);
    world.Run(0.1f);
    // The gift menu is still closing, so the pause can't simply be skipped because a menu is
    // active: the game would go on without the player.
    LoseFocus();
    world.Run(1.5f);
    EXPECT_TRUE(IsOpen(EMenuIngame::Escape));
}

TEST_F(Hud, ThePauseMenuReturnsAtOnceWhileItCloses) {
    const CMenuBase& pause = *Menus().GetMenu(EMenuIngame::Escape);
    // The three ways to ask for a pause: the button, the key and a lost focus. Each comes 0.4 s
    // into the closing, and the same menu has to be fully open again 0.3 s later.
    const std::function<void()> requests[] = {[this] { Tap(Find::ByName("Pause")->GetTransform()); },
                                              [this] { world.Press(Key::Escape); }, LoseFocus};
    for (const auto& request : requests) {
        Menus().OpenEscapeMenu();
        world.Run(0.5f);
        Menus().CloseMenu(EMenuIngame::Escape);
        world.Run(0.4f);
        request();
        world.Run(0.3f);
        EXPECT_EQ(pause.MenuState(), EMenuState::Opened);
        EXPECT_TRUE(IsStopped());
        Menus().CloseMenu(EMenuIngame::Escape);
        world.Run(1);
        EXPECT_FALSE(Menus().IsActive() || IsStopped());
    }
}

TEST_F(Hud, ALostFocusBetweenRoomsPausesTheNextRoom) {
    auto& gate = *battle->RoomChangeBlend();
    // The case without an ad comes last, because it leaves the pause menu open.
    for (bool isAtAd : {true, false}) { // an ad between two rooms also takes the focus
        gate.DoBlendIn(0.2f);
        world.Run(0.1f);
        if (isAtAd)
            Time::SetScale(0);
        LoseFocus();
        CBaseGame::Instance()->TimeHandler().Recalculate();
        world.Run(0.3f);
        EXPECT_FALSE(IsOpen(EMenuIngame::Escape)); // it would stop the gate
        gate.DoBlendOut(0.2f);
        world.Run(0.6f);
        EXPECT_EQ(IsOpen(EMenuIngame::Escape), !isAtAd);
    }
}

TEST_F(Hud, ThePauseButtonWorksWithASecondFinger) {
    Thumb({0, 1});
    world.Run(0.2f);
    Size screen = Screen::Current();
    // The middle of the pause button, 108 pixels from the right and the top edge. The thumb stays
    // on the joystick, so the tap comes from a second pointer.
    Vec2 pause{static_cast<float>(screen.width) - 108, static_cast<float>(screen.height) - 108};
    SimulatedInput::Down(1, pause);
    world.Step(frame);
    SimulatedInput::Up(1);
    world.Run(0.3f);
    EXPECT_TRUE(IsOpen(EMenuIngame::Escape));
    world.Press(Key::Escape);
    world.Run(1);
    EXPECT_FALSE(Menus().IsActive());
    EXPECT_FALSE(IsStopped());
}

TEST_F(Hud, AFighterHasOneHealthBarAlsoAfterReactivation) {
    auto bars = [this] { return battle->Healthbars()->AllInChildren<CUiHealthBar>(); };
    // Other fighters, such as the hero, may have bars already, so the test counts from this
    // number.
    size_t others = bars().size();
    CAgentEnemy& enemy = Enemy({3, 0, 20});
    ASSERT_EQ(bars().size(), others + 1);
    CUiHealthBar* bar = nullptr;
    for (CUiHealthBar* one : bars())
        if (one->Owner() == &enemy)
            bar = one;
    ASSERT_TRUE(bar);
    // The order of the images matters: the second is the slow trail, the third the front, which
    // shows the new health at once.
    Image *trail = bar->AllInChildren<Image>()[1], *front = bar->AllInChildren<Image>()[2];

    enemy.SetHealth(enemy.MaxHp() / 2, true, false);
    CBlockers::Hold untouched;
    enemy.SetImmortal(true, untouched);   // protects it from the hero's shots
    EXPECT_FLOAT_EQ(front->Fill(), 0.5f); // without delay
    EXPECT_FLOAT_EQ(trail->Fill(), 1);
    world.Run(0.6f);
    EXPECT_NEAR(trail->Fill(), 0.5f, 0.05f);

    battle->Healthbars()->SetInactive(enemy);
    world.Run(0.1f);
    battle->Healthbars()->SetActive(enemy); // before it has faded out
    // The bar that is fading out must be taken back. Making a new one would leave two for the same
    // fighter.
    EXPECT_EQ(bars().size(), others + 1);
    enemy.InstaKill();
    world.Run(1);
    EXPECT_EQ(bars().size(), others);
    // A listener left behind would belong to a bar that has gone.
    EXPECT_TRUE(enemy.OnHealthPercentageChange().IsEmpty());
}

TEST_F(Hud, AClearedRoomPaysInStepsOrImmediatelyWhenTheAppIsSuspended) {
    auto& panel = Part<CUiRoomCompletedGraphics>();
    // The first 10 silver arrive about a second after Set and the rest of the 25 within the next
    // 0.3 s. The door stays locked until the payment begins, so that no reward is left behind.
    panel.Set(25, 40);
    RunWithLockedDoor(0.98f);
    EXPECT_EQ(run->SoftCurrency(), 0);
    world.Run(0.06f);
    EXPECT_EQ(run->SoftCurrency(), 10);
    world.Run(0.3f);
    EXPECT_EQ(run->SoftCurrency(), 25);
    EXPECT_FALSE(Level().IsExitBlocked());

    const Text& counter = *battle->GetTransform().Find("Canvas/Hud/SafeArea/Coins/Number")->GetObject().Get<Text>();
    world.Run(1);
    EXPECT_EQ(counter.GetText(), "25");
    panel.Set(300, 40);
    world.Run(1.1f);
    EXPECT_NE(counter.GetText(), "25") << "the counter must follow the payment";
    // Suspending pays the rest of the 300 at once: 25 + 300 = 325. The steps that are still
    // planned must not pay again after the return.
    App::SetPaused(true);
    EXPECT_EQ(run->SoftCurrency(), 325);
    EXPECT_EQ(CSaveGameHandler::Load<CPlayerInfo>(CSaveGameHandler::runName)->SoftCurrency(),
              325); // also if the app is killed now
    App::SetPaused(false);
    world.Run(0.2f);
    EXPECT_EQ(run->SoftCurrency(), 325);
    EXPECT_FALSE(Level().IsExitBlocked());
}

TEST_F(Hud, PanelsOfClearedRoomsFadeOutOnce) {
    auto& cleared = Part<CUiRoomCompletedGraphics>();
    auto& found = Part<CUiRoomCompletedGraphicsExtra>();
    // The panels are used again for each room, so the second pass finds leftovers of the first.
    for (int time = 0; time < 2; time++) {
        cleared.Set(0, 40);
        found.Set(EAbilityId::Ricoched);
        world.Run(1);
        for (const auto* panel : {cleared.Get<CanvasGroup>(), found.Get<CanvasGroup>()})
            EXPECT_EQ(panel->Alpha(), 1);
        float before = 1;
        for (int i = 0; i < 90; i++) {
            world.Step(frame);
            // The larger of the two values may not rise from one frame to the next. This catches a
            // panel that flashes up again while or after it fades.
            const float now = std::max(cleared.Get<CanvasGroup>()->Alpha(), found.Get<CanvasGroup>()->Alpha());
            EXPECT_LE(now, before);
            before = now;
        }
        EXPECT_EQ(before, 0);
    }
}

TEST_F(Hud, TheRoomClearedPanelWaitsForTheBossDeath) {
    auto& panel = Part<CUiRoomCompletedGraphics>();
    auto& seen = *panel.Get<CanvasGroup>();
    // The third argument delays the panel: it is invisible after 1.3 s and has begun to show after
    // 1.7 s. The door is locked during the wait as well.
    panel.Set(25, 40, 1.4f);
    RunWithLockedDoor(1.3f);
    EXPECT_EQ(seen.Alpha(), 0);
    RunWithLockedDoor(0.4f);
    EXPECT_GT(seen.Alpha(), 0);
    App::SetPaused(true); // the reward counts from the boss's death on
    EXPECT_EQ(run->SoftCurrency(), 25);
    App::SetPaused(false);
}

TEST_F(Hud, TheRoomClearedPanelMovesOnlyForAHeroBehindIt) {
    auto& panel = Part<CUiRoomCompletedGraphics>();
    const auto screen = static_cast<float>(Screen::Current().height);
    auto panelHeight = [&](float heroHeight) { // as shares of the screen
        Vec3 position = hero->GetTransform().Position();
        // Moves the hero along the room in steps of 0.1 until he appears at the wanted height,
        // first down and then up. Just one of the loops has much to do, depending on where he
        // starts.
        while (CurrentBattle::OnScreen(position).y > heroHeight * screen)
            position.z -= 0.1f;
        while (CurrentBattle::OnScreen(position).y < heroHeight * screen)
            position.z += 0.1f;
        hero->GetTransform().SetPosition(position);
        panel.Set(0, 40);
        return MiddleOf(panel.GetTransform()).y / screen;
    };
    const float usual = panelHeight(0.5f);
    EXPECT_LT(usual, 0.2f);
    // A hero at 8% of the screen's height would be covered by the panel, so it moves to the upper
    // half. It must return to exactly its usual place afterwards.
    EXPECT_GT(panelHeight(0.08f), 0.5f);
    EXPECT_EQ(panelHeight(0.5f), usual);
}

TEST_F(Hud, TheTimeLimitLeadsToTheEndingScreenOnce) {
    auto& time = Part<CUiTimeLimitedGraphics>();
    time.Init(EArenaEvent::TimeLimited);
    EXPECT_EQ(time.InChildren<Text>()->GetText(), "03:00");
    Sound::LoadBank("SB_Main");
    auto ticks = [] {
        return std::ranges::count_if(PlayingSounds::All(), [](auto& one) { return one.event == UiSounds::tick; });
    };
    time.RefreshTime(11.2f);
    EXPECT_EQ(ticks(), 0);
    // Passing from 11.2 to 10.2 plays the first tick of the final countdown. The seconds are
    // rounded down, so 10.2 reads 00:10, and a negative time leaves the text as it is.
    time.RefreshTime(10.2f);
    EXPECT_EQ(ticks(), 1); // the player doesn't look at the clock
    EXPECT_EQ(time.InChildren<Text>()->GetText(), "00:10");
    time.RefreshTime(-1);
    EXPECT_EQ(time.InChildren<Text>()->GetText(), "00:10");
    Json::Fill(*run, R"({"initialPlayerInfo": {"arenaEvent": 16}})"); // the time limit event is over
    world.Run(1);
    Json::Fill(*run, R"({"initialPlayerInfo": {"arenaEvent": 1}})"); // this chapter has only the standard ending screen
    // Leaves a level-up pending when the time runs out. The end of the run must take precedence
    // over it, and over the pause menu requested below.
    run->AddXp(xpToLevel2);
    world.Run(1);
    battle->Hud()->OnTimeLimitedEnd();
    Menus().OpenEscapeMenu(); // at the last moment
    for (int i = 0; i < 16; i++) {
        world.Run(0.1f);
        EXPECT_FALSE(IsOpen(EMenuIngame::LevelUp)) << "the run has ended";
    }
    EXPECT_TRUE(IsOpen(EMenuIngame::ArenaEndingScreen));
    for (auto* part : Find::All<CanvasGroup>())
        EXPECT_TRUE(part->Name() != "TimeIsUp" || part->Alpha() == 0) << "it would be visible behind the ending screen";
    // Nothing may open above the ending screen, or the player could return to a finished run.
    Menus().OpenEscapeMenu();
    world.Run(0.5f);
    EXPECT_TRUE(IsOpen(EMenuIngame::ArenaEndingScreen));
    EXPECT_FALSE(IsOpen(EMenuIngame::Escape));
}

TEST_F(Hud, TheGameStopsWhenTheTimeLimitIsReached) {
    ASSERT_FALSE(IsStopped());
    battle->Hud()->OnTimeLimitedEnd();
    // Checked without advancing a frame: enemies could still hurt the hero in the meantime.
    EXPECT_TRUE(IsStopped());
}

TEST_F(Hud, AResumedRunKeepsItsRemainingTime) {
    run->SetIsLoadedFromSave(true);
    // Both values must be set before Init, which takes the remaining time from the run. 75.5 s are
    // shown as 01:15, rounded down.
    run->SetEventTimeLimitedTime(75.5f);
    auto& time = Part<CUiTimeLimitedGraphics>();
    time.Init(EArenaEvent::TimeLimited);
    EXPECT_EQ(time.InChildren<Text>()->GetText(), "01:15");
}

TEST_F(Hud, TheBossHealthBarCoversNoOtherPanel) {
    auto& boss = Part<CUiBossHealthbar>();
    auto slobber = std::make_shared<CUiBossHealthbar::CActiveEnemy>(Enemy({0, 0, 20}));
    auto covers = [&](Component& panel) {
        const auto area = RectTransform::Of(&panel.GetTransform())->Corners();
        return std::ranges::any_of(boss.AllInChildren<RectTransform>(true), [&](RectTransform* part) {
            const auto own = part->Corners();
            // Two upright rectangles overlap if each begins before the other ends, on both axes.
            // Corner 0 is the lower left and corner 2 the upper right one; shared edges don't
            // count.
            return own[0].x < area[2].x && own[2].x > area[0].x && own[0].y < area[2].y && own[2].y > area[0].y;
        });
    };
    for (Component* panel : std::initializer_list<Component*>{
             &Part<CUiTrophiesGraphics>(), &Part<CUiPlayedBeforeGraphics>(), &Part<CUiTimeLimitedGraphics>()}) {
        panel->GetObject().SetActive(true);
        boss.AddEnemy(slobber);
        EXPECT_FALSE(covers(*panel));
        // Clears the bar, so that the next panel is tested with a freshly added enemy.
        boss.Disable();
    }
}

TEST_F(Hud, TheGateStopsDuringAPause) {
    auto& gate = *battle->RoomChangeBlend();
    bool isShut = false;
    gate.DoBlendIn(0.5f, [&] { isShut = true; });
    world.Run(0.3f);
    CBlockers::Hold stopper;
    CBaseGame::Instance()->TimeHandler().AddBlocker(stopper);
    // The gate has closed for 0.3 of 0.5 s. The blocked second must not count, and the 0.3 s after
    // the release complete it.
    world.Run(1);
    EXPECT_FALSE(isShut);
    stopper.Release();
    world.Run(0.3f);
    EXPECT_TRUE(isShut);
    EXPECT_TRUE(gate.IsActive());
    gate.DoBlendOut(0.3f);
    SimulatedInput::Down(0, {540, 500});
    world.Run(0.1f);
    EXPECT_TRUE(gate.IsActive());
    EXPECT_TRUE(battle->MovementJoystick()->IsTouched()); // the opening gate takes no touches
    SimulatedInput::Up(0);
    world.Run(0.3f);
    EXPECT_FALSE(gate.IsActive());
}

TEST_F(Hud, TheBloodEffectIsVisibleWhileHealthIsLow) {
    auto& blood = *battle->BloodScreen();
    EXPECT_FALSE(blood.IsEnabled());
    hero->SetHealth(hero->MaxHp() * 0.2f, true, false);
    world.Run(1);
    EXPECT_GT(blood.TotalAlpha(), 0.15f);
    hero->Heal(static_cast<int>(hero->MaxHp()));
    // The effect has to switch itself off after fading, not merely become transparent.
    world.Run(2);
    EXPECT_FALSE(blood.IsEnabled());
}

TEST_F(Hud, TheBloodEffectFillsTheScreenFromItsFirstFrame) {
    auto& blood = *battle->BloodScreen();
    hero->SetHealth(hero->MaxHp() * 0.5f, true, false); // the frame may be drawn before the effect is updated
    ASSERT_TRUE(blood.IsEnabled());
    // The size is read right after the hit, before any frame. It must already be the final one,
    // since a later correction would be visible as a jump.
    const Vec3 size = blood.GetTransform().LocalScale();
    world.Step(frame);
    EXPECT_EQ(blood.GetTransform().LocalScale(), size);
}

TEST_F(Hud, TheMagazineShowsEachRound) {
    auto full = [this] {
        auto shells = battle->AllInChildren<CUiWeaponsShell>();
        auto spriteOf = [](CUiWeaponsShell* shell) { return shell->InChildren<Image>()->GetSprite(); };
        // Counts the shells that look like the first one. This works while at least one round is
        // left, because the first shell then is a full one; an empty magazine would be counted as
        // full.
        return std::ranges::count_if(shells,
                                     [&](CUiWeaponsShell* shell) { return spriteOf(shell) == spriteOf(shells[0]); });
    };
    EItemId gun = run->CurrentWeapon();
    EXPECT_EQ(full(), run->GetMaxAmmo(gun));
    for (int i = 0; i < 4; i++)
        run->DecreaseAmmo(gun);
    hero->AddAbility(EAbilityId::AmmoPlusOne); // changes the magazine's size, so that it is rebuilt
    EXPECT_EQ(battle->AllInChildren<CUiWeaponsShell>().size(), static_cast<size_t>(run->GetMaxAmmo(gun)));
    // The rebuilt magazine has one shell more, but must still show the four rounds as spent.
    EXPECT_EQ(full(), run->GetAmmo(gun));
}

TEST_F(Hud, QueuedHighlightsSkipDeadFighters) {
    auto& effects = *battle->HighlightEffectsController();
    auto shown = [&] {
        std::vector<EHighlightEffectId> ids;
        for (auto* effect : effects.AllInChildren<CUiHighlightEffectBase>())
            ids.push_back(effect->Id());
        return ids;
    };
    using enum EHighlightEffectId;
    CAgentEnemy& enemy = Enemy({3, 0, 20});
    effects.AddToQueue(Heal, hero.Get(), "5");
    effects.AddToQueue(Scrap, &enemy, "3");
    effects.AddToQueue(MaxHp, hero.Get(), "9");
    effects.AddImmediately(Dodge, hero.Get()); // not in the queue
    effects.AddImmediately(Dodge, hero.Get()); // replaces the first one, which it would cover
    EXPECT_EQ(shown(), std::vector({Heal, Dodge}));
    enemy.SetHealth(0, true, true);
    world.Run(0.9f);
    // The enemy died while its text was waiting. Its turn is skipped without a gap, so the hero's
    // next text is already visible after 0.9 s.
    EXPECT_EQ(shown(), std::vector({MaxHp}));
}

TEST_F(Hud, HighlightsFadeIn) {
    auto& effects = *battle->HighlightEffectsController();
    effects.AddToQueue(EHighlightEffectId::MaxHp, hero.Get(), "9");
    effects.AddToQueue(EHighlightEffectId::Heal, hero.Get(), "5"); // begins after the animations of its first frame
    std::set<EHighlightEffectId> seen;
    for (int i = 0; i < 90; i++) {
        world.Step(frame);
        for (auto* effect : effects.AllInChildren<CUiHighlightEffectBase>())
            if (seen.insert(effect->Id()).second) {
                EXPECT_LT(effect->InChildren<CanvasGroup>()->Alpha(), 0.9f) << EnumName(effect->Id());
            }
    }
    EXPECT_EQ(seen.size(), 2u);
}

TEST_F(Hud, HighlightsStandAboveTheHealthNumberInTheWholeRoom) {
    auto middle = [](Component& element) { return MiddleOf(element.InChildren<Text>()->GetTransform()).y; };
    // Near both ends of the room, where the camera shows the hero at different heights of the
    // screen.
    for (float z : {6.0f, 33.0f}) {
        Put({0, 0, z});
        world.Run(1); // the camera follows
        battle->HighlightEffectsController()->AddImmediately(EHighlightEffectId::Dodge, hero.Get());
        world.Run(0.05f);
        auto bars = battle->Healthbars()->AllInChildren<CUiHealthBar>();
        auto bar = std::ranges::find_if(bars, [&](auto* one) { return one->Owner() == hero.Get(); });
        ASSERT_NE(bar, bars.end());
        // The text needs a distance of 2% of the screen's height from the number, not just a
        // higher position.
        const float textSize = 0.02f * static_cast<float>(Screen::Current().height);
        EXPECT_GT(middle(Part<CUiHighlightEffectBase>()), middle(**bar) + textSize) << z;
        world.Run(1);
    }
}

TEST_F(Hud, TheRaysOfANewLevelStayBehindAHeroAtTheSideWall) {
    Put({10.5f, 0, 20});
    world.Run(1); // the camera follows
    auto& effects = *battle->HighlightEffectsController();
    effects.AddImmediately(EHighlightEffectId::LevelUp, hero.Get());
    world.Run(0.05f);
    auto* effect = effects.InChildren<CUiHighlightEffectBase>();
    const float seen = CurrentBattle::OnScreen(hero->CenterPoint()).x;
    // Beside the wall the text has to shift to stay on the screen. The rays are its children and
    // must undo the shift, so that they remain within a pixel of the hero.
    EXPECT_GT(std::abs(MiddleOf(effect->GetTransform()).x - seen), 5) << "the text must move aside";
    EXPECT_NEAR(MiddleOf(*effect->GetTransform().Find("Body/Rays")).x, seen, 1);
}

TEST_F(Hud, AReshuffleCostsGold) {
    Menus().ShowLevelUpMenu(CUiMenuLevelUp::EAbilitySource::LevelUp, 2, EAbilityDropSource::LevelUp, 3);
    world.Run(0.5f);
    auto& button = *LevelUp().InChildren<CUiSwitchableButton>(true);
    auto offer = [&](bool state) { // regardless of the random decision
        // Switches the whole block around the button on or off and returns the place of the last
        // row. Both states must give the same place, or a row could slip under the finger.
        button.GetTransform().Parent()->GetObject().SetActive(state);
        world.Run(0.1f);
        return MiddleOf(Rows(LevelUp()).back()->GetTransform());
    };
    const Vec2 row = offer(false);
    EXPECT_EQ(offer(true), row) << "the rows must not move";
    PointerEvent press;
    CBaseGame::Instance()->ConnectingScreenPassed = true; // otherwise everything is free
    host->gold = 20;
    // 20 gold isn't enough, so the shop opens and nothing is bought. With 60 the reshuffle costs
    // 25 and leaves 35.
    button.OnClick(press);
    EXPECT_EQ(run->BoughtReshuffles(), 0);
    world.Run(0.5f);
    EXPECT_TRUE(IsOpen(EMenuIngame::Shop));
    Menus().CloseMenu(EMenuIngame::Shop);
    world.Run(0.5f);
    host->gold = 60;
    Tap(button);
    EXPECT_EQ(run->BoughtReshuffles(), 1);
    EXPECT_EQ(host->gold, 35);
    world.Run(2);
    EXPECT_EQ(MiddleOf(Rows(LevelUp()).back()->GetTransform()), row);
    // Taps where the button was. A row in this place would be chosen by a player who wanted a
    // second reshuffle.
    Tap(button);
    world.Run(0.5f);
    EXPECT_EQ(run->BoughtReshuffles(), 1) << "one reshuffle per opening";
    EXPECT_TRUE(IsOpen(EMenuIngame::LevelUp)) << "no row may be where the button was";
}

TEST_F(Hud, TheStartingAbilityPerkOffersAbilitiesBeforeTheFirstFight) {
    // Opens the battle again, since the perk has to be known when the run starts.
    Open({{"givenPerk", EPerkId::StartingAbility}});
    world.Run(1.5f);
    ASSERT_TRUE(IsOpen(EMenuIngame::LevelUp));
    EXPECT_EQ(Rows(LevelUp()).size(), 3u);
    EXPECT_FALSE(LevelUp().InChildren<CUiSwitchableButton>()) << "starting abilities can't be reshuffled";
}

// At 60.1 Hz, six frames are slightly shorter than 0.1 s.
TEST_F(Hud, TheSuperItemTimerIsExactAtAnyFrameRate) {
    auto& item = Part<CUiSuperItem>();
    item.Init(EItemId::SuperItem_Grenade);
    item.PlayDuration(2);
    // 125 frames last 2.08 s, slightly more than the duration. A timer that waited for full steps
    // of 0.1 s and dropped the rest would need seven frames per step, 140 in all, and still show a
    // number here.
    for (int i = 0; i < 125; i++)
        world.Step(1 / 60.1f);
    EXPECT_EQ(item.InChildren<Text>()->GetText(), "");
}

TEST_F(Hud, TheSuperItemShowsItsCooldownAndDuration) {
    auto& item = Part<CUiSuperItem>();
    item.Init(EItemId::SuperItem_Grenade);
    Image& veil = *item.AllInChildren<Image>()[2];
    run->SetSuperItemCooldown(0);
    // The veil shows the part that is still missing: a cooldown of 0 fills it completely. Going
    // down it moves smoothly, so after 0.1 s it is between 1 and 0.5.
    EXPECT_FLOAT_EQ(veil.Fill(), 1); // immediately
    run->SetSuperItemCooldown(0.5f);
    world.Run(0.1f);
    EXPECT_NEAR(veil.Fill(), 0.75f, 0.2f);
    world.Run(0.2f);
    EXPECT_FLOAT_EQ(veil.Fill(), 0.5f);

    const Text& left = *item.InChildren<Text>();
    item.PlayDuration(0.3f);
    EXPECT_EQ(left.GetText(), "0.3s");
    CBlockers::Hold stopper;
    CBaseGame::Instance()->TimeHandler().AddBlocker(stopper);
    // Game time is blocked for 0.5 s, longer than the whole duration. The text may fall by one
    // step of 0.1 s, but the timer must not run out.
    world.Run(0.5f);
    stopper.Release();
    EXPECT_EQ(left.GetText(), "0.2s");
    world.Run(0.4f);
    EXPECT_EQ(left.GetText(), "");
}

TEST_F(Hud, TheSuperItemKeyWorksOnlyWhileItsButtonDoes) {
    Open({{"superItem", EItemId::SuperItem_Psycho}});
    run->SetSuperItemCooldown(1);
    // Returns the total number of uses in this run, not those of this key press. The expected
    // value thus stays at 0 until the first success and starts again with the next Open.
    auto usesAfter = [this](Key key) {
        world.Press(key);
        world.Run(0.5f);
        return run->SuperItemUsesCount();
    };
    Menus().OpenMenu(EMenuIngame::Escape);
    world.Run(0.5f);
    EXPECT_EQ(usesAfter(Key::R), 0);
    // Escape closes the menu again and must not trigger the item itself.
    EXPECT_EQ(usesAfter(Key::Escape), 0);
    battle->SetActiveRootGameCanvas(false); // as during a boss's introduction
    EXPECT_EQ(usesAfter(Key::R), 0);
    battle->SetActiveRootGameCanvas(true);
    EXPECT_EQ(usesAfter(Key::R), 1);
    EXPECT_NE(Part<CUiSuperItem>().InChildren<Text>()->GetText(), "") << "shows the remaining duration";

    Open({{"superItem", EItemId::SuperItem_Grenade}});
    run->SetSuperItemCooldown(1);
    hero->SetHealth(0, true, false);
    EXPECT_EQ(usesAfter(Key::R), 0);
    // The cooldown remains at 1, which means ready: a dead hero must not lose the charge.
    EXPECT_EQ(run->SuperItemCooldown(), 1);
}

TEST_F(Hud, TheHeroIsVisibleThroughTheSuperItemsButton) {
    Open({{"superItem", EItemId::SuperItem_Psycho}});
    auto& button = Part<CUiSuperItem>();
    world.Run(0.1f);
    EXPECT_EQ(button.Get<CanvasGroup>()->Alpha(), 1);
    // Moves the button over the hero instead of walking him there. It then has to fade below half
    // its opacity within 0.1 s.
    button.GetTransform().SetPosition(CurrentBattle::OnScreen(hero->Position()));
    world.Run(0.1f);
    EXPECT_LT(button.Get<CanvasGroup>()->Alpha(), 0.5f);
}

TEST_F(Hud, TheReloadKeyIsIgnoredInMenus) {
    // With a full magazine there would be nothing to reload, and the test would pass without
    // proving anything.
    run->DecreaseAmmo(run->CurrentWeapon());
    auto reloadsAfter = [this](Key key) {
        world.Press(key);
        world.Run(0.3f);
        return battle->InChildren<CUiWeaponsReload>() != nullptr;
    };
    Menus().OpenMenu(EMenuIngame::Escape);
    world.Run(0.5f);
    EXPECT_FALSE(reloadsAfter(Key::E));
    EXPECT_FALSE(reloadsAfter(Key::Escape));
    for (int i = 0; i < 2; i++) // no double tap, although no game time passes in between
        world.Touch({200, 400});
    // No key is pressed here; the call just lets time pass, so that a reload wrongly started by
    // the two touches would show.
    EXPECT_FALSE(reloadsAfter(Key::None));
    world.Run(0.5f);
    EXPECT_TRUE(reloadsAfter(Key::E));
}

TEST_F(Hud, TheReloadBarReplacesTheMagazine) {
    auto isReloading = [this] { return battle->InChildren<CUiWeaponsReload>() != nullptr; };
    // Steps until the reload bar appears or disappears and tells whether that happened. The limit
    // of 1200 frames makes a missing change fail the test instead of hanging it.
    auto runUntil = [&](bool state) {
        for (int i = 0; i < 1200 && isReloading() != state; i++)
            world.Step(frame);
        return isReloading() == state;
    };
    while (run->GetAmmo(run->CurrentWeapon()) > 0)
        run->DecreaseAmmo(run->CurrentWeapon());
    ASSERT_TRUE(runUntil(true));
    EXPECT_FALSE(battle->InChildren<CUiWeaponsShell>());
    world.Step(frame);
    EXPECT_NE(battle->InChildren<CUiWeaponsReload>()->InChildren<Text>()->GetText(), "");
    // A larger magazine is normally rebuilt at once. During a reload that must wait, or the shells
    // would appear together with the bar.
    hero->AddAbility(EAbilityId::AmmoPlusOne);
    EXPECT_FALSE(battle->InChildren<CUiWeaponsShell>());
    ASSERT_TRUE(runUntil(false));
    EXPECT_TRUE(battle->InChildren<CUiWeaponsShell>());
}

TEST_F(Hud, AChargeableWeaponShowsItsCharge) {
    Open({{"weapon", EItemId::Weapon_PlasmaRifleSmall}});
    EXPECT_FALSE(battle->InChildren<CUiWeaponsShell>());
    auto* bar = battle->InChildren<CUiWeaponsFillBar>();
    ASSERT_TRUE(bar);
    // The last image of the bar is the one that fills up.
    const Image& charge = *bar->AllInChildren<Image>().back();
    world.Run(2);
    EXPECT_FLOAT_EQ(charge.Fill(), 1);
    EXPECT_TRUE(bar->InChildren<Text>()) << "the damage of a charged shot";
    // The hero fires as soon as there is a target, which empties the charge. The damage text
    // belongs to a full charge and goes with it.
    Enemy({5, 0, 30});
    world.Run(0.1f);
    EXPECT_LT(charge.Fill(), 0.2f);
    EXPECT_FALSE(bar->InChildren<Text>());
}

TEST_F(Hud, ShowsTheRoomNumber) {
    const Text& plate = *battle->Hud()->GetTransform().Find("SafeArea/Room/Number")->GetObject().Get<Text>();
    const std::string first = plate.GetText();
    run->SetCurrentRound(6);
    // Changing the round alone leaves the plate as it is; it is refreshed when the level reports
    // the new room. Rounds count from 0, so round 6 is shown as 7.
    EXPECT_EQ(plate.GetText(), first);
    Level().OnRoomChanged.Invoke(Level().CurrentRoom.Get());
    EXPECT_NE(plate.GetText().find("7"), std::string::npos) << plate.GetText();
}

TEST_F(Hud, ArenaEventsShowTrophiesForClearedRooms) {
    auto& panel = Part<CUiTrophiesGraphics>();
    panel.Init(EArenaEvent::Standard);
    EXPECT_FALSE(panel.GetObject().IsActive());
    panel.Init(EArenaEvent::SuddenDeath);
    const Text& count = *panel.InChildren<Text>();
    EXPECT_EQ(count.GetText(), "0");
    // The last room has index 6. Completing it makes 7 cleared rooms, but when the panel is set up
    // again in the same room, just the 6 rooms before it count.
    run->SetCurrentRound(Level().GameMode().roomsCount - 1);
    Level().OnRoomCompletedEvent.Invoke(Level().CurrentRoom.Get(), true);
    world.Run(1);
    EXPECT_EQ(count.GetText(), "7");
    panel.Init(EArenaEvent::SuddenDeath);
    EXPECT_EQ(count.GetText(), "6") << "a run resumed in its last room";
}
