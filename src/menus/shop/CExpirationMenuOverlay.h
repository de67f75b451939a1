#pragma once
#include "engine/CExtendedBehaviour.h"
#include <functional>

class Button;
class CanvasGroup;
class CUiSwitchableButton;
class Text;

// Covers what has expired or is disabled, tells why, and offers to reload it. The owner calls Refresh.
class CExpirationMenuOverlay final : public CExtendedBehaviour {
    DESCRIBED(CExpirationMenuOverlay)

public:
    using Question = std::function<bool()>;
    // Default: the daily deals. They can be reloaded at any time, through the connecting screen.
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
