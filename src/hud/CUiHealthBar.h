#pragma once
#include "engine/CExtendedBehaviour.h"
#include "hud/IHealthBarTarget.h"

class Image;
class Text;

// A small health bar above one fighter. The fill jumps to his health, a pale trail follows.
class CUiHealthBar : public CExtendedBehaviour {
    DESCRIBED(CUiHealthBar)

public:
    static constexpr float MIN_VISIBLE_TIME = 0; // seconds for which a new bar stays fully visible

    void Init();
    void Enable(IHealthBarTarget& target);
    void Disable(); // starts the fade-out
    virtual void SetValue(float fraction);
    virtual void SetValueRaw(float fraction); // without a trail
    void SetActive(bool state);

    // Updates position and fade. False once the bar is invisible and can be reused.
    bool CustomUpdate(float dt);

    EHealthBar Id() const { return id; }
    IHealthBarTarget* Owner() const { return owner.Get(); }

protected:
    void OnDestroy() override;

private:
    void Release();
    void Follow();

    // authored
    EHealthBar id = EHealthBar::None;
    Ref<Text> label;
    Ref<Image> topImage;
    Ref<Image> bottomImage; // optional; follows the top one
    Ref<CanvasGroup> canvasGroup;
    float fadeSpeed = 8;
    float valueChangeSpeed = 5;

    Ref<IHealthBarTarget> owner;
    float targetAlpha = 0;
    float minVisibleTime = 0;
};
