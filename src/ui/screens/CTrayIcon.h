#pragma once
#include "engine/CExtendedBehaviour.h"
#include "ui/screens/ETrayIconId.h"

class CMenuSourceMarker;
class LayoutItem;

// An icon at the edge of the map, for example for the daily rewards or the lucky wheel. Hidden icons take no space.
class CTrayIcon : public CExtendedBehaviour {
    DESCRIBED(CTrayIcon)

public:
    void Init();
    virtual void SetActive(bool state);
    // Hides the icon's badge while the map is closed.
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
