#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include "platform/animation/Sequence.h"
#include <string_view>

class Canvas;
class CanvasGroup;
class Text;

// A short message that rises, stays and fades, also during a pause.
class CUiSimpleTooltip final : public CExtendedBehaviourBase {
    DESCRIBED(CUiSimpleTooltip)

public:
    void Init();
    void SetText(std::string_view content); // replaces the current message
    void SetTextLocalized(std::string_view contentLangKey);
    void SetActive(bool state);
    static void FadeOutAll(); // before their time is over

private:
    void FadeOut();
    void HideAtEnd();

    // authored
    Ref<Text> text;
    Ref<CanvasGroup> canvasGroup;
    Ref<Transform> holder;

    Ref<Canvas> canvas;
    Sequence showSequence;
};
