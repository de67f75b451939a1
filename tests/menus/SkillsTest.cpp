/*
 * Tests how skills and perks are bought with points and silver, from the rule that refuses a
 * purchase to the page, the server and the pack that sells points. Skill purchases change the
 * client's account at once but are collected, and reach the server when the page is left or
 * FinalizePurchase is called. Tests therefore compare three states: the texts on the page,
 * `account`, and the record returned by Fetch. Skill levels count from 0 in the data, with -1 for
 * a skill not yet owned, while the page shows one more.
 */
#include "app/menus/CMenuManagerPersistent.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticPerks.h"
#include "data/CConfigStaticSkills.h"
#include "data/CResources.h"
#include "data/records/CConfigPerk.h"
#include "engine/texts/CTranslation.h"
#include "menus/shop/CPurchaseConfirmMenu.h"
#include "menus/skills/CPerkItem.h"
#include "menus/skills/CSkillItem.h"
#include "menus/skills/CSkillsPerksSpecialOffer.h"
#include "platform/services/ServicePanel.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "server/CAccount.h"
#include "server/CGameServer.h"
#include "server/CLocalServer.h"
#include "services/CPurchasing.h"
#include "tests/menus/MainMenuFixture.h"
#include "ui/widgets/CTweener.h"

using ERefusal = SkillRules::ERefusal;

namespace {
class SkillsPage : public MainMenuFixture {
protected:
    // Opens the page as an advanced player, whose points and silver suffice for the purchases
    // below.
    void OpenPage() {
        SignInAsAdvanced();
        Open();
        Pages().Open(CMainTabs::EPage::Skills, false);
        WaitUntilIdle();
        world.Run(1);
    }
    CSkillsMenu& Page() { return *Menu().GetMenu<CSkillsMenu>(); }
    // Joins both counters of the footer with a space, skill points first. The numbers contain
    // spaces themselves: 1120 and 1012 give "1 120 1 012".
    std::string Points() {
        return TextOf(Page(), "SafeArea/Footer/Skill/Number") + " " + TextOf(Page(), "SafeArea/Footer/Perk/Number");
    }
    CPerkItem* Perk(EPerkId id) { // as the page shows it
        // Items are found by their translated title, so the result is what a player could see. A
        // perk that isn't shown gives nullptr, even if a hidden item in the grid has its title.
        const std::string title = CTranslation::Instance()->GetText(CResources::GetPerkConfig(id)->NameLangKey());
        Transform& grid = *Page().GetTransform().Find("SafeArea/Perks/List/Rows/Grid");
        for (int i = 0; i < grid.ChildCount(); i++)
            if (const SceneObject& item = grid.Child(i)->GetObject();
                item.IsActive() && TextOf(*item.Get<CPerkItem>(), "Title") == title)
                return item.Get<CPerkItem>();
        return nullptr;
    }
};
} // namespace

TEST_F(SkillsPage, TellsWhyASkillCannotBeBought) {
    using enum ERefusal;
    // Each case differs from a neighbour in little, so it pins down one limit. At skill level 4,
    // player level 9 is refused and 10 is enough. A first level costs 200, so 199 silver is one
    // short. The earlier tutorial state waives the silver but not the point.
    const struct {
        const char* name;
        ESkillId skill;
        int level, own, silver, points;
        ETutorialState state;
        ERefusal expected;
    } cases[] = {
        {"a first level", ESkillId::Damage, -1, 3, 200, 1, ETutorialState::MenuPerkPhaseCompleted, None},
        {"a coin short", ESkillId::Damage, -1, 3, 199, 1, ETutorialState::MenuPerkPhaseCompleted, NotEnoughSilver},
        {"free in the tutorial", ESkillId::Damage, -1, 3, 0, 1, ETutorialState::MenuEquipPhaseCompleted, None},
        {"no points", ESkillId::Damage, -1, 3, 0, 0, ETutorialState::MenuEquipPhaseCompleted, NotEnoughSkillPoints},
        {"player level too low", ESkillId::Dodge, -1, 4, 999, 9, ETutorialState::MenuPerkPhaseCompleted, LevelTooLow},
        {"its limit", ESkillId::Damage, 4, 9, 9999, 9, ETutorialState::MenuPerkPhaseCompleted, AtLimit},
        {"a higher limit", ESkillId::Damage, 4, 10, 9999, 9, ETutorialState::MenuPerkPhaseCompleted, None},
        {"the last level", ESkillId::Damage, 29, 120, 999999, 9, ETutorialState::MenuPerkPhaseCompleted, MaxedOut},
    };
    for (const auto& each : cases) {
        // Starts from a complete record and overwrites only what the case is about, so nothing
        // carries over from the case before.
        CTransportUserInfo record = HuntersRecord();
        record.level = record.lastSeenlevel = each.own;
        record.actualSoftCurrency = each.silver;
        record.freeSkillPoints = each.points;
        record.tutorialState = each.state;
        record.identificationId = each.name; // a new player each time
        account.OnUserInfo(record);
        EXPECT_EQ(SkillRules::CheckSkill(each.skill, each.level), each.expected) << each.name;
    }
}

TEST_F(SkillsPage, PurchasesCountImmediatelyAndAreSentTogether) {
    OpenPage();
    const int points = account.FreeSkillPoints(), silver = account.Silver();
    auto* list = Page().InChildren<CSkillsPooledScrollRect>(true);
    ASSERT_TRUE(list);
    // All three purchases happen within one frame, before any animation or answer from the server.
    for (int i = 0; i < 3; i++)
        list->GetPooledObject(0)->Buy();
    EXPECT_TRUE(list->GetPooledObject(0)->InChildren<CTweener>(true)->IsTweening()) << "the purchase is animated";
    EXPECT_EQ(TextOf(*list->GetPooledObject(0), "Row/Socket/Level/Number"), "3");
    EXPECT_EQ(account.FreeSkillPoints(), points - 3);
    // Each level costs 200 more than the one before: 200 + 400 + 600 = 1200.
    EXPECT_EQ(account.Silver(), silver - 200 - 400 - 600);
    world.Run(4);
    // Four seconds later the server still knows of no skill. The fetch mustn't reset the page to
    // that older state either, so the level is read once more.
    EXPECT_TRUE(Fetch().skills.empty()) << "more may follow";
    EXPECT_EQ(TextOf(*list->GetPooledObject(0), "Row/Socket/Level/Number"), "3");

    // Leaving the page is what sends the collected purchases.
    EXPECT_TRUE(Page().OnEscape());
    world.Run(1);
    WaitUntilIdle();
    EXPECT_TRUE(Menu().GetMenu<CSkillsMenu>() && !Page().IsOpened());
    const CTransportUserInfo there = Fetch();
    ASSERT_EQ(there.skills.size(), 1u);
    // Level 2 in the record is the third level, shown as "3" above. One entry for three purchases
    // shows that they were merged.
    EXPECT_EQ(there.skills[0].level, 2);
    EXPECT_EQ(there.freeSkillPoints, points - 3);
    EXPECT_EQ(there.actualSoftCurrency, silver - 1200);
    EXPECT_EQ(account.GetSkill(there.skills[0].id), 2);
}

// The point of a new level is spent before the server has confirmed the level.
TEST_F(SkillsPage, APointCannotBeSpentTwice) {
    OpenPage();
    int level = 0;
    // Raises the level on the server only and keeps the old one, which the client needs for its
    // announcement below.
    Change([&](CAccount& own) { level = own.info.level++; });
    // Delays the confirmation, so that the purchase below falls between claiming the point and the
    // server's answer.
    CLocalServer::SetFaults({{.hit = EHit::LevelSeenRequest, .fault = EFault::delay, .value = 1}});
    account.WasLeveledUp(level, level + 1, nullptr);
    world.WaitFor([&] { return Menu().MainMenuManager()->IsMenuActive(EMenuMain::NewUserLevel); });
    CMenuBase& popup = *Menu().MainMenuManager()->GetMenu(EMenuMain::NewUserLevel);
    popup.GetTransform().Find("SafeArea/Claim")->GetObject().Get<Button>()->Press();
    // Closing is the earliest moment after the claim, with the confirmation still on its way.
    world.WaitFor([&] { return popup.MenuState() == EMenuState::Closing; });
    Page().BuySkill(ESkillId::Damage);
    Page().FinalizePurchase();
    WaitUntilIdle();
    // Read before fetching, since Fetch could bring the client in line with the server and hide a
    // difference.
    const int points = account.FreeSkillPoints();
    EXPECT_EQ(points, Fetch().freeSkillPoints);
}

TEST_F(SkillsPage, RefusedPurchaseIsReturned) {
    OpenPage();
    const int points = account.FreeSkillPoints(), silver = account.Silver();
    auto* list = Page().InChildren<CSkillsPooledScrollRect>(true);
    CLocalServer::Running()->Faults().Set({{.hit = EHit::None,
                                            .fault = EFault::error,
                                            .value = static_cast<int>(EErrorState::InternalServerError),
                                            .handled = false}});
    list->GetPooledObject(0)->Buy();
    // Sends the purchase now. Otherwise it would wait for the page to be left, and no error would
    // come.
    Page().FinalizePurchase();
    WaitUntilIdle();
    world.Run(0.5f);
    EXPECT_TRUE(CBaseGame::Instance()->PersistentMenuManager().IsMenuActive(EMenuPersistent::Dialog));
    Fetch(); // like the button of the dialog
    WaitUntilIdle();
    // The point and the silver are back after the fetch, and the level shows "0" again, as for a
    // skill never bought.
    EXPECT_EQ(account.FreeSkillPoints(), points);
    EXPECT_EQ(account.Silver(), silver);
    EXPECT_EQ(TextOf(*list->GetPooledObject(0), "Row/Socket/Level/Number"), "0");
}

// The upgrade was made before a restart.
TEST_F(SkillsPage, ShowsTheOwnedLevelOfASkillWithAnUnconfirmedUpgrade) {
    SignIn([](CAccount& own) {
        own.MakeAdvanced();
        own.info.skills = {{ESkillId::Damage, 4}};
    });
    // The upgrade is answered with a timeout, so it stays unconfirmed for the whole test.
    CLocalServer::SetFaults({{.hit = EHit::BuySkillsAndPerskRequest,
                              .fault = EFault::error,
                              .value = static_cast<int>(EErrorState::ConnectionTimeout),
                              .handled = false}});
    // The order for level 5 has to exist before the menu opens, as it would after a restart.
    account.upgradeOrders.Take(ESkillId::Damage, 5);
    Open();
    // The owned level 4 is shown as "5". If the pending order counted already, the page would show
    // "6".
    EXPECT_EQ(TextOf(*Page().InChildren<CSkillsPooledScrollRect>(true)->GetPooledObject(1), "Row/Socket/Level/Number"),
              "5");
}

TEST_F(SkillsPage, PerkAppearsWhenItsRequirementIsOwned) {
    OpenPage();
    Page().SwitchTabs(1, false);
    world.Run(1);
    // The second perk requires the first and stays hidden until that one is owned.
    EXPECT_FALSE(Perk(EPerkId::MoreEnergy2));
    ASSERT_TRUE(Perk(EPerkId::MoreEnergy1)) << "nothing visible has its title";
    const int points = account.FreePerkPoints();
    Perk(EPerkId::MoreEnergy1)->button_Buy();
    EXPECT_FALSE(account.HasPerk(EPerkId::MoreEnergy1)) << "a dialog asks first";
    world.Run(0.5f);
    // Only the confirmation spends the point and makes the second perk appear.
    CPurchaseConfirmMenu::Current().Confirm();
    world.Run(0.5f);
    EXPECT_TRUE(account.HasPerk(EPerkId::MoreEnergy1));
    EXPECT_TRUE(Perk(EPerkId::MoreEnergy2));
    EXPECT_EQ(account.FreePerkPoints(), points - 1);
    // Looked up again, because the grid has changed since. Pressing the button of an owned perk
    // must not cost another point.
    Perk(EPerkId::MoreEnergy1)->button_Buy();
    EXPECT_EQ(account.FreePerkPoints(), points - 1);
}

TEST_F(SkillsPage, DialogShowsThePriceOfAPerk) {
    Open();
    CPurchaseConfirmMenu& dialog = CPurchaseConfirmMenu::Current();
    // Goes through all perks, so each configured price is compared with the label, formatted by
    // the same ToText. The callback is empty because nothing is bought.
    for (EPerkId perk : CConfigGameValues::perks().perkIds) {
        dialog.SetPerk([] {}, perk, nullptr);
        EXPECT_EQ(TextOf(dialog, "Sheet/Buy/Label"), ToText(CConfigGameValues::perks()[perk].Price)) << EnumName(perk);
    }
}

TEST_F(SkillsPage, SellsThreePacksOneAfterAnother) {
    OpenPage();
    const int skillPoints = account.FreeSkillPoints(), perkPoints = account.FreePerkPoints();
    // The offers are sold for money, so the purchasing service has to be ready before the first
    // press.
    world.WaitFor([] { return CBaseGame::Instance()->Purchasing().IsInited(); });
    const char* numbers[] = {"1/3", "2/3", "3/3"};
    auto* card = Page().InChildren<CSkillsPerksSpecialOffer>(true);
    for (const char* number : numbers) {
        ASSERT_TRUE(card->IsActive()) << number;
        EXPECT_EQ(TextOf(*card, "Flag/Label"), number);
        // The answer is given before each press, one for each of the three packs.
        ServicePanel::Answer("Buy");
        card->Get<Button>()->Press();
        // After the first two packs the number changes, and after the third the card disappears.
        world.WaitFor([&] { return !card->IsActive() || TextOf(*card, "Flag/Label") != number; });
        std::string last = Points();
        for (int frame = 0; frame < 120; frame++, world.Step()) {
            // Compares texts, which works because both counters keep four digits all the way from
            // "1 000 1 000" to "1 120 1 012".
            EXPECT_GE(Points(), last) << "both counters only rise";
            last = Points();
        }
        WaitUntilIdle();
    }
    EXPECT_FALSE(card->IsActive());
    EXPECT_EQ(account.FreeSkillPoints(), skillPoints + 120);
    EXPECT_EQ(account.FreePerkPoints(), perkPoints + 12);
    // Gives the counters time to reach their final values before the exact text is checked.
    world.Run(10);
    EXPECT_EQ(Points(), "1 120 1 012");
    const CTransportUserInfo there = Fetch();
    EXPECT_EQ(there.freeSkillPoints, account.FreeSkillPoints());
    EXPECT_EQ(there.freePerkPoints, account.FreePerkPoints());
}
