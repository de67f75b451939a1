#pragma once
#include "engine/CExtendedBehaviour.h"
#include "hud/EHealthBar.h"
#include "platform/core/OrderedMap.h"
#include <vector>

class CPlayerInfo;
class CUiHealthBar;
class CUiXpGainGraphics;
class IHealthBarTarget;

// Gives each fighter a pooled health bar, and takes it back when the bar has faded.
class CUiHealthBarController final : public CExtendedBehaviour {
    DESCRIBED(CUiHealthBarController)

public:
    void Init(CPlayerInfo& playerInfo);
    void SetActive(IHealthBarTarget& target);
    void SetInactive(IHealthBarTarget& target);
    void SetVisibleAll(bool state);
    CUiXpGainGraphics* XpGainGraphics() const { return xpGainGraphics.Get(); }

protected:
    void OnLateUpdate() override;

private:
    CUiHealthBar* TakeBar(EHealthBar type); // null without a template of this type
    CUiHealthBar* BarOf(const IHealthBarTarget& target) const;

    // authored
    std::vector<Ref<CUiHealthBar>> templates; // one per type
    Ref<Canvas> canvas;
    Ref<CUiXpGainGraphics> xpGainGraphics;

    struct SKind {
        Ref<CUiHealthBar> original;
        std::vector<Ref<CUiHealthBar>> free;
    };
    OrderedMap<EHealthBar, SKind> kinds;
    std::vector<Ref<CUiHealthBar>> activeHealthBars;
};
