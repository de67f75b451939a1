#pragma once
#include "ui/menus/CMenuStrategyBase.h"

class CanvasGroup;

// Fades the menu in and out. An interrupted fade continues from the current opacity.
class CMenuStrategyBlend final : public CMenuStrategyBase {
    DESCRIBED(CMenuStrategyBlend)

public:
    bool IsOpened() const override { return alpha >= 1; }
    bool IsClosed() const override { return alpha <= 0; }
    std::string IsValid(const CMenuBase& menu) const override;
    void Validate(CMenuBase& menu) const override;
    void OnStartOpening(CMenuBase& menu) override;
    void OnUpdateOpening(CMenuBase& menu) override;
    void OnUpdateClosing(CMenuBase& menu) override;
    void OpenRaw(CMenuBase& menu) override;

private:
    float DeltaTime() const;
    void Show(float newAlpha);

    // authored
    float speed = 1;          // opacity per second
    float closingSpeed = 0;   // 0: same as speed
    bool clearsEarly = false; // fades out fast at first, to show early what is behind the menu
    float delay = 0;          // seconds before the fade-in
    bool ignoreTimescale = false;

    Ref<CanvasGroup> canvasGroup;
    float alpha = 0;
    float currentDelay = 0;
};
