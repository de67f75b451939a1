#pragma once
#include "data/SMinMax.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EQuestDifficulty.h"
#include "data/ids/EQuestType.h"
#include "data/ids/ERewardId.h"
#include <vector>

enum class EQuestId : int32_t;

// A task that can be drawn for a day, a week or a month.
struct CQuestBase {
    CQuestBase(EQuestId id, EQuestType type, EChapterId unlockChapter, SMinMax progressPoints,
               std::vector<ERewardId> reward, bool isAlwaysGenerated, EQuestDifficulty difficulty);

    bool isAlwaysGenerated;
    EQuestId id;
    EQuestDifficulty difficulty;
    EQuestType type;
    EChapterId unlockChapter; // or None
    SMinMax progressPoints;   // the goal is drawn from these
    std::vector<ERewardId> reward;
};

// How many quests are drawn at once.
struct CQuestCount {
    int normalQuestsCount;
    int hardQuestsCount;
};
