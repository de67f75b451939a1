#pragma once
#include "data/SMinMax.h"
#include "data/ids/EQuestDifficulty.h"
#include "data/ids/EQuestType.h"
#include "data/ids/ERewardId.h"
#include <vector>

enum class EChapterId : int32_t;
enum class EQuestId : int32_t;

// A quest that can be rolled for a day, a week or a month.
struct CQuestBase {
    CQuestBase(EQuestId id, EQuestType type, EChapterId unlockChapter, SMinMax progressPoints,
               std::vector<ERewardId> reward, bool isAlwaysGenerated, EQuestDifficulty difficulty);

    bool isAlwaysGenerated;
    EQuestId id;
    EQuestDifficulty difficulty;
    EQuestType type;
    EChapterId unlockChapter; // or None
    SMinMax progressPoints;   // range for the random goal
    std::vector<ERewardId> reward;
};

// The number of quests rolled for a period.
struct CQuestCount {
    int normalQuestsCount;
    int hardQuestsCount;
};
