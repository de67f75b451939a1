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

// Shows highlight effects: some at once, others one after the other.
class CUiHighlightEffectController final : public CExtendedBehaviourBase {
    DESCRIBED(CUiHighlightEffectController)

public:
    struct SQueuedHighlight {
        EHighlightEffectId id = EHighlightEffectId::None;
        Ref<CAgent> agent;
        std::string text;
        uint32_t soundId = 0;
        EHighlightPosition position = EHighlightPosition::Middle;
    };

    void Init();
    void AddImmediately(EHighlightEffectId id, CAgent* target, std::string_view text = {},
                        EHighlightPosition position = EHighlightPosition::Middle, uint32_t soundId = 0);
    void AddToQueue(EHighlightEffectId id, CAgent* target, std::string_view text = {},
                    EHighlightPosition position = EHighlightPosition::Middle, uint32_t soundId = 0);

    Listeners<EHighlightEffectId> OnHighlightFired; // when its turn comes in the queue

private:
    void OnNewLevel(int level);
    void OnMaxHpChanged(int newValue, int addedValue);
    void ProcessQueue();
    CUiHighlightEffectBase* Take(EHighlightEffectId id); // null without a template
    void Return(CUiHighlightEffectBase& effect);

    std::vector<Ref<CUiHighlightEffectBase>> effects; // authored: the templates

    OrderedMap<EHighlightEffectId, std::vector<Ref<CUiHighlightEffectBase>>> pool;
    std::deque<SQueuedHighlight> queuedHighlight;
    Ref<CUiHighlightEffectBase> processingHighlight; // the one of the queue that is being shown
};
