#pragma once
#include "engine/CSingleton.h"
#include "ui/screens/CVandTabsMenu.h"
#include <unordered_map>

class CClickBlocker;
class CMenuMarkerController;
class CTrayIconBar;

// The root of the main menu: through it all pages find each other. Instance() would make one where there is none, also
// in a battle, so whoever isn't sure asks IsNull() first.
class CMainMenu final : public CSingleton<CMainMenu> {
    DESCRIBED(CMainMenu)

public:
    static constexpr CSingletonAttribute singleton{false};

    CVandTabsMenu* MainTabs() const { return mainTabs.Get(); }
    CClickBlocker* ClickBlocker() const;
    CMenuMarkerController* MarkerController() const;
    CTrayIconBar* TrayIconBar() const;
    void PlaySound(uint32_t soundId);

    // The page of this type, wherever it lies under the main tabs; null when there is none. Searched for once.
    template <class T> T* GetMenu() {
        auto [known, isNew] = tabCache.try_emplace(&TypeOf<T>());
        if (isNew && mainTabs)
            known->second = mainTabs->GetContent<T>(true);
        return static_cast<T*>(known->second.Get());
    }

protected:
    void Init() override;

private:
    // authored
    Ref<CVandTabsMenu> mainTabs;
    Ref<CClickBlocker> clickBlocker;
    Ref<CMenuMarkerController> markerController;
    Ref<CTrayIconBar> trayIconBar;

    std::unordered_map<const Type*, Ref<CVandTabContent>> tabCache;
};
