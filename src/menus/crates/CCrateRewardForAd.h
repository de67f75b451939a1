#pragma once
#include "net/records/CTransportRewardData.h"
#include "platform/maths/Maths.h"
#include "platform/scene/Component.h"
#include <optional>

class Button;
class CanvasGroup;
class CCrateRecapitulationItem;
class CTweener;

// One more thing, to be had for an ad. Its parts count at once; the server hears of it with the crate.
class CCrateRewardForAd final : public Component {
    DESCRIBED(CCrateRewardForAd)

public:
    void Init();
    void Set(const std::optional<CTransportRewardItem>& item); // none hides the offer
    void Unset();
    bool Claimed() const { return claimed; }

private:
    void OnPress();
    void Claim();
    void SetClaimed(bool state);
    void Pulse(bool state);

    // authored
    Ref<CCrateRecapitulationItem> shortItem, longItem;
    Ref<CanvasGroup> buttonCanvasGroup, longCheckmark, shortCheckmark;

    Vec3 shortOriginalPosition, longOriginalPosition;
    Ref<CanvasGroup> shortCG, longCG, canvasGroup;
    Ref<Button> btn;
    std::optional<CTransportRewardItem> reward;
    Ref<CTweener> pulseTween;
    bool claimed = false;
};
