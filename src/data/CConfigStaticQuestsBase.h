#pragma once
#include "data/CQuestBase.h"
#include "platform/core/OrderedMap.h"

// The quests that can be rolled for a day, week or month.
class CConfigStaticQuestsBase {
public:
    void AddQuest(const CQuestBase& quest);
    // Always searches the game's own table.
    static const CQuestBase* GetQuest(EQuestId id, EQuestType type);

    OrderedMap<EQuestId, std::vector<CQuestBase>> allQuests;
    OrderedMap<EQuestType, std::vector<CQuestBase>> questsByType;
};
