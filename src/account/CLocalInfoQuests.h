#pragma once
#include "data/ids/EQuestType.h"
#include "engine/CEvent.h"
#include "platform/core/OrderedMap.h"
#include <cstdint>
#include <optional>
#include <string>

struct CTransportActiveQuests;
struct CTransportActiveQuestsComplement;
struct CTransportQuest;
enum class EQuestId : int32_t;

// The current daily, weekly and monthly quests.
class CLocalInfoQuests {
public:
    struct CLocalInfoQuest {
        CLocalInfoQuest() = default;
        explicit CLocalInfoQuest(const CTransportQuest& data) { Update(data); }
        void Update(const CTransportQuest& data);

        int ProgressPoints = 0;
        int TargetProgressPoints = 0;
        EQuestId Id = {};
        std::string Guid;
        EQuestType Type = EQuestType::None;
        bool Claimed = false;
    };

    void Replace(const std::optional<CTransportActiveQuests>& data); // without data: changes nothing
    void Update(const CTransportActiveQuestsComplement& data);       // applies the changes caused by a request
    bool AreNew() const { return areNew; }                           // since their menu was last open
    void Seen() { areNew = false; }

    OrderedMap<EQuestType, int64_t> ExpirationTime;  // Daily, Weekly, Monthly
    OrderedMap<std::string, CLocalInfoQuest> quests; // by guid
    CEvent<> OnRefreshQuests;

private:
    friend class CLocalUserInfo; // stores areNew
    bool areNew = false;
};
