#pragma once
#include "net/records/CTransportUserInfo.h"
#include "server/CHitDispatcher.h"
#include "tests/pace/CGearEvaluator.h"
#include <random>

// Somebody who plays some runs an evening at the home server, without ads or money. He takes every gift, forges what
// he wears, learns what he can, and buys what he lacks.
class CSimulatedPlayer {
public:
    CSimulatedPlayer(const std::string& accounts, int seed, int runs);
    void Spend();

    int Evening() const { return evening; }
    const CTransportUserInfo& Own() const { return own; }
    EChapterId Chapter() const { return own.playerProgress.maxUnlockedChapter; }
    int Forged() const { return story.forged; } // this evening
    float Share();                              // of the gear that his chapter asks for

    // A line of the evening: how far, how strong, the runs' rooms; each thing he wears by its rarity's first letter and
    // its level, and so many levels for which only silver lacks; his purse; what he was given and bought.
    std::string Tell();

private:
    struct SWish { // something that can be bought
        int silver, gold;
        bool isForLater;
        std::function<bool()> buy;
    };

    void SignIn();
    template <class R> Server::Response Serve(R request);
    template <class R> bool Do(R request);
    void Look();

    void Fight(EArenaEvent event);
    void Collect();
    void Spin();
    void Open();
    void Shop();
    std::vector<SWish> Wishes();
    void AddForging(std::vector<SWish>& wishes);
    void AddTraining(std::vector<SWish>& wishes);
    void AddHunters(std::vector<SWish>& wishes);
    void AddWares(std::vector<SWish>& wishes);
    void Dress();
    void Plan();

    const int runs; // an evening
    int64_t now = 1'800'000'000;
    int evening = 0;
    CHitDispatcher dispatcher;
    std::string token;
    CTransportUserInfo own;
    CGearEvaluator wardrobe;
    std::vector<EItemId> wanted; // what he would wear if he could forge all his parts
    std::mt19937 chance;

    // of this evening
    struct SStory {
        std::string runs;
        int crates = 0, forged = 0, trained = 0, deals = 0;
        std::string hunters;
    } story;
};
