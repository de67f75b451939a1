/*
 * Plays the encounter menus of a run from opening to closing and checks what the hero receives. A
 * test opens a menu through Meet or one of its wrappers, taps elements by their path in the menu,
 * and ends a pending ad through the host's onWatched or onFailed. ExpectOver then checks that the
 * menu has closed, that the game runs again and that the end was reported exactly once. Several
 * tests also suspend the app or load the saved run, because a reward must survive the end of the
 * process.
 */
#include "battle/encounters/CRoomEncounterCoach.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/records/CConfigAbility.h"
#include "engine/texts/CTranslation.h"
#include "hud/menus/CUiMenuAirDrop.h"
#include "hud/menus/CUiMenuAirDropElementBase.h"
#include "hud/menus/CUiMenuDeadPrepper.h"
#include "hud/menus/CUiMenuDeadPrepperElementBase.h"
#include "hud/menus/CUiMenuIngameCoach.h"
#include "hud/menus/CUiMenuLuckyWheel.h"
#include "hud/menus/CUiMenuLuckyWheelElementBase.h"
#include "hud/menus/WheelRules.h"
#include "platform/core/Errors.h"
#include "platform/maths/Random.h"
#include "platform/scene/Find.h"
#include "platform/ui/Button.h"
#include "tests/hud/RunMenusFixture.h"

// Opens the menu of an encounter, and counts how often it reports its end.
class EncounterMenus : public RunMenusFixture {
protected:
    // Resets the counter, opens the menu and passes init a callback that counts the reported ends.
    // The cast is unchecked, so the id must belong to a menu of type T. The half second lets the
    // opening finish before the test taps anything.
    template <class T> T& Meet(EMenuIngame menu, const std::function<void(T&, std::function<void()>)>& init) {
        timesDone = 0;
        menus->OpenMenu(menu, [&](CMenuBase& opened) { init(static_cast<T&>(opened), [this] { timesDone++; }); });
        world.Run(0.5f);
        EXPECT_TRUE(IsOpen(menu) && IsStopped());
        return static_cast<T&>(*menus->GetMenu(menu));
    }
    CUiMenuIngameCoach& MeetCoach(ECoachRewardType reward) {
        return Meet<CUiMenuIngameCoach>(EMenuIngame::Coach,
                                        [=](auto& menu, auto done) { menu.InitOpening(reward, done); });
    }
    CUiMenuAirDrop& MeetDrop() {
        return Meet<CUiMenuAirDrop>(EMenuIngame::AirDrop,
                                    [](auto& menu, auto done) { menu.InitOpening(EAbilityDropSource::AirDrop, done); });
    }
    CUiMenuLuckyWheel& MeetWheel(std::vector<SLuckyWheelReward> prizes) {
        // The prizes are moved out of the captured parameter, so this callback may run just once
        // per call.
        return Meet<CUiMenuLuckyWheel>(EMenuIngame::LuckyWhell, [&](auto& menu, auto done) {
            menu.InitWheel(std::move(prizes), done, true, false);
        });
    }
    // A count of 0 would leave the encounter waiting, and 2 would end it twice. This relies on
    // Meet having reset the counter, or on a test that opens one menu itself.
    void ExpectOver(EMenuIngame menu) {
        world.Run(1);
        EXPECT_FALSE(IsOpen(menu) || IsStopped());
        EXPECT_EQ(timesDone, 1);
    }
    void Escape() {
        world.Press(Key::Escape);
        world.Run(0.5f);
    }

    int timesDone = 0;
};

TEST_F(EncounterMenus, TheCoachGivesOneBonusForGoldOrAnAd) {
    const float health = Run().BaseHealth(), damage = Run().BaseDamage(), before = Run().MaxHealth();
    host->gold = 40;
    MeetCoach(ECoachRewardType::MaxHp);
    Tap(EMenuIngame::Coach, "SafeArea/Sheet/Content/Gold");
    // The second tap must neither charge again nor add a second bonus: the gold stays at 0 and the
    // health rises by 15% of the base value once.
    Tap(EMenuIngame::Coach, "SafeArea/Sheet/Content/Gold");
    ExpectOver(EMenuIngame::Coach);
    EXPECT_EQ(host->gold, 0);
    EXPECT_FLOAT_EQ(Run().MaxHealth(), std::trunc(before + 0.15f * health));

    float strength = Run().Damage;
    MeetCoach(ECoachRewardType::Damage);
    Tap(EMenuIngame::Coach, "SafeArea/Sheet/Content/Ad");
    host->gold = 40;
    Tap(EMenuIngame::Coach, "SafeArea/Sheet/Content/Gold"); // ignored while the ad runs
    Tap(EMenuIngame::Coach, "SafeArea/Sheet/Close");
    Escape();
    ASSERT_TRUE(IsOpen(EMenuIngame::Coach)) << "the menu must wait for the ad's reward";
    // A failed ad unlocks the menu again, so the next tap can ask for another one. The 40 gold
    // must remain, because this bonus was paid for with an ad.
    host->onFailed();
    Tap(EMenuIngame::Coach, "SafeArea/Sheet/Content/Ad");
    host->onWatched();
    ExpectOver(EMenuIngame::Coach);
    EXPECT_GE(Run().Damage, strength + 0.2f * damage);
    EXPECT_EQ(host->gold, 40);

    float pause = Run().FireRate;
    MeetCoach(ECoachRewardType::AttackSpeed);
    Escape();
    ExpectOver(EMenuIngame::Coach);
    EXPECT_EQ(Run().FireRate, pause) << "no bonus without payment";
}

TEST_F(EncounterMenus, TheCoachOffersAllThreeBonuses) {
    std::set<std::string> offers;
    // The offered bonus is random, so encounters repeat until three different texts have been
    // seen. With equal chances, 30 tries would miss one of them about once in 60000 runs.
    for (int i = 0; i < 30 && offers.size() < 3; i++) {
        world.Spawn<CRoomEncounterCoach>().OnPlayerCollison();
        world.Run(0.5f);
        ASSERT_TRUE(IsOpen(EMenuIngame::Coach));
        offers.insert(TextOf(EMenuIngame::Coach, "SafeArea/Sheet/Content/Reward/Text"));
        Escape();
        // Lets the closed menu disappear completely before the next coach is met.
        world.Run(0.5f);
    }
    EXPECT_EQ(offers.size(), 3u) << testing::PrintToString(offers);
}

TEST_F(EncounterMenus, TheAirDropGivesTheAbilityInItsFrame) {
    // This reference is used again in the loop below, which relies on the manager reopening the
    // same menu object.
    CUiMenuAirDrop& menu = MeetDrop();
    Tap(EMenuIngame::AirDrop, "SafeArea/Sheet/Spin");
    Escape();
    host->onFailed();
    Tap(EMenuIngame::AirDrop, "SafeArea/Sheet/Close");
    ExpectOver(EMenuIngame::AirDrop);
    EXPECT_TRUE(Run().Abilities().empty()) << "no ability without an ad";

    for (size_t i = 1; i <= 4; i++) {
        MeetDrop();
        Tap(EMenuIngame::AirDrop, "SafeArea/Sheet/Spin");
        host->onWatched();
        world.Run(3);
        // Neither Escape nor Close may end the menu here, or the player would lose an ability
        // already paid for with an ad.
        Escape();
        Tap(EMenuIngame::AirDrop, "SafeArea/Sheet/Close");
        ASSERT_TRUE(IsOpen(EMenuIngame::AirDrop)) << "the strip is still moving";
        std::string shown;
        for (int frames = 0; frames < 200 && Run().Abilities().size() < i; frames++) {
            // The title is read before the step, so after the loop it holds what the player saw in
            // the last frame before the ability was given. The limit of 200 frames keeps a stuck
            // strip from hanging the test.
            shown = TextOf(EMenuIngame::AirDrop, "SafeArea/Sheet/Reward");
            world.Step();
        }
        ASSERT_EQ(Run().Abilities().size(), i);
        auto cards = menu.AllInChildren<CUiMenuAirDropElementBase>(true);
        EXPECT_TRUE(std::ranges::any_of(cards, [&](auto* card) {
            return card->Reward.ability == Run().Abilities().back() && card->Title() == shown;
        }));
        ExpectOver(EMenuIngame::AirDrop);
    }
}

TEST_F(EncounterMenus, TheAirDropListUsesRandomNumbersOnlyWhenOpened) {
    // Counts the draws from the run's saved ability stream. The first look at the list must draw
    // from it and the second must not, so reading the list again can't change later abilities.
    auto draws = [] { return CRandom::GetRandomSerialized(ERandomType::Ability).usesCount; };
    MeetDrop();
    auto before = draws();
    Tap(EMenuIngame::AirDrop, "SafeArea/Sheet/Info");
    world.Run(0.5f);
    EXPECT_TRUE(IsOpen(EMenuIngame::AirDropInfo));
    EXPECT_GT(draws(), before);
    before = draws();
    Escape();
    Tap(EMenuIngame::AirDrop, "SafeArea/Sheet/Info");
    world.Run(0.5f);
    EXPECT_EQ(draws(), before);
    // The first Escape closes the list, the second the air drop below it.
    Escape();
    Escape();
    ExpectOver(EMenuIngame::AirDrop);
}

TEST_F(EncounterMenus, TheDeadPrepperGivesExactlyThreeAbilities) {
    auto& menu =
        Meet<CUiMenuDeadPrepper>(EMenuIngame::DeadPrepper, [](auto& opened, auto done) { opened.InitOpening(done); });
    auto cards = menu.AllInChildren<CUiMenuDeadPrepperElementBase>();
    ASSERT_EQ(cards.size(), 9u);
    for (size_t i : {0u, 1u, 2u, 3u, 1u}) // the fourth is refused, the second is deselected
        Tap(cards[i]->GetTransform());
    // Two cards are selected now, the first and the third, so neither Escape nor Take may close
    // the menu.
    Escape();
    Tap(EMenuIngame::DeadPrepper, "SafeArea/Sheet/Content/Take");
    ASSERT_TRUE(IsOpen(EMenuIngame::DeadPrepper) && Run().Abilities().empty());
    Tap(cards[8]->GetTransform());
    std::vector taken{cards[0]->Ability(), cards[2]->Ability(), cards[8]->Ability()};
    Tap(EMenuIngame::DeadPrepper, "SafeArea/Sheet/Content/Take");
    // A second tap on Take must not give the three abilities again.
    Tap(EMenuIngame::DeadPrepper, "SafeArea/Sheet/Content/Take");
    ExpectOver(EMenuIngame::DeadPrepper);
    EXPECT_EQ(Run().Abilities(), taken);
}

TEST_F(EncounterMenus, SilverFromTheWheelIsSavedWithTheRun) {
    int before = Run().SoftCurrency();
    // All six fields hold the same prize, so the result doesn't depend on where the wheel stops.
    MeetWheel(std::vector<SLuckyWheelReward>(6, {{}, 50, {}, {}}));
    Escape();
    ASSERT_TRUE(IsOpen(EMenuIngame::LuckyWhell)) << "the wheel is still spinning";
    world.Run(5.2f);
    ASSERT_TRUE(IsOpen(EMenuIngame::LuckyWhell) && IsStopped());
    EXPECT_EQ(Run().SoftCurrency(), before) << "the coins fly after the pause";
    // Suspending the app pays coins that are still due at once, which is why the silver rises
    // without any more game time.
    ASSERT_TRUE(IsSavedOnSuspend());
    EXPECT_EQ(Run().SoftCurrency(), before + 50);
    EXPECT_EQ(Run().SoftCurrencySyncable(), 50);

    Tap(EMenuIngame::LuckyWhell, "SafeArea/Buttons/Again");
    Tap(EMenuIngame::LuckyWhell, "SafeArea/Buttons/Back"); // waits for the ad
    ASSERT_TRUE(IsOpen(EMenuIngame::LuckyWhell));
    const Transform& wheel = *menus->GetMenu(EMenuIngame::LuckyWhell)->GetTransform().Find("SafeArea/Wheel/Turning");
    Vec3 up = wheel.LocalRotation() * Vec3{0, 1, 0};
    host->onWatched();
    for (int i = 0; i < 360; i++) { // it continues from its current angle
        world.Step();
        // Stores the new direction and returns the old one. A second spin that started from zero
        // instead of the current angle would show up as a jump of more than 15 degrees in one
        // step.
        const Vec3 before = std::exchange(up, wheel.LocalRotation() * Vec3{0, 1, 0});
        EXPECT_LT(Angle(before, up), 15) << i;
    }
    ExpectOver(EMenuIngame::LuckyWhell);
}

TEST_F(EncounterMenus, SuspendingTheAppDuringASpinGivesTheRewardOnce) {
    const int silver = Run().SoftCurrency(), gold = host->gold;
    MeetWheel(std::vector<SLuckyWheelReward>(6, {{}, 50, 10, {}}));
    ASSERT_TRUE(IsSavedOnSuspend());
    EXPECT_EQ(CSaveGameHandler::Load<CPlayerInfo>(CSaveGameHandler::runName)->SoftCurrency(), silver + 50)
        << "the app may be killed now";
    EXPECT_EQ(host->gold, gold + 10);
    // The wheel now stops as usual and the app is suspended again. Both are further chances to
    // pay, and neither may add to the 50 silver and 10 gold.
    world.Run(5.2f);
    ASSERT_TRUE(IsSavedOnSuspend());
    EXPECT_EQ(Run().SoftCurrency(), silver + 50);
    EXPECT_EQ(host->gold, gold + 10);
}

TEST_F(EncounterMenus, ARestartDuringASpinKeepsTheReward) {
    const int silver = Run().SoftCurrency();
    MeetWheel(std::vector<SLuckyWheelReward>(6, {{}, 50, {}, {}}));
    Game().SaveWithPurchases();
    EXPECT_EQ(CSaveGameHandler::Load<CPlayerInfo>(CSaveGameHandler::runName)->SoftCurrency(), silver + 50);
}

TEST_F(EncounterMenus, TapsDuringASpinStartNoAd) {
    MeetWheel(std::vector<SLuckyWheelReward>(6, {{}, 50, {}, {}}));
    const auto tap = [this] { Tap(EMenuIngame::LuckyWhell, "SafeArea/Buttons/Again"); };
    // Sixteen taps, 0.35 s apart, cover 5.6 s and so go on after the wheel has stopped. The
    // buttons are visible by then, yet a player who is still tapping must not start an ad by
    // accident. The tap that counts comes 0.95 s after the last of them.
    for (int taps = 0; taps < 16; taps++) {
        tap();
        world.Run(0.35f);
    }
    EXPECT_TRUE(Part(EMenuIngame::LuckyWhell, "SafeArea/Buttons")->GetObject().IsActive());
    EXPECT_FALSE(host->onWatched);
    world.Run(0.6f);
    tap();
    EXPECT_TRUE(host->onWatched);
}

TEST_F(EncounterMenus, TheWheelNamesAWonAbility) {
    MeetWheel(std::vector<SLuckyWheelReward>(6, {EAbilityId::HealthMax, {}, {}, {}}));
    const auto shown = [this] { return TextOf(EMenuIngame::LuckyWhell, "SafeArea/Won/Ability/Holder/Plate/Text"); };
    EXPECT_EQ(shown(), "") << "the wheel is still spinning";
    world.Run(5.2f);
    EXPECT_EQ(Run().Abilities(), std::vector{EAbilityId::HealthMax});
    const std::string name =
        CTranslation::Instance()->GetText(CResources::GetAbilityConfig(EAbilityId::HealthMax)->titleLangKey());
    // Compares just the beginning, since the plate may show more than the name.
    EXPECT_TRUE(shown().starts_with(name)) << shown();
    EXPECT_EQ(host->message, "") << "it would cover the next wheel";
}

TEST_F(EncounterMenus, TheWheelClosesWithoutSixRewards) {
    world.Expect("Nevhodny pocet polozek");
    // Doesn't use Meet, which expects the menu to be open after half a second. With two rewards
    // instead of six the menu logs an error and closes, but must still report its end so that the
    // encounter can go on.
    menus->OpenMenu(EMenuIngame::LuckyWhell, [&](CMenuBase& menu) {
        static_cast<CUiMenuLuckyWheel&>(menu).InitWheel(
            {{}, {}}, [this] { timesDone++; }, true, false);
    });
    world.Run(1);
    ExpectOver(EMenuIngame::LuckyWhell);
}

TEST(WheelRules, StopWithinTheRolledField) {
    TestWorld world;
    std::array<int, WheelRules::fields> old{}, young{};
    for (int i = 0; i < 3000; i++) {
        for (bool isYoung : {false, true}) {
            // Rolls for a player just below and one just above the limit for new players: 10 still
            // counts as new, 11 doesn't.
            WheelRules::SStop stop = WheelRules::Roll(true, isYoung ? 10 : 11);
            (isYoung ? young : old)[static_cast<size_t>(stop.field)]++;
            // Removes two full turns and the angle of the field, which leaves the distance from
            // the field's middle. At most 27 degrees keeps the pointer clear of the borders
            // between six fields, which lie 30 degrees from the middle.
            float beside = stop.degrees - 720 - static_cast<float>(stop.field) * WheelRules::fieldDegrees;
            ASSERT_LE(std::abs(beside), 27.01f);
        }
    }
    // An even share of 3000 rolls over six fields is 500. For new players the last field gets 7/12
    // of the rolls, which is 1750.
    EXPECT_NEAR(*std::ranges::min_element(old), 500, 100);
    EXPECT_NEAR(old.back(), 500, 100);
    EXPECT_NEAR(young.back(), 1750, 150) << "7 of 12 for new players";
}
