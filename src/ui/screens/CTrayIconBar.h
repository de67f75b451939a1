#pragma once
#include "engine/CExtendedBehaviour.h"
#include "ui/screens/ETrayIconId.h"
#include <map>

class CTrayIcon;

// The row of icons at the edge of the map.
class CTrayIconBar final : public CExtendedBehaviour {
    DESCRIBED(CTrayIconBar)

public:
    void Init();
    void SetIconActive(ETrayIconId id, bool state);
    bool IsIconActive(ETrayIconId id) const;
    CTrayIcon* GetIcon(ETrayIconId id) const; // null, and logs an error, if there is none
    void OnParentMenuActive(bool active);

    void OnBuild(BuildContext& context);

private:
    std::map<ETrayIconId, Ref<CTrayIcon>> icons;
};
