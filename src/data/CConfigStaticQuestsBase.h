#pragma once
#include "data/CQuestBase.h"
#include "platform/core/OrderedMap.h"

// The quests of which each day, week and month gets a few.
class CConfigStaticQuestsBase {
public:
    void AddQuest(const CQuestBase& quest);
    // From the game's own table, whichever table is asked.
    static const CQuestBase* GetQuest(EQuestId id, EQuestType type);

    OrderedMap<EQuestId, std::vector<CQuestBase>> allQuests;
    OrderedMap<EQuestType, std::vector<CQuestBase>> questsByType;
};
