#pragma once
#include "engine/CExtendedBehaviour.h"
#include "ui/screens/CCountdown.h"

class CExpirationMenuOverlay;
class CMenuSourceMarker;
class CTweener;
class Text;

// The journey's door on the shop's page. Once the treasure is taken it says when the next journey begins.
class CTreasureMapShopButton final : public CExtendedBehaviour {
    DESCRIBED(CTreasureMapShopButton)

public:
    void Init();
    void Refresh();
    void OnParentMenuOpen(bool state);

private:
    static bool IsFinished();
    void StartCountdown();
    void SetMarkers();

    // authored
    Ref<CTweener> buttonVisualTweener;
    Ref<CMenuSourceMarker> freeMarker, remainingMarker;
    Ref<CExpirationMenuOverlay> overlay;
    Ref<Text> finishedText;

    CCountdown countdown;
    int64_t dealsEnd = -1; // for which it runs
    bool parentMenuOpened = false;
    bool inited = false;
};
