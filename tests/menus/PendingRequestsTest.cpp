/*
 * Presses one button that sends a request and checks that the balances match the server's,
 * whatever becomes of that request. The table pairs each button with its page and a function that
 * presses it. For each outcome the test refills the account with Prepare, scripts the fault,
 * presses twice and, in some cases, reconnects or restarts before the answer. Prepare has to come
 * before the fault, or its own requests could be the ones that fail.
 */
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CUiSwitchableButton.h"
#include "data/ids/EChapterId.h"
#include "menus/boosters/CBoosterMenuItem.h"
#include "menus/map/CScrapCrate.h"
#include "menus/quests/CQuestItem.h"
#include "menus/shop/CPurchaseConfirmMenu.h"
#include "menus/skills/CSkillsMenu.h"
#include "menus/wheel/CLuckyWheelDeal.h"
#include "menus/wheel/CLuckyWheelMenu.h"
#include "platform/storage/Json.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/PointerEvent.h"
#include "server/CAccount.h"
#include "server/CFaultScript.h"
#include "server/CLocalServer.h"
#include "tests/menus/MainMenuFixture.h"

namespace {
using EPage = CMainTabs::EPage;

// A row of the table and the parameter of a test. The name becomes part of the test's name, so it
// must be unique and consist of letters, digits or underscores.
struct SRequestingButton {
    const char* name;
    EPage page;
    std::function<void(Component& page)> press;
};

// Returns a function that presses the card at this path. The path is captured by value, since the
// parameter is gone by the time of the press. The card is looked up at each press, so no pointer
// outlives a reload of the menu.
std::function<void(Component&)> Card(std::string path) {
    return [path](Component& page) {
        SceneObject& card = page.GetTransform().Find(path)->GetObject();
        PointerEvent click;
        if (auto* switchable = card.Get<CUiSwitchableButton>())
            switchable->OnClick(click);
        else
            card.Get<Button>()->Press();
    };
}
// Claims the first quest of the given type, whichever row shows it: the page's first row is simply
// set to that quest. The quest is searched at the time of the press, when the account has been
// refilled. If there is none, nothing is pressed.
std::function<void(Component&)> Quest(EQuestType type) {
    return [type](Component& page) {
        for (const auto& [guid, quest] : Account().quests.quests)
            if (quest.Type == type) {
                auto* row = page.AllInChildren<CQuestItem>(true).front();
                row->Set(0, {guid});
                return row->Claim(false);
            }
    };
}

const SRequestingButton buttons[] = {
    {"Silver", EPage::Shop, Card("List/Page/Silver/Small")},
    {"Crate", EPage::Shop, Card("List/Page/Crates/Church")},
    {"FreeCrate", EPage::Shop, Card("List/Page/FreeCrates/Free")},
    {"Pack", EPage::Shop, Card("List/Page/FreePack/Free")},
    {"Deal", EPage::Shop, Card("List/Page/Deals/Rows/Row1/Deal2")},
    {"Energy", EPage::Shop, Card("List/Page/Energy/ForAd")},
    {"Tier", EPage::BattlePass, Card("SafeArea/List/Rows/Next/Buy")},
    {"Quest", EPage::Quests, Quest(EQuestType::Daily)},
    {"QuestWithCrate", EPage::Quests, Quest(EQuestType::DailyAlwaysIncluded)},
    {"Spins", EPage::LuckyWheel,
     [](Component& page) {
         page.GetTransform().Find("SafeArea/Deals/Energy")->GetObject().Get<CLuckyWheelDeal>()->Buy();
     }},
    {"Spin", EPage::LuckyWheel, [](Component& page) { page.Get<CLuckyWheelMenu>()->Spin(); }},
    {"Booster", EPage::Boosters, [](Component& page) { page.AllInChildren<CBoosterMenuItem>(true)[1]->OnBuy(); }},
    {"Scrap", EPage::Map, [](Component& page) { page.InChildren<CScrapCrate>(true)->Claim(); }},
    {"Skill", EPage::Skills,
     [](Component& page) {
         // The order leaves through upgradeOrders. Sending it right away makes sure that the
         // request meets the fault scripted for this outcome.
         page.Get<CSkillsMenu>()->BuySkill(ESkillId::Damage);
         Account().upgradeOrders.Send();
     }},
};

// A player who can afford everything.
class PendingRequests : public MainMenuFixture, public testing::WithParamInterface<SRequestingButton> {
protected:
    // Only signs in and opens the menu. The balances are left to Prepare, as they have to be
    // renewed for each outcome.
    PendingRequests() {
        SignIn();
        Open();
    }
    ~PendingRequests() override { CLocalServer::SetFaults({}); }

    // Undoes what the previous outcome has used up, as all outcomes share one fixture. Balances
    // are set rather than increased, and limits such as bought deals, claimed quests and the free
    // crate's time are reset, so the same button can be pressed again.
    void Prepare() {
        Change([](CAccount& own) {
            CTransportUserInfo& info = own.info;
            own.Advance(ETutorialState::MenuPerkPhaseCompleted);
            info.playerProgress = {EChapterId::Chapter5, EChapterId::Chapter5, 4};
            // Both are set, because a level that hasn't been seen would open its own menu over the
            // page.
            info.level = info.lastSeenlevel = 30;
            info.actualHardCurrency = 9000;
            info.actualSoftCurrency = 90000;
            info.energy = 20;
            info.scrap = 1000;
            info.freeSkillPoints = 100;
            info.battlePass->kills = 100;
            info.remainingLuckyWheelSpins = 20;
            info.nextFreeChestTime = 0;
            // Replaces all custom data with this one entry, so the free pack can be claimed again.
            info.customPlayerData = {{ECustomPlayerData::BestFreePackEverClaimed, false}};
            for (CTransportDailyDeal& deal : info.dailyDeals.deals)
                deal.boughtsCount = 0;
            info.churnPredictionState = EChurnPredictionState::Active;
            // Starts without boosters, so that one bought in an earlier outcome isn't carried
            // over.
            info.boosters->boosters.clear();
            for (CTransportQuest& quest : info.quests->activeQuests) {
                quest.progressPoints = quest.targetProgressPoints;
                quest.isClaimed = false;
            }
            own.adsEnd = 0;                          // renews the ads
            own.bonusPackTime = ServerNow() + 86400; // so that no offer covers the page
        });
        Fetch();
        WaitUntilIdle();
        Account().battlePass.LastSeenTime = ServerNow(); // or its offer would open
        // The wheel is opened by a request to its own menu, the other pages as plain tabs.
        if (GetParam().page == EPage::LuckyWheel)
            Menu().GetMenu<CLuckyWheelMenu>()->RequestOpen();
        else
            Pages().Open(GetParam().page, false);
        world.Run(0.5f);
        WaitUntilIdle(); // until the page has its data
    }
    // Writes the server's balances into one text, which the test compares before and after the
    // press. Items and skill points aren't included, so a button has to change at least one of the
    // listed values to be noticed.
    std::string Owned() {
        std::string all;
        Change([&](const CAccount& own) {
            const CTransportUserInfo& info = own.info;
            all = Format("{0} {1} {2} {3} {4} {5} {6}", info.actualHardCurrency, info.actualSoftCurrency, info.energy,
                         info.holyWater, info.scrap, info.remainingLuckyWheelSpins, Json::Write(*info.boosters));
        });
        return all;
    }
    void Press() {
        Component& page = *Pages().Tabs()[static_cast<size_t>(GetParam().page)].Content;
        // The world doesn't run between the two presses, so the second comes before the first can
        // have been answered.
        GetParam().press(page);
        GetParam().press(page);
        // The world runs first, as part of the condition, so that a confirmation has time to open.
        // Buttons that don't ask for one skip the step.
        if (world.Run(0.4f); Menu().MainMenuManager()->IsMenuActive(EMenuMain::PurchaseConfirm))
            CPurchaseConfirmMenu::Current().Confirm();
    }
};
} // namespace

TEST_P(PendingRequests, BalancesMatchTheServerAfterEveryOutcome) {
    enum ENext { Stays, Leaves, ClosesTheApp };
    // A refusal and a timeout are both errors, but after a timeout the client can't know whether
    // the request was carried out.
    const auto refusal = static_cast<int64_t>(EErrorState::InternalServerError),
               timeout = static_cast<int64_t>(EErrorState::ConnectionTimeout);
    const struct {
        const char* name;
        // Without an entry in the table, the default fault counts as handled. The last check
        // relies on this for "answered" and "answer lost".
        CFault fault{};
        ENext next = Stays;
    } outcomes[] = {
        {"answered"},
        {"refused", {.fault = EFault::error, .value = refusal, .handled = false}},
        {"request lost", {.fault = EFault::error, .value = timeout, .handled = false}},
        {"answer lost", {.fault = EFault::error, .value = timeout}},
        {"answered late", {.fault = EFault::delay, .value = 1}},
        {"menu reloaded meanwhile", {.fault = EFault::delay, .value = 1}, Leaves},
        {"app closed", {.fault = EFault::delay, .value = 1}, ClosesTheApp},
    };
    for (const auto& outcome : outcomes) {
        SCOPED_TRACE(outcome.name);
        Prepare();
        // Read after Prepare, so that the refill itself doesn't pass for an effect of the button.
        const std::string before = Owned();
        CLocalServer::SetFaults({outcome.fault});
        Press();
        if (outcome.next == Leaves) {
            // The answer is still delayed at this point, so the menu is reloaded while the request
            // is pending.
            Reconnect();
        } else if (outcome.next == ClosesTheApp) {
            // Restart alone isn't enough: the menu has to be opened again for the checks below.
            Restart();
            Open();
        }
        WaitUntilIdle();
        // From here on the server must answer normally, as the comparison may need a reconnection
        // first.
        CLocalServer::SetFaults({});
        // The menu is asked for anew at each check, because it may have been replaced by a reload
        // or a restart.
        world.WaitFor([this] { return !Menu().GetMenu<CLuckyWheelMenu>()->IsSpinning(); });
        // A dialog at this point means that the request has failed. Reconnecting fetches the
        // server's state, with which the client then has to agree.
        if (CBaseGame::Instance()->PersistentMenuManager().IsMenuActive(EMenuPersistent::Dialog))
            Reconnect();
        ExpectEqualBalances();
        if (outcome.fault.handled && outcome.next != ClosesTheApp) { // the server may not have received the request
            // Without this check, a button that did nothing would pass, since untouched balances
            // are equal, too.
            EXPECT_NE(Owned(), before) << "nothing was requested";
        }
    }
}

// Each button becomes a test of its own that goes through all outcomes.
INSTANTIATE_TEST_SUITE_P(For, PendingRequests, testing::ValuesIn(buttons),
                         [](const auto& button) { return std::string(button.param.name); });
