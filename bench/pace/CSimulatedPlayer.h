#pragma once
#include "bench/pace/CGearEvaluator.h"
#include "bench/pace/SAttempt.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "net/records/CTransportUserInfo.h"
#include "server/CHitDispatcher.h"
#include "tests/content/bot/CBot.h"

class CInitialPlayerInfo;
struct SPlayedRun;

// How a simulated player plays.
struct SPlayStyle {
    float reaction = CBot::usualReaction; // seconds between seeing and acting
    int runs = 5;                         // per day
    // The last one that he plays.
    int chapters = CConfigGameValues::chapters().GetMaxChapter()->chapterOrder;
    bool isArena = false; // he plays the arena's events; the results of his runs in chapters are estimated
};

// Simulates a player with several runs a day on the local server, without ads or purchases. A bot plays each run with
// exactly his equipment. He collects all rewards, upgrades his equipment, learns skills, and buys what he needs.
class CSimulatedPlayer {
public:
    CSimulatedPlayer(const std::string& accounts, int seed, const SPlayStyle& style);
    void PlayDay();
    bool HasFinished() const; // cleared his last chapter

    const std::vector<SAttempt>& Attempts() const { return attempts; } // in chapters
    const std::vector<SAttempt>& Events() const { return events; }     // in events of the arena

    // A line about the day: progress, strength, rooms per run; his items, each as the first letter of its rarity and
    // its level, and the number of levels that lack only silver; his currencies; his rewards and purchases.
    std::string DescribeDay();

private:
    struct SPurchase { // a possible purchase
        int silver, gold;
        bool isForLater;
        std::function<bool()> buy;
    };

    EChapterId Chapter() const { return own.playerProgress.maxUnlockedChapter; }
    void SignIn();
    template <class R> Server::Response Serve(R request);
    template <class R> bool Do(R request);
    void FetchAccount();

    float Share(); // strength relative to his chapter's requirement
    void Fight();
    void PlayEvents(); // each event of his league once, without energy or rewards
    std::shared_ptr<CInitialPlayerInfo> PrepareRun(int battleId, int seed, EArenaEvent event);
    SAttempt Describe(const SPlayedRun& run, EArenaEvent event, float gear) const;
    void Collect();
    void Spin();
    void Open();
    void Shop();
    std::vector<SPurchase> PossiblePurchases();
    void AddItemUpgrades(std::vector<SPurchase>& purchases);
    void AddSkillsAndPerks(std::vector<SPurchase>& purchases);
    void AddChampions(std::vector<SPurchase>& purchases);
    void AddShopProducts(std::vector<SPurchase>& purchases);
    void Equip();
    void Plan();

    const SPlayStyle style;
    int64_t now = 1'800'000'000;
    int daysPlayed = 0;
    CHitDispatcher dispatcher;
    std::string token;
    CTransportUserInfo own;
    CGearEvaluator evaluator;
    std::vector<EItemId> wanted; // what he would equip if all his parts were used
    std::vector<SAttempt> attempts, events;

    // today's statistics
    struct SStatistics {
        std::string runs;
        int crates = 0, upgraded = 0, trained = 0, deals = 0;
        std::string newChampions;
    } today;
};
