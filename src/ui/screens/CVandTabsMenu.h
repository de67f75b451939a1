#pragma once
#include "ui/screens/CVandTabButton.h"
#include "ui/screens/CVandTabContent.h"
#include <optional>

// A page with several tabs, of which one is open. They are switched by buttons, swipes or code.
class CVandTabsMenu : public CVandTabContent {
    DESCRIBED(CVandTabsMenu)

public:
    struct TabData {
        DESCRIBED(TabData)
        Ref<CVandTabContent> Content;
        Ref<CVandTabButton> Button; // optional
        bool Locked = false;
    };

    void Init(CVandTabsMenu* menu, int newIndex) override;
    void Open() override;
    void Close() override;
    bool OnEscape() override;
    // -1 means the default tab. Returns false if nothing changes: the tab is already open, locked or unknown, or a
    // switch is in progress.
    virtual bool SwitchTabs(int tabIndex, bool animate);
    virtual void LockTab(bool locked, int tabIndex, bool withAnimation);

    void SwipeLeft() { Swipe(activeTab + 1); }
    void SwipeRight() { Swipe(activeTab - 1); }
    void EnableSwipe(bool state) { swipeEnabled = state; }
    bool IsSwipeEnabled() const { return swipeEnabled; }
    void ActivateMainCanvases(bool state);

    // The first page of this type. `recursive` also searches inside the pages.
    template <class T> T* GetContent(bool recursive) const {
        for (const TabData& tab : tabs) {
            if (auto* found = dynamic_cast<T*>(tab.Content.Get()))
                return found;
            auto* inner = recursive ? dynamic_cast<CVandTabsMenu*>(tab.Content.Get()) : nullptr;
            if (T* found = inner ? inner->GetContent<T>(true) : nullptr)
                return found;
        }
        return nullptr;
    }
    template <class T> int GetTabIndex() const {
        for (size_t i = 0; i < tabs.size(); i++)
            if (dynamic_cast<T*>(tabs[i].Content.Get()))
                return static_cast<int>(i);
        return -1;
    }

    std::vector<TabData>& Tabs() { return tabs; }
    int ActiveTab() const { return activeTab; }
    float SwipeThreshold() const { return swipeThreshold; }
    bool IsSwitching() const { return isSwitching; }

    void OnBuild(BuildContext& context) override;

protected:
    virtual int FirstTab() const { return defaultTab; } // open until another one is chosen

private:
    void Swipe(int nextTab);
    void OpenLate(int tabIndex);
    void FinishSwitch(int previous);
    bool Has(int tabIndex) const;

    // authored
    std::vector<TabData> tabs;
    int defaultTab = 0;
    float swipeThreshold = 30; // screen pixels
    std::optional<uint32_t> changeMenuSound = 4125846343;

    bool swipeEnabled = true;
    int activeTab = 0;
    bool isSwitching = false;
};
