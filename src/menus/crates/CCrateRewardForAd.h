#pragma once
#include "net/records/CTransportRewardData.h"
#include "platform/maths/Maths.h"
#include "platform/scene/Component.h"
#include "ui/widgets/RepeatedTaps.h"
#include <optional>

class Button;
class CanvasGroup;
class CCrateRecapitulationItem;
class CTweener;

// A bonus item for an ad. Its parts are credited immediately; the server is told together with the crate.
class CCrateRewardForAd final : public Component {
    DESCRIBED(CCrateRewardForAd)

public:
    void Init();
    void Set(const std::optional<CTransportRewardItem>& item); // nullopt hides the offer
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
    RepeatedTaps taps;
    bool claimed = false;
};
