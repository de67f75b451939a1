#pragma once
#include "net/records/CTransportUserInfo.h"
#include "server/CHitDispatcher.h"
#include "tests/pace/CGearEvaluator.h"
#include <random>

// Simulates a player with several runs a day on the local server, without ads or purchases. He collects all rewards,
// upgrades his equipment, learns skills, and buys what he needs.
class CSimulatedPlayer {
public:
    CSimulatedPlayer(const std::string& accounts, int seed, int runs);
    void Spend();

    const CTransportUserInfo& Own() const { return own; }
    EChapterId Chapter() const { return own.playerProgress.maxUnlockedChapter; }
    int Upgraded() const { return today.upgraded; } // item levels gained today
    float Share();                                  // strength relative to his chapter's requirement

    // A line about the day: progress, strength, rooms per run; his items, each as the first letter of its rarity and
    // its level, and the number of levels that lack only silver; his currencies; his rewards and purchases.
    std::string Describe();

private:
    struct SPurchase { // a possible purchase
        int silver, gold;
        bool isForLater;
        std::function<bool()> buy;
    };

    void SignIn();
    template <class R> Server::Response Serve(R request);
    template <class R> bool Do(R request);
    void FetchAccount();

    void Fight(EArenaEvent event);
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

    const int runs; // per day
    int64_t now = 1'800'000'000;
    int daysPlayed = 0;
    CHitDispatcher dispatcher;
    std::string token;
    CTransportUserInfo own;
    CGearEvaluator evaluator;
    std::vector<EItemId> wanted; // what he would equip if all his parts were used
    std::mt19937 chance;

    // today's statistics
    struct SStatistics {
        std::string runs;
        int crates = 0, upgraded = 0, trained = 0, deals = 0;
        std::string newChampions;
    } today;
};
