/*
 * Creates quests, counts their progress and replaces them when a period ends. A table links each
 * period to its main quest and to the quests that count completions, so finishing one quest can
 * advance others. Count notes the guids of quests it advances in the account, and ChangedQuests
 * turns these into the part of a response that updates the game. RollQuests saves earned rewards
 * before it removes old quests, then draws new ones by difficulty.
 */
#include "server/Quests.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticQuests.h"
#include "data/CConfigStaticRewards.h"
#include "data/CSubtractiveRandom.h"
#include <algorithm>

namespace {
// The quests of a period, and the quests that count them: `one` counts each completed quest, `all` the completed main
// quest.
struct SPeriod {
    EQuestType type, mainType;
    EQuestId one, all;
    CQuestCount count;
};
using Quests = CConfigStaticQuests;
// Monthly has no quest that counts its main quest. Count ignores None, so the chain ends there.
constexpr SPeriod periods[] = {
    {EQuestType::Daily, EQuestType::DailyAlwaysIncluded, EQuestId::CompleteDailyQuests,
     EQuestId::CompleteAllDailyQuests, Quests::DailyQuestCount},
    {EQuestType::Weekly, EQuestType::WeeklyAlwaysIncluded, EQuestId::CompleteWeeklyQuests,
     EQuestId::CompleteAllWeeklyQuests, Quests::WeeklyQuestCount},
    {EQuestType::Monthly, EQuestType::MonthlyAlwaysIncluded, EQuestId::CompleteMonthlyQuests, EQuestId::None,
     Quests::MonthlyQuestCount},
};

bool IsComplete(const CTransportQuest& quest) { return quest.progressPoints >= quest.targetProgressPoints; }

CTransportQuest CreateQuest(const CQuestBase& row, CSubtractiveRandom& random) {
    CTransportQuest quest;
    quest.id = row.id;
    quest.type = row.type;
    quest.guid = CAccount::NewId();
    // The upper bound is exclusive, hence the + 1: a range of 3 to 5 can give 3, 4 or 5.
    quest.targetProgressPoints = random.Next(row.progressPoints.min, row.progressPoints.max + 1);
    return quest;
}

// The quest menu doesn't pay out a third booster of a kind, so uncollected quests don't either.
bool CanTakeBoosters(const CAccount& account, const std::vector<ERewardId>& rewards) {
    constexpr int maxCount = 2;
    auto isFull = [&](EBoosterId booster) {
        return std::ranges::any_of(account.info.boosters->boosters, [=](const CTransportBooster& own) {
            return own.boosterId == booster && own.ownedCount >= maxCount;
        });
    };
    // A single full booster blocks the whole reward list. Rewards that aren't constant packs are
    // not examined and don't block.
    return std::ranges::none_of(rewards, [&](ERewardId id) {
        const auto* pack =
            dynamic_cast<const CConfigStaticRewards::CRewardConstant*>(&CConfigGameValues::rewards()[id]);
        return pack && std::ranges::any_of(pack->boosters, isFull);
    });
}

// Too hard for a daily quest, assuming three runs a day: finishing a chapter undamaged, or killing more bosses than
// three runs have.
bool IsTooHard(const CQuestBase& row, const CAccount& account) {
    if (row.type != EQuestType::Daily)
        return false;
    if (row.id != EQuestId::KillBosses)
        return row.id == EQuestId::WinAnyChapterWithoutGettingDamaged;
    const auto& chapter = *CConfigGameValues::chapters()[account.info.playerProgress.maxUnlockedChapter];
    // Integer division: 7 boss rooms count as 3 bosses a run, or 9 in three runs, so a quest for
    // at least 10 is too hard.
    const int bossesOfRun = static_cast<int>(chapter[EArenaEvent::Standard]->bossRooms.size()) / 2;
    constexpr int runs = 3;
    return row.progressPoints.min > runs * bossesOfRun;
}
} // namespace

void Server::Count(CAccount& account, EQuestId id, int64_t times) {
    if (id == EQuestId::None || times <= 0)
        return;
    // Follow-up counts wait until the loop is done, so that all quests of this id are advanced
    // before the nested calls walk the same list.
    std::vector<EQuestType> completed;
    for (CTransportQuest& quest : account.info.quests->activeQuests) {
        if (quest.id != id || IsComplete(quest))
            continue;
        // Capped at the target: 8 of 10 plus 5 gives 10. The minimum is taken in 64 bits, so a
        // large `times` can't overflow before the cast.
        quest.progressPoints =
            static_cast<int>(std::min<int64_t>(quest.targetProgressPoints, quest.progressPoints + times));
        if (!Contains(account.changedQuests, quest.guid))
            account.changedQuests.push_back(quest.guid);
        if (IsComplete(quest))
            completed.push_back(quest.type);
    }
    // Each quest completed just now advances its counting quest by 1, which may complete that one
    // in turn. Complete quests are skipped above, so the recursion ends.
    for (EQuestType type : completed)
        for (const SPeriod& period : periods)
            if (type == period.type || type == period.mainType)
                Count(account, type == period.type ? period.one : period.all);
}

// Returns the quests in their active order. Guids of quests that have since been removed drop out.
CTransportActiveQuestsComplement Server::ChangedQuests(const CAccount& account) {
    CTransportActiveQuestsComplement changed;
    for (const CTransportQuest& quest : account.info.quests->activeQuests)
        if (Contains(account.changedQuests, quest.guid))
            changed.activeQuests.push_back(quest);
    return changed;
}

void Server::RollQuests(CAccount& account, EQuestType type, CRewardBuilder& uncollected, SHitContext& context) {
    // `type` must be one of the three period types; a main type has no entry here, and the result
    // isn't checked.
    const SPeriod& period = *std::ranges::find(periods, type, &SPeriod::type);
    const auto& table = CConfigGameValues::quests().questsByType;
    std::vector<CTransportQuest>& active = account.info.quests->activeQuests;
    // The predicate also saves rewards as it goes. Every old quest of the period is removed,
    // whether or not its reward could be saved.
    std::erase_if(active, [&](const CTransportQuest& old) {
        if (old.type != period.type && old.type != period.mainType)
            return false;
        // A quest whose row no longer exists is dropped without a reward.
        const CQuestBase* row = Quests::GetQuest(old.id, old.type);
        if (row && IsComplete(old) && !old.isClaimed && CanTakeBoosters(account, row->reward))
            uncollected.Add(row->reward);
        return true;
    });

    active.push_back(CreateQuest(table.At(period.mainType).front(), context.random));
    std::vector<const CQuestBase*> others;
    int normal = period.count.normalQuestsCount, hard = period.count.hardQuestsCount;
    // Takes a quest only while its difficulty has places left. A count below zero simply stays
    // closed.
    auto take = [&](const CQuestBase& row) {
        int& remaining = row.difficulty == EQuestDifficulty::Hard ? hard : normal;
        if (remaining-- > 0)
            active.push_back(CreateQuest(row, context.random));
    };
    for (const CQuestBase& row : table.At(period.type)) {
        if (row.unlockChapter != EChapterId::None && !account.HasReached(row.unlockChapter))
            continue;
        // Fixed quests are taken during this pass, so they use up places before the random ones
        // are drawn.
        if (row.isAlwaysGenerated)
            take(row);
        else if (!IsTooHard(row, account)) // every chapter has enough other quests
            others.push_back(&row);
    }
    // Draws without repetition until the list is empty, even if one difficulty is already full,
    // because the other may still have places. Surplus draws are ignored by `take`.
    while (!others.empty()) {
        auto chosen = others.begin() + context.random.Next(static_cast<int>(others.size()));
        take(**chosen);
        others.erase(chosen);
    }
}
