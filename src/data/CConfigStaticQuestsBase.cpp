/*
 * Stores each quest by id and by type, and finds one by both together.
 */
#include "data/CConfigStaticQuestsBase.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticQuests.h"
#include "data/Rows.h"

CQuestBase::CQuestBase(EQuestId id, EQuestType type, EChapterId unlockChapter, SMinMax progressPoints,
                       std::vector<ERewardId> reward, bool isAlwaysGenerated, EQuestDifficulty difficulty)
    : isAlwaysGenerated(isAlwaysGenerated), id(id), difficulty(difficulty), type(type), unlockChapter(unlockChapter),
      progressPoints(progressPoints), reward(std::move(reward)) {}

// Each map gets its own copy, so a later change to one isn't seen in the other.
void CConfigStaticQuestsBase::AddQuest(const CQuestBase& quest) {
    RowOrNew(allQuests, quest.id).push_back(quest);
    RowOrNew(questsByType, quest.type).push_back(quest);
}

// The type picks the list before the id is searched, because one id can stand for several quests:
// KillBosses exists as a daily, weekly and monthly one.
const CQuestBase* CConfigStaticQuestsBase::GetQuest(EQuestId id, EQuestType type) {
    return FindIn(RowOf("Quests", CConfigGameValues::quests().questsByType, type), id, &CQuestBase::id);
}
