#pragma once
#include "engine/CExtendedBehaviour.h"
#include "ui/screens/ETrayIconId.h"

class CMenuSourceMarker;
class LayoutItem;

// A shortcut at the edge of the map: the daily rewards, an offer, the lucky wheel. A hidden one leaves no gap.
class CTrayIcon : public CExtendedBehaviour {
    DESCRIBED(CTrayIcon)

public:
    void Init();
    virtual void SetActive(bool state);
    // The map was shown or left: only there does the icon's badge call.
    virtual void OnParentMenuActive(bool active);

    ETrayIconId Id() const { return id; }
    bool IsActive() const;

private:
    void ShowMarker();

    // authored
    ETrayIconId id = ETrayIconId::None;

    Ref<LayoutItem> layoutElement;
    Ref<CMenuSourceMarker> marker;
    bool isParentMenuActive = true;
};
