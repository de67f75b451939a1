#include "menus/quests/CQuestItem.h"
#include "menus/rewards/CRewardClaims.h"
#include "net/client/CDeviceId.h"
#include "net/hits/CUserInfoRequest.h"
#include "server/CAccount.h"
#include "server/CGameServer.h"
#include "server/CLocalServer.h"
#include "tests/menus/MenuStand.h"
#include "ui/screens/CVandTabButton.h"

namespace {
// A player with finished quests, signed in at the home server.
class RewardClaims : public MenuStand {
protected:
    RewardClaims() {
        SignIn();
        Change([](CAccount& own) {
            own.Advance(ETutorialState::MenuSkillPhaseCompleted);
            own.info.playerProgress = {EChapterId::Chapter3, EChapterId::Chapter3, 4};
            own.info.level = own.info.lastSeenlevel = 12;
            own.info.battlePass->kills = 700;
            own.arena.lastReward = ERewardId::ArenaLeague1Reward3;
            for (CTransportQuest& quest : own.info.quests->activeQuests)
                quest.progressPoints = quest.targetProgressPoints;
        });
        Fetch();
        Open();
        for (const auto& [guid, quest] : account.quests.quests)
            (quest.Type == EQuestType::Daily                 ? coins
             : quest.Type == EQuestType::DailyAlwaysIncluded ? crates
                                                             : others)
                .push_back(guid);
    }
    ~RewardClaims() override { CLocalServer::SetFaults({}); }

    void Press(const std::string& guid) {
        Pages().Open(CMainTabs::EPage::Quests, false);
        auto* row = static_cast<Component&>(Pages()).AllInChildren<CQuestItem>(true).front();
        row->Set(0, {guid});
        row->Claim(false);
    }
    bool IsTaken(const std::string& guid) { return CQuestsSubmenu::CQuestData{guid}.IsClaimed(); }

    std::vector<std::string> coins, crates, others;
};
} // namespace

TEST_F(RewardClaims, CountInTheFrameOfThePressAndOnlyOnce) {
    const int before = account.Gold() + account.Silver();
    for (const std::string& quest : coins) {
        Press(quest);
        Press(quest);
        EXPECT_TRUE(IsTaken(quest));
    }
    ExpectEqualPurses(); // one after another flies there
    EXPECT_GT(account.Gold() + account.Silver(), before);
}

// Whatever shines, twice, page by page.
TEST_F(RewardClaims, LeaveThePhoneWithWhatTheServerHolds) {
    using enum CMainTabs::EPage;
    for (CMainTabs::EPage page : {DailyRewards, TreasureJourney, Quests, Progress, Season, Arena}) {
        SCOPED_TRACE(EnumName(page));
        Pages().Open(page, false);
        world.Run(0.5f);
        Rest();
        world.Run(0.5f);
        const size_t place = static_cast<size_t>(page);
        bool isAnyTaken = false;
        for (int round = 0; round < 2; round++)
            for (Button* button : Pages().Tabs()[place].Content->AllInChildren<Button>())
                if (button->GetObject().Name() != "Back" && !dynamic_cast<CVandTabButton*>(button)) {
                    button->Press();
                    button->Press();
                    isAnyTaken |= CRewardClaims::Current()->IsUnderWay();
                    world.Step();
                }
        EXPECT_TRUE(isAnyTaken);
        ExpectEqualPurses();
    }
}

TEST_F(RewardClaims, WaitForACrateBeforeAnythingElseIsTaken) {
    Press(crates.front());
    Press(coins.front());
    EXPECT_FALSE(IsTaken(coins.front()));
    ExpectEqualPurses();
    Press(coins.front());
    EXPECT_TRUE(IsTaken(coins.front()));
    ExpectEqualPurses();
}

TEST_F(RewardClaims, AreLostNeitherByARefusalNorWithTheirAnswer) {
    const auto refusal = static_cast<int64_t>(EErrorState::InternalServerError);
    for (const std::string& quest : {coins.front(), crates.front()})
        for (bool isTaken : {false, true}) { // by the server, all the same
            Change([&](CAccount& own) {
                std::ranges::find(own.info.quests->activeQuests, quest, &CTransportQuest::guid)->isClaimed = false;
            });
            Fetch();
            CLocalServer::Running()->Faults().Set({{.fault = EFault::error, .value = refusal, .handled = isTaken}});
            Press(quest);
            EXPECT_TRUE(IsTaken(quest));
            Rest();
            world.WaitFor([&] {
                return !CRewardClaims::Current()->IsUnderWay({CRewardClaims::EKind::Quest, 0, quest});
            });
            EXPECT_FALSE(account.rewardsToClaim.WaitingForCrate());
            Fetch(); // as the connecting screen does
            EXPECT_EQ(IsTaken(quest), isTaken);
            ExpectEqualPurses();
        }
}
