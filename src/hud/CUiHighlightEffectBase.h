#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include "hud/EHighlightEffectId.h"
#include "hud/EHighlightPosition.h"
#include "platform/core/Delegate.h"

class CAgent;
class Text;
class Transform;

// A short labelled icon that follows a fighter: a dodge, healing, a new level.
class CUiHighlightEffectBase : public CExtendedBehaviourBase {
    DESCRIBED(CUiHighlightEffectBase)

public:
    void Init(Delegate<CUiHighlightEffectBase&> whenComplete);
    virtual void Play(CAgent* target, std::string_view newText, EHighlightPosition newPosition, uint32_t soundId);
    EHighlightEffectId Id() const { return id; }
    const CAgent* Target() const; // null: it isn't shown

protected:
    void OnLateUpdate() override;

private:
    void Follow();

    // authored
    EHighlightEffectId id = EHighlightEffectId::None;
    float duration = 1;
    Ref<Text> text;
    Ref<Transform> rays; // optional; stay behind the fighter when the text has to move aside

    float startTime = 0;
    Delegate<CUiHighlightEffectBase&> onComplete;
    Ref<CAgent> targetAgent;
    EHighlightPosition position = EHighlightPosition::Middle;
};
