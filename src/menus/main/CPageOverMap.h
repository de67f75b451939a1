#pragma once
#include "menus/main/CMainMenu.h"
#include "platform/ui/RectTransform.h"

// A page that slides down over the map and leaves upwards. While it is open, its own back button replaces the task bar.
// Base is the kind of page:
//
//     class CQuestsMenu final : public CPageOverMap<CVandTabsMenu> { DESCRIBED(CQuestsMenu) ... };
template <class Base> class CPageOverMap : public Base {
    DESCRIBED_TEMPLATE(CPageOverMap, Base)

public:
    void Open() override {
        Base::Open();
        CMainMenu::Instance()->HideTaskbar(true);
    }
    void OnCloseStart() override {
        Base::OnCloseStart();
        CMainMenu::Instance()->HideTaskbar(false);
    }
    void Exit() { this->ParentMenu()->SwitchTabs(BackTo(), true); }
    bool OnEscape() override {
        if (Base::OnEscape())
            return true;
        if (!this->IsOpened())
            return false;
        Exit();
        return true;
    }

    void AnimateUpwardOpen() override { PageSlide::In(*this->CachedRectTransform(), Axis::Y, 2100); }
    void AnimateDownwardOpen() override { AnimateUpwardOpen(); }
    void AnimateUpwardClose(std::function<void()> onFinish) override {
        PageSlide::Out(*this->CachedRectTransform(), Axis::Y, 2400, std::move(onFinish));
    }
    void AnimateDownwardClose(std::function<void()> onFinish) override { AnimateUpwardClose(std::move(onFinish)); }

protected:
    virtual int BackTo() const { return -1; } // index of the page to return to; -1: the map
};
