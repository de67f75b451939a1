#include "data/CConfigStaticQuestsBase.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticQuests.h"
#include "data/Rows.h"

CQuestBase::CQuestBase(EQuestId pId, EQuestType pType, EChapterId pUnlockChapter, SMinMax pProgressPoints,
                       std::vector<ERewardId> pReward, bool pIsAlwaysGenerated, EQuestDifficulty pDifficulty)
    : isAlwaysGenerated(pIsAlwaysGenerated), id(pId), difficulty(pDifficulty), type(pType),
      unlockChapter(pUnlockChapter), progressPoints(pProgressPoints), reward(std::move(pReward)) {}

void CConfigStaticQuestsBase::AddQuest(const CQuestBase& pQuest) {
    RowOrNew(allQuests, pQuest.id).push_back(pQuest);
    RowOrNew(questsByType, pQuest.type).push_back(pQuest);
}

const CQuestBase* CConfigStaticQuestsBase::GetQuest(EQuestId id, EQuestType type) {
    for (const CQuestBase& quest : RowOf("Quests", CConfigGameValues::quests().questsByType, type))
        if (quest.id == id)
            return &quest;
    return nullptr;
}
