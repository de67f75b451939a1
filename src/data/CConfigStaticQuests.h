/*
 * The game's actual quests, and the quest counts of each period.
 */
#pragma once
#include "data/CConfigStaticQuestsBase.h"

class CConfigStaticQuests final : public CConfigStaticQuestsBase {
public:
    CConfigStaticQuests();

    /* These must be constexpr, since the quest table uses them as goals. */
    static constexpr CQuestCount DailyQuestCount{5, 3};
    static constexpr CQuestCount WeeklyQuestCount{5, 2};
    static constexpr CQuestCount MonthlyQuestCount{3, 1};
};
