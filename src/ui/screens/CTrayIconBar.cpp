#include "ui/screens/CTrayIconBar.h"
#include "platform/content/BuildReport.h"
#include "platform/core/Log.h"
#include "ui/screens/CTrayIcon.h"

DESCRIBE(CTrayIconBar, CExtendedBehaviour)
END

void CTrayIconBar::Init() {
    icons.clear();
    for (CTrayIcon* icon : AllInChildren<CTrayIcon>()) {
        icon->Init();
        icons[icon->Id()] = icon;
    }
}

CTrayIcon* CTrayIconBar::GetIcon(ETrayIconId pId) const {
    const auto found = icons.find(pId);
    if (found != icons.end() && found->second)
        return found->second.Get();
    Log::Error("The tray has no icon " + EnumName(pId), this);
    return nullptr;
}

void CTrayIconBar::SetIconActive(ETrayIconId pId, bool pState) {
    if (CTrayIcon* icon = GetIcon(pId))
        icon->SetActive(pState);
}

bool CTrayIconBar::IsIconActive(ETrayIconId pId) const {
    const CTrayIcon* icon = GetIcon(pId);
    return icon && icon->IsActive();
}

void CTrayIconBar::OnParentMenuActive(bool pActive) {
    for (const auto& [id, icon] : icons)
        if (icon)
            icon->OnParentMenuActive(pActive);
}

void CTrayIconBar::OnBuild(BuildReport& report) {
    std::map<ETrayIconId, CTrayIcon*> seen;
    for (CTrayIcon* icon : AllInChildren<CTrayIcon>(true))
        if (!seen.emplace(icon->Id(), icon).second)
            report.Error("Two tray icons are " + EnumName(icon->Id()), icon);
}
