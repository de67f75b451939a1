/*
 * Describes one use of a super item: which item, how long it lasts and whether it started by
 * itself. The clock does not start in Get, so the end time is unknown until StartTime is set.
 */
#pragma once
#include "agents/actions/CAgentActionFactory.h"
#include "run/CInitialPlayerInfo.h"
#include <optional>

// The hero uses his super item.
class CAgentActionUseSuperItem final
    : public CPooledAgentAction<CAgentActionUseSuperItem, EAgentActionType::UseSuperItem> {
public:
    static CAgentActionUseSuperItem* Get(CAgent* owner, CInitialPlayerInfo::SSuperItem item, float duration,
                                         bool autoActivate) {
        CAgentActionUseSuperItem* action = Take(owner);
        action->Item = item;
        action->Duration = duration;
        action->IsAutoActivateItem = autoActivate;
        // Cleared because a start time left from an earlier use would give a false end.
        action->StartTime = std::nullopt;
        return action;
    }
    // With a start at 30 and a duration of 5 this gives 35.
    std::optional<float> EndTime() const { return StartTime ? std::optional(*StartTime + Duration) : std::nullopt; }

    CInitialPlayerInfo::SSuperItem Item;
    std::optional<float> StartTime; // none until it takes effect
    float Duration = 0;
    bool IsAutoActivateItem = false;
};
