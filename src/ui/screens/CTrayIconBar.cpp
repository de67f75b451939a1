/*
 * Finds the icons among its children and passes calls on to them by id. Init must run first, since
 * the lookups use the map it fills; calling it again rebuilds the map.
 */
#include "ui/screens/CTrayIconBar.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Log.h"
#include "ui/screens/CTrayIcon.h"

DESCRIBE(CTrayIconBar, CExtendedBehaviour)
END

void CTrayIconBar::Init() {
    icons.clear();
    for (CTrayIcon* icon : AllInChildren<CTrayIcon>()) {
        icon->Init();
        // Of two icons with the same id, the later one replaces the earlier, which then no longer
        // gets any calls from here. OnBuild reports such pairs.
        icons[icon->Id()] = icon;
    }
}

CTrayIcon* CTrayIconBar::GetIcon(ETrayIconId id) const {
    const auto found = icons.find(id);
    // An icon that was destroyed after Init is treated like an unknown id.
    if (found != icons.end() && found->second)
        return found->second.Get();
    Log::Error("The tray has no icon " + EnumName(id), this);
    return nullptr;
}

void CTrayIconBar::SetIconActive(ETrayIconId id, bool state) {
    if (CTrayIcon* icon = GetIcon(id))
        icon->SetActive(state);
}

bool CTrayIconBar::IsIconActive(ETrayIconId id) const {
    // An absent icon counts as inactive, but the query still logs an error.
    const CTrayIcon* icon = GetIcon(id);
    return icon && icon->IsActive();
}

void CTrayIconBar::OnParentMenuActive(bool active) {
    for (const auto& [id, icon] : icons)
        if (icon)
            icon->OnParentMenuActive(active);
}

void CTrayIconBar::OnBuild(BuildContext& context) {
    std::map<ETrayIconId, CTrayIcon*> seen;
    for (CTrayIcon* icon : AllInChildren<CTrayIcon>(true))
        if (!seen.emplace(icon->Id(), icon).second)
            context.Error("Two tray icons have the id " + EnumName(icon->Id()), icon);
}
