/*
 * Requests enter through AddImmediately or AddToQueue, and a queued one is stored as a
 * SQueuedHighlight until its turn. The templates stay in one list, finished copies wait in the
 * pool, and the queue stands still as long as processingHighlight is set.
 */
#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include "hud/EHighlightEffectId.h"
#include "hud/EHighlightPosition.h"
#include "platform/core/Delegate.h"
#include "platform/core/OrderedMap.h"
#include <deque>
#include <string>
#include <vector>

class CAgent;
class CUiHighlightEffectBase;

// Shows highlight effects: some immediately, others in a queue.
class CUiHighlightEffectController final : public CExtendedBehaviourBase {
    DESCRIBED(CUiHighlightEffectController)

public:
    struct SQueuedHighlight {
        EHighlightEffectId id = EHighlightEffectId::None;
        // Checked when the turn comes, as the fighter may have died while waiting.
        Ref<CAgent> agent;
        // An own copy, though the methods take a view.
        std::string text;
        uint32_t soundId = 0;
        EHighlightPosition position = EHighlightPosition::Middle;
    };

    void Init();
    void AddImmediately(EHighlightEffectId id, CAgent* target, std::string_view text = {},
                        EHighlightPosition position = EHighlightPosition::Middle, uint32_t soundId = 0);
    void AddToQueue(EHighlightEffectId id, CAgent* target, std::string_view text = {},
                    EHighlightPosition position = EHighlightPosition::Middle, uint32_t soundId = 0);

    Listeners<EHighlightEffectId> OnHighlightFired; // for queued effects: when it is shown

private:
    void OnNewLevel(int level);
    void OnMaxHpChanged(int newValue, int addedValue);
    void ProcessQueue();
    CUiHighlightEffectBase* FindShown(EHighlightEffectId id, const CAgent* target);
    CUiHighlightEffectBase* Take(EHighlightEffectId id); // null if there is no template
    void Return(CUiHighlightEffectBase& effect);

    std::vector<Ref<CUiHighlightEffectBase>> effects; // authored: the templates

    // Free copies by id. An id has no list until its first copy is returned.
    OrderedMap<EHighlightEffectId, std::vector<Ref<CUiHighlightEffectBase>>> pool;
    std::deque<SQueuedHighlight> queuedHighlight;
    // Null lets the next entry start; immediate effects aren't recorded here.
    Ref<CUiHighlightEffectBase> processingHighlight; // the queued effect that is shown now
};
