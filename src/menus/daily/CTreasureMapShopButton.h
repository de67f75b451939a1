#pragma once
#include "engine/CExtendedBehaviour.h"
#include "ui/screens/CCountdown.h"

class CExpirationMenuOverlay;
class CMenuSourceMarker;
class CTweener;
class Text;

// The shop's button that opens the treasure journey. When the journey is finished, it shows when the next one begins.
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
    int64_t dealsEnd = -1; // end time of the running countdown
    bool parentMenuOpened = false;
    bool inited = false;
};
