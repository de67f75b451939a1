/*
 * Puts a page through 30 rounds of random presses, with failing ads, cancelled purchases and lost
 * or refused requests, and compares the balances with the server's after each round. A round
 * scripts the faults, picks and presses buttons, answers the store panels and clears the faults
 * again. If an error dialog is up by then, Start reconnects and reopens the page before the
 * comparison. The page is the test's parameter, so a failure can be traced to it.
 */
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CUiSwitchableButton.h"
#include "menus/shop/CPurchaseConfirmMenu.h"
#include "menus/wheel/CLuckyWheelMenu.h"
#include "platform/maths/Random.h"
#include "platform/services/ServicePanel.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/PointerEvent.h"
#include "server/CAccount.h"
#include "server/CFaultScript.h"
#include "server/CLocalServer.h"
#include "services/CPurchasing.h"
#include "tests/content/start/CLocalBattleHost.h"
#include "tests/menus/MainMenuFixture.h"
#include "ui/screens/CVandTabButton.h"
#include <set>

namespace {
using EPage = CMainTabs::EPage;

class CUnreliableHost final : public CLocalBattleHost {
    void TryPlayRewarded(EAdSources source, std::function<void()> watched, std::function<void()> failed) override {
        // The upper bound of Random::Range is exclusive, as its use for array indices below shows.
        // This draws 0, 1 or 2, so one ad in three fails, and then without reaching the base
        // class.
        if (Random::Range(0, 3) > 0)
            CLocalBattleHost::TryPlayRewarded(source, std::move(watched), std::move(failed));
        else
            failed();
    }
};

// Presses random buttons on a page, while the store, ads and the server fail at random.
class PageMonkey : public MainMenuFixture, public testing::WithParamInterface<EPage> {
protected:
    PageMonkey() {
        SetBattleHost(std::make_unique<CUnreliableHost>());
        SignIn();
        // Gives plenty of currency and finished quests, so that random presses have something to
        // buy or claim.
        Change([](CAccount& own) {
            CTransportUserInfo& info = own.info;
            own.Advance(ETutorialState::MenuSkillPhaseCompleted);
            info.playerProgress = {EChapterId::Chapter5, EChapterId::Chapter5, 4};
            // lastSeenlevel is raised along with level, because a new level would open its own
            // menu over the page.
            info.level = info.lastSeenlevel = 30;
            info.actualHardCurrency = 9000;
            info.actualSoftCurrency = 90000;
            info.energy = 3;
            info.remainingLuckyWheelSpins = 200;
            info.churnPredictionState = EChurnPredictionState::Active;
            info.battlePass->kills = 2000;
            own.arena.lastReward = ERewardId::ArenaLeague2Reward3;
            for (CTransportQuest& quest : info.quests->activeQuests)
                quest.progressPoints = quest.targetProgressPoints;
            own.bonusPackTime = ServerNow() + 86400; // so that no offer covers the page
        });
        Start();
    }
    // Neither the faults nor the unreliable host may reach a later test.
    ~PageMonkey() override {
        CLocalServer::SetFaults({});
        SetBattleHost(nullptr);
    }

    // Serves as the beginning and as the way back after an error. The wheel is opened by a request
    // to its own menu, the other pages as plain tabs. The waiting at the end lets the page receive
    // its data before buttons are picked.
    void Start() {
        Reconnect();
        if (GetParam() == EPage::LuckyWheel)
            Menu().GetMenu<CLuckyWheelMenu>()->RequestOpen();
        else
            Pages().Open(GetParam(), false);
        WaitUntilIdle();
        world.Run(0.5f);
    }
    static bool IsAnErrorShown() {
        return CBaseGame::Instance()->PersistentMenuManager().IsMenuActive(EMenuPersistent::Dialog);
    }
    // A random button that doesn't lead to another page.
    Button* Choose() {
        static const std::set<std::string_view> otherPages = {"Back", "Try",    "Details", "Journey", "Info",
                                                              "Go",   "Reload", "Map",     "Battle"};
        // The page's value doubles as the index into the tabs, so EPage and the tabs must keep the
        // same order.
        const auto all = Pages().Tabs()[static_cast<size_t>(GetParam())].Content->AllInChildren<Button>();
        // Needs at least one button on the page, as an empty list has no valid index.
        Button* button = all[static_cast<size_t>(Random::Range(0, static_cast<int>(all.size())))];
        // Null means that the draw hit an excluded button. The caller doesn't draw again, so one
        // press of the round is used up.
        return otherPages.contains(button->GetObject().Name()) || dynamic_cast<CVandTabButton*>(button) ? nullptr
                                                                                                        : button;
    }
    void Press(Button& button) {
        PointerEvent click;
        if (auto* card = button.Get<CUiSwitchableButton>())
            card->OnClick(click);
        else
            button.Press();
        // Leaves time for a confirmation to open. It's then accepted in two cases of three and
        // left in the third.
        world.Run(0.4f);
        if (Menu().MainMenuManager()->IsMenuActive(EMenuMain::PurchaseConfirm))
            Random::Range(0, 3) > 0 ? CPurchaseConfirmMenu::Current().Confirm()
                                    : CPurchaseConfirmMenu::Current().Exit();
    }
    void AnswerAll() {
        const char* const answers[] = {"Buy", "Buy", "Cancel", "Decline"};
        // Waits before each look at the panel, because a finished request may open it and an
        // answer may start another request. "Buy" is listed twice and so makes up half of the
        // answers.
        for (WaitUntilIdle(); ServicePanel::IsOpen(); WaitUntilIdle()) {
            ServicePanel::Answer(answers[Random::Range(0, 4)]);
            world.Run(0.2f);
        }
        // The wheel may still be turning when no request is pending.
        world.WaitFor([this] { return !Menu().GetMenu<CLuckyWheelMenu>()->IsSpinning(); });
    }
};
} // namespace

TEST_P(PageMonkey, BalancesMatchTheServer) {
    // Sums up the client's balances and the server's items in one number. A level weighs as much
    // as 100 parts, so an item at level 3 with 7 parts adds 307.
    auto owned = [this] {
        int all = account.Gold() + account.Silver() + account.HolyWater() + account.LuckyWheelRemainingSpins();
        Change([&all](const CAccount& own) {
            for (const STransportItem& item : own.info.items)
                all += 100 * item.level + item.partsOnCurrentLevel;
        });
        return all;
    };
    int before = owned(), changes = 0;
    for (int round = 0; round < 30; round++) {
        // 0: a request is lost, 1: its response is lost, 2: an earlier request is refused
        const int failure = Random::Range(0, 5);
        // failure is 0 to 4, and from 2 on times is 0, so this script breaks nothing in three
        // rounds of five. skip is 0 or 1, so that the fault can also hit a second request rather
        // than the first.
        CLocalServer::SetFaults({{.skip = Random::Range(0, 2),
                                  .times = failure < 2 ? 1 : 0,
                                  .fault = EFault::error,
                                  .value = static_cast<int64_t>(EErrorState::InternalServerError),
                                  .handled = failure == 1}});
        std::string pressed;
        // A round with a lost request or response has a single press, the others up to three, so
        // that requests can overlap. It ends early once a menu covers the page.
        for (int press = 0; press < (failure < 2 ? 1 : 3) && !Menu().MainMenuManager()->IsActive(); press++)
            if (Button* button = Choose()) {
                // Collected before the press, so that the trace names the buttons in the order in
                // which they were used.
                pressed +=
                    Format("{0}/{1} ", button->GetTransform().Parent()->GetObject().Name(), button->GetObject().Name());
                // Sent ahead of the press, so that the button's own request follows one that is
                // refused. The empty callback ignores the error.
                if (failure == 2)
                    CBaseGame::Instance()->ServerHits().GetCrateForScrapHit(nullptr, [](EErrorState) {});
                Press(*button);
            }
        SCOPED_TRACE(pressed + ToText(failure));
        AnswerAll();
        // Comes before Start, as a fault that no press has used up could otherwise hit the
        // reconnection.
        CLocalServer::SetFaults({});
        if (IsAnErrorShown())
            Start();
        ExpectEqualBalances();
        // Whether a purchase was made, cancelled or declined, it must not stay in the queue.
        EXPECT_FALSE(CPurchasing::HaveSomePurchasesToProcess());
        Menu().MainMenuManager()->CloseAllMenus(); // such as the offers after a crate
        changes += std::exchange(before, owned()) != before;
    }
    EXPECT_GT(changes, 0);
}

// Each page becomes a test of its own, named after its enum value.
INSTANTIATE_TEST_SUITE_P(On, PageMonkey,
                         testing::Values(EPage::Shop, EPage::Arena, EPage::BattlePass, EPage::Progress, EPage::Quests,
                                         EPage::DailyRewards, EPage::LuckyWheel, EPage::Boosters,
                                         EPage::TreasureJourney),
                         [](const auto& page) { return EnumName(page.param); });
