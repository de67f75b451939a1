/*
 * Tests how the menu leads a player from a quest or an unclaimed reward to the button to press.
 * One group sets fields of the account directly and asks GuidanceRules for an item, level or tier.
 * The other opens the menu, starts CGoToController, lets simulated time pass until the input is
 * free again, and then searches the scene for arrows in use. Where a test signs in and edits the
 * account through Change, Fetch and Open must follow in that order, so that the menu opens with
 * the edited state.
 */
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticRewards.h"
#include "data/ids/EItemId.h"
#include "data/ids/EQuestId.h"
#include "data/ids/ERewardId.h"
#include "menus/guidance/CGoToArrow.h"
#include "menus/guidance/CGoToController.h"
#include "menus/guidance/GuidanceRules.h"
#include "menus/main/CMainTabs.h"
#include "menus/map/CMapMenu.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Time.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/RectTransform.h"
#include "server/CAccount.h"
#include "tests/menus/MainMenuFixture.h"
#include "ui/widgets/CClickBlocker.h"

namespace {
class Guidance : public MainMenuFixture {
protected:
    // The click blocker and the controller are asked separately, because the input counts as
    // released only when neither holds it. The tests poll this while time runs.
    bool IsFree() { return !Menu().ClickBlocker()->Active() && !Menu().GoToController()->IsRunning(); }

    void OpenForChapter4() {
        SignIn();
        Change([](CAccount& own) {
            own.info.level = own.info.lastSeenlevel = 8;
            own.info.actualSoftCurrency = 90000;
            own.info.holyWater = 500;
            own.info.playerProgress = {EChapterId::Chapter4, EChapterId::Chapter4, 4};
            own.info.tutorialState = ETutorialState::MenuSkillPhaseCompleted;
            own.OwnItem(EItemId::Weapon_Mp5).partsOnCurrentLevel = 50;
            own.arena.lastReward = ERewardId::ArenaLeague2Reward3; // the arena opens with it, unless led elsewhere
        });
        Fetch();
        Open();
    }

    // Walks from the element itself up to the root; a single fully transparent group on the way
    // hides it. A null element ends the loop at once and counts as seen.
    static bool IsSeen(const Transform* element) {
        for (; element; element = element->Parent())
            if (const auto* group = element->GetObject().Get<CanvasGroup>(); group && group->Alpha() <= 0)
                return false;
        return true;
    }
    // Arrows stay in the scene when idle, so their existence proves nothing; one that isn't
    // available is in use and counts as shown.
    static bool IsAnyArrowShown() {
        return std::ranges::any_of(Find::All<CGoToArrow>(), [](CGoToArrow* arrow) { return !arrow->IsAvailable(); });
    }
    // Pairs every arrow in use with every element of the given name. Several elements may share a
    // name such as "Upgrade", so one near pair is enough, and a namesake on a transparent page is
    // ruled out by IsSeen.
    static bool IsShown(std::string_view name) {
        constexpr float reach = 320; // from the middle of the widest button
        for (CGoToArrow* arrow : Find::All<CGoToArrow>())
            for (RectTransform* element : Find::All<RectTransform>()) {
                // Only x and y count; the arrow's depth is dropped. An offset of (300, 100) has a
                // length of about 316 and is near enough, while (300, 120) gives about 323 and
                // isn't.
                const Vec2 offset = MiddleOf(*element) - Vec2{arrow->Position().x, arrow->Position().y};
                if (!arrow->IsAvailable() && element->Name() == name && Length(offset) < reach && IsSeen(element))
                    return true;
            }
        return false;
    }
};
} // namespace

TEST_F(Guidance, UpgradesEquippedItemsFirstThenWeapons) {
    using enum EItemId;
    struct {
        std::vector<EItemId> upgradable;
        EItemId expected;
    } cases[] = {{{Armor_ClothVest, Weapon_Stg44, Weapon_Kar98}, Weapon_Stg44},
                 {{Attachment_Flask, Armor_ClothVest}, Armor_ClothVest},
                 {{Weapon_Stg44, Weapon_Mp5}, Weapon_Mp5}, // the second one is equipped
                 {{}, None}};
    for (const auto& one : cases) {
        // Drops the items of the previous case, which would otherwise stay upgradable and change
        // the answer.
        account.items = {};
        for (EItemId id : one.upgradable)
            account.items.items.Set(id, {id, 50, 1});
        EXPECT_EQ(GuidanceRules::ItemToUpgrade(), one.expected) << EnumName(one.expected);
    }
}

TEST_F(Guidance, LeadsToTheFirstUnclaimedReward) {
    const auto& rewards = CConfigGameValues::rewards();
    account.playerLevel = 12;
    // With level 3 claimed, the first open reward is at 6. Passing true narrows the search to
    // crates and skips 6, which gives 12.
    account.claimedLevelRewards = {rewards.GetRewardForPlayerLevel(3)->key};
    EXPECT_EQ(GuidanceRules::LevelReward(false), 6);
    EXPECT_EQ(GuidanceRules::LevelReward(true), 12); // a crate
    // One level short of the crate, the answer must be empty: the search for crates may neither
    // look ahead to 12 nor fall back to the ordinary reward at 6.
    account.playerLevel = 11;
    EXPECT_EQ(GuidanceRules::LevelReward(true), std::nullopt);
}

TEST_F(Guidance, DoublesOnlyReachedTiers) {
    account.playerProgress.MaxSeenChapter = EChapterId::Chapter2;
    std::vector<int> asked;
    // Notes each tier it is asked about and, through the comma, always answers true. The search
    // therefore never finds a tier to stop at and reveals how far it goes.
    const auto areAllClaimed = [&asked](int tier) { return asked.push_back(tier), true; };
    for (int kills : {700, 10000}) {
        asked.clear();
        account.battlePass.Kills = kills;
        EXPECT_EQ(GuidanceRules::TierToDouble(0, areAllClaimed), std::nullopt);
        // The last tier asked about shows where the search ended: at most 2 for 700 kills and at
        // most 23 for 10000.
        EXPECT_LE(asked.back(), kills == 700 ? 2 : 23);
    }
}

TEST_F(Guidance, LeadsFromEachQuestToItsButtonAndReleasesTheInput) {
    OpenForChapter4();
    struct {
        EQuestId quest;
        std::string_view button;
    } cases[] = {
        {EQuestId::KillEnemies, "Battle"},       {EQuestId::UpgradeItems, "Upgrade"},
        {EQuestId::OpenChests, "Card"},          {EQuestId::PlayHeroBattle, "HeroBattle"},
        {EQuestId::UpgradeHeroes, "Upgrade"},    {EQuestId::WinArenaEvent, "Battle"},
        {EQuestId::CompleteDailyQuests, "GoTo"}, {EQuestId::RewardedVideosSeen, "Deal1"},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(static_cast<int>(one.quest));
        // The previous quest may have left a menu open; closing it gives each case the same start.
        Menu().MainMenuManager()->CloseAllMenus();
        Menu().GoToController()->GoToQuest(static_cast<int>(one.quest));
        world.WaitFor([this] { return IsFree(); });
        world.Run(0.5f); // the button's animation
        EXPECT_TRUE(IsShown(one.button));
        // Nothing is clicked here, so the arrow has to go by itself within these three seconds.
        world.Run(3);
        EXPECT_FALSE(IsAnyArrowShown());
    }
}

TEST_F(Guidance, ArrowsDisappearWithTheirPage) {
    OpenForChapter4();
    Menu().GoToController()->GoToQuest(static_cast<int>(EQuestId::CompleteDailyQuests));
    world.WaitFor([this] { return IsFree(); });
    world.Run(0.5f);
    // Without an arrow at this point the last check would pass and prove nothing, so the test
    // stops here.
    ASSERT_TRUE(IsAnyArrowShown());
    Menu().MainTabs()->Open(CMainTabs::EPage::Map);
    // Kept short, since an arrow also vanishes by itself after a while and a long wait would hide
    // a missing reaction to the change of page.
    world.Run(0.5f);
    EXPECT_FALSE(IsAnyArrowShown());
}

TEST_F(Guidance, AnimatesTheHeroBattleWithoutJumps) {
    OpenForChapter4();
    const RectTransform& button = Menu().GetMenu<CMapMenu>()->HeroBattleButtonTransform();
    Menu().GoToController()->GoToQuest(static_cast<int>(EQuestId::PlayHeroBattle));
    float largest = 1, step = 0;
    // Compares the scale before and after each frame, keeping the peak and the largest single
    // change. Growing from 1 past 1.15 with changes below 0.08 takes at least two frames, so a
    // sudden switch to the full size fails.
    for (int frame = 0; frame < 240; frame++) {
        const float scale = button.LocalScale().x;
        world.Step();
        largest = std::max(largest, button.LocalScale().x);
        step = std::max(step, std::abs(button.LocalScale().x - scale));
    }
    EXPECT_GT(largest, 1.15f);
    EXPECT_LT(step, 0.08f);
}

// For a new player most pages are locked; for an advanced one there is a lot to claim.
TEST_F(Guidance, ReleasesTheInputAfterEveryQuest) {
    SignIn();
    for (EChapterId chapter : {EChapterId::Chapter1, EChapterId::Chapter12}) {
        // Replaces the menu of the previous chapter with an empty scene before the account
        // changes, so that the second round opens the menu anew.
        Scenes::Load("_Blank");
        world.Run(0.1f);
        Change([chapter](CAccount& own) {
            own.info.tutorialState = ETutorialState::MenuSkillPhaseCompleted;
            own.info.playerProgress = {chapter, chapter, 4};
            own.info.level = own.info.lastSeenlevel = chapter == EChapterId::Chapter1 ? 2 : 90;
        });
        Fetch();
        Open();
        for (EQuestId quest : EnumValues<EQuestId>()) {
            SCOPED_TRACE(EnumName(quest));
            Menu().MainMenuManager()->CloseAllMenus();
            const float begun = Time::ForegroundSinceStart();
            Menu().GoToController()->GoToQuest(static_cast<int>(quest));
            world.WaitFor([this] { return IsFree(); });
            // Bounds the time for which a quest may hold the input, counted from just before its
            // start.
            EXPECT_LT(Time::ForegroundSinceStart(), begun + 9);
        }
    }
}

TEST_F(Guidance, EndsImmediatelyWithoutADestination) {
    Open();
    Pages().LockTab(true, static_cast<int>(CMainTabs::EPage::Champions), false);
    // GoToQuest takes a plain int, so 0 and 99 are passed as they are, beside a real quest whose
    // page was locked above.
    for (int quest : {0, static_cast<int>(EQuestId::UpgradeHeroes), 99}) {
        Menu().GoToController()->GoToQuest(quest);
        // A fixed short run instead of WaitFor: guidance that starts and holds the input for
        // longer must fail here.
        world.Run(0.1f);
        EXPECT_TRUE(IsFree()) << quest;
        EXPECT_FALSE(IsAnyArrowShown());
    }
}

TEST_F(Guidance, ArrowDoesntCoverTheBattleButton) {
    SignIn();
    for (int rooms : {4, 11}) { // the marker of the reached room stands above the crate
        SCOPED_TRACE(rooms);
        CTransportUserInfo record = HuntersRecord();
        record.playerProgress.completedRoomsInChapter = rooms;
        account.OnUserInfo(record);
        Open();
        account.scrap = 10000;
        ASSERT_TRUE(Menu().GoToController()->ScrapCrate());
        // Waits for the arrow and not for the free input, because the arrow's place is what
        // matters here.
        world.WaitFor([] { return IsAnyArrowShown(); });
        const float crate = MiddleOf(Menu().GetMenu<CMapMenu>()->ScrapCratePosition()).y;
        // Idle arrows pass wherever they are; one in use must stand higher than the middle of the
        // crate.
        for (CGoToArrow* arrow : Find::All<CGoToArrow>())
            EXPECT_TRUE(arrow->IsAvailable() || arrow->Position().y > crate) << "the arrow covers the battle button";
        Menu().OnUnload();
        Scenes::Load("_Blank");
        world.Run(0.1f);
    }
}

// The selected chapter has no hero levels yet.
TEST_F(Guidance, FindsHeroRewardsOfEarlierChapters) {
    SignIn();
    Change([](CAccount& own) {
        own.info.playerProgress = {EChapterId::Chapter5, EChapterId::Chapter5, 0};
        // Chapter 3 is the one chapter recorded here, and it lies before the selected Chapter 5,
        // so the search has to look back to find it.
        own.info.chapters = {{EChapterId::Chapter3, 12}};
    });
    Fetch();
    Open();
    // A false result means that nothing was started; the wait below would then end at once and the
    // missing card would be harder to explain.
    ASSERT_TRUE(Menu().GoToController()->HeroChapterRewards(CGoToController::ERewardsToHighlight::OnlyCrates));
    world.WaitFor([this] { return IsFree(); });
    EXPECT_TRUE(IsShown("Card"));
}
