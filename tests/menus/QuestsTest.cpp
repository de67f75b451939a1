/*
 * Checks the order of the rows on the quest page, the badge on its main button, and what happens
 * when the daily quests expire while they are shown. The fixture edits the account at the server,
 * so each test calls Fetch before Open. Show then opens the page and one of its tabs, and Skip
 * moves the time forward.
 */
#include "data/ids/EChapterId.h"
#include "menus/quests/CQuestItem.h"
#include "menus/quests/CQuestsMenu.h"
#include "platform/ui/CanvasGroup.h"
#include "server/CAccount.h"
#include "tests/menus/MainMenuFixture.h"
#include "ui/screens/CMenuCumulativeMarker.h"
#include "ui/screens/CMenuMarkerController.h"

namespace {
class QuestsPage : public MainMenuFixture {
protected:
    QuestsPage() {
        SignIn();
        Change([](CAccount& own) { own.info.playerProgress = {EChapterId::Chapter3, EChapterId::Chapter3, 4}; });
    }
    CQuestsSubmenu& Page(int index) {
        return static_cast<CQuestsSubmenu&>(*Menu().GetMenu<CQuestsMenu>()->Tabs()[static_cast<size_t>(index)].Content);
    }
    void Show(int index) {
        Pages().Open(CMainTabs::EPage::Quests, false);
        world.Run(0.3f);
        Menu().GetMenu<CQuestsMenu>()->SwitchTabs(index, false);
        world.Run(0.3f);
    }
    bool IsCovered(int index) {
        return Page(index).GetTransform().Find("Expired")->GetObject().Get<CanvasGroup>()->Alpha() > 0;
    }
    int Badge() { return Menu().MarkerController()->GetStaticMarker(EMarkerStaticId::QuestsMainButton)->Value(); }
    // Hides the fixture's function of the same name, and adds half a second in which the page can
    // react to the new time.
    void Skip(int64_t seconds) {
        MainMenuFixture::Skip(seconds);
        world.Run(0.5f);
    }
};
} // namespace

TEST_F(QuestsPage, SortsClaimableQuestsFirst) {
    Change([](CAccount& own) {
        int i = 0;
        for (CTransportQuest& quest : own.info.quests->activeQuests)
            if (quest.type == EQuestType::Daily) {
                // Gives the daily quests three states in turn: the first is complete and claimed,
                // the second has no progress, the third is complete and unclaimed, and so on. The
                // index rises only in the next line, so both lines see the same number.
                quest.progressPoints = i % 3 == 1 ? 0 : quest.targetProgressPoints;
                quest.isClaimed = i++ % 3 == 0;
            }
    });
    Fetch();
    Open();
    Show(0);
    std::vector<CQuestItem*> rows = Page(0).AllInChildren<CQuestItem>();
    // Sorts by height from top to bottom, since the order of the children needn't be the order on
    // the screen.
    std::ranges::sort(rows, std::greater(), [](CQuestItem* row) { return row->GetTransform().Position().y; });
    std::string order;
    for (CQuestItem* row : rows)
        order += row->CanClaim() ? 'c' : row->IsComplete() ? 't' : 'p';
    order = order.substr(1); // without the first one, which counts the others
    // Each letter is replaced by its place in "cpt", so claimable rows come first, then those in
    // progress, then claimed ones. "ccpt" becomes 0, 0, 1, 2 and passes; "ctp" becomes 0, 2, 1 and
    // fails.
    EXPECT_TRUE(std::ranges::is_sorted(order, {}, [](char state) { return std::string("cpt").find(state); })) << order;
    EXPECT_EQ(Badge(), std::ranges::count(order, 'c'));
}

TEST_F(QuestsPage, ExpiresWhileOpenAndReloads) {
    Fetch();
    Open();
    Show(0);
    // A copy, because the entry itself goes away when the quests are replaced.
    const std::string first = account.quests.quests.EntryAt(0).key;
    const int64_t end = *account.quests.ExpirationTime.Find(EQuestType::Daily);
    auto left = [&] { return end - CBaseGame::Instance()->ServerHits().ServerTime.EpochTime(); };
    // Leaves 125 seconds, and the next skip 119: the overlay has to appear between the two, before
    // the quests really end. The remaining time is computed anew for each skip.
    Skip(left() - 125);
    EXPECT_FALSE(IsCovered(0));
    Skip(left() - 119);
    EXPECT_TRUE(IsCovered(0));
    Show(2);
    EXPECT_FALSE(IsCovered(2)) << "the monthly quests haven't expired";
    EXPECT_TRUE(account.quests.quests.Has(first)) << "quests must not be replaced while they are shown";
    // One second past the end, so that the server hands out new quests on the next fetch.
    Skip(left() + 1);
    Fetch(); // as the overlay's button does
    EXPECT_FALSE(account.quests.quests.Has(first));
    world.Run(0.5f);
    EXPECT_FALSE(IsCovered(0));
    EXPECT_TRUE(account.quests.AreNew());
}
