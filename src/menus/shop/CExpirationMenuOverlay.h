#pragma once
#include "engine/CExtendedBehaviour.h"
#include <functional>

class Button;
class CanvasGroup;
class CUiSwitchableButton;
class Text;

// Covers what has run out, or is switched off, says why, and offers to load it anew. Its owner says when to look again.
class CExpirationMenuOverlay final : public CExtendedBehaviour {
    DESCRIBED(CExpirationMenuOverlay)

public:
    using Question = std::function<bool()>;
    // Without questions: the daily deals, which can be loaded anew at any time by starting the game again.
    void Init(Question newIsExpired = nullptr, Question isReadyToReload = nullptr,
              std::function<void()> reloadAction = nullptr, std::string_view reloadFailLangKey = "",
              Question disabledNoButton = nullptr);
    void Refresh();

private:
    // authored
    Ref<CanvasGroup> overlayCanvasGroup;
    Ref<Button> reloadButton;
    Ref<Text> text;
    std::string expiredLangKey;
    std::string disabledLangKey;

    Ref<CUiSwitchableButton> switchButton;
    Ref<CanvasGroup> buttonCG;
    Question isExpired;
    Question isDisabledWithNoButton;
};
