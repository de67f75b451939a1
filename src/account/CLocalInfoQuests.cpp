/*
 * Keeps the active quests by guid. A full record replaces them all, a complement overwrites or
 * adds just the quests it lists, and both then notify the listeners.
 */
#include "account/CLocalInfoQuests.h"
#include "account/CLocalUserInfo.h"
#include "net/records/CTransportActiveQuests.h"
#include "net/records/CTransportActiveQuestsComplement.h"

void CLocalInfoQuests::CLocalInfoQuest::Update(const CTransportQuest& data) {
    ProgressPoints = data.progressPoints;
    TargetProgressPoints = data.targetProgressPoints;
    Id = data.id;
    Guid = data.guid;
    Type = data.type;
    Claimed = data.isClaimed;
}

void CLocalInfoQuests::Replace(const std::optional<CTransportActiveQuests>& data) {
    if (!data)
        return;
    ExpirationTime.Set(EQuestType::Daily, data->expirationOfDailyQuests);
    ExpirationTime.Set(EQuestType::Weekly, data->expirationOfWeelkyQuests);
    ExpirationTime.Set(EQuestType::Monthly, data->expirationOfMonthlyQuests);
    quests.Clear();
    for (const CTransportQuest& quest : data->activeQuests)
        quests.Set(quest.guid, CLocalInfoQuest(quest));
    // Kept in the account, so the comparison is with the last daily expiration known there.
    int64_t& known = Account().nextQuestsRefresh;
    // A different daily expiration means a new set of quests. Once set, the mark stays through
    // further records until Seen clears it.
    areNew = areNew || known != data->expirationOfDailyQuests;
    known = data->expirationOfDailyQuests;
    // Comes last, so that listeners find the new quests and the mark in place.
    OnRefreshQuests.Invoke();
}

void CLocalInfoQuests::Update(const CTransportActiveQuestsComplement& data) {
    if (data.activeQuests.empty())
        return;
    for (const CTransportQuest& quest : data.activeQuests)
        quests.Set(quest.guid, CLocalInfoQuest(quest));
    OnRefreshQuests.Invoke();
}
