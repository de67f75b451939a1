#pragma once
#include "engine/CExtendedBehaviour.h"
#include <functional>
#include <string>

class Text;

// A button that always reacts: if its condition isn't met, its text is red, and a press calls another action.
class CUiSwitchableButton final : public CExtendedBehaviour {
    DESCRIBED(CUiSwitchableButton)

public:
    void Init(std::function<bool()> whenActive, std::string_view tooltipLangKey, std::function<void()> onSuccess,
              std::function<void()> onFail);
    void Refresh();
    void SetInteractible(bool state) { isInteractible = state; }

    void OnClick(PointerEvent& event) override;

protected:
    void OnEnable() override;

private:
    // authored
    Ref<Text> text;
    Color disableDolor{1, 0, 0, 1};

    Color defaultColor;
    std::function<void()> onSuccessClick;
    std::function<void()> onFailedClick;
    std::function<bool()> isActive;
    std::string langKey;
    bool isInteractible = false;
    bool isInited = false;
};
