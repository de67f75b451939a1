#pragma once
#include "engine/CEvent.h"
#include "ui/screens/CVandTabContent.h"

class RectTransform;
class ScrollView;

// A page with a scroll view.
class CVandScrollTabContent : public CVandTabContent {
    DESCRIBED(CVandScrollTabContent)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void Close() override;

    void ScrollToTop();
    // A negative duration means AutoscrollDuration.
    void ScrollToBottom(float overrideDuration = -1, std::function<void()> onComplete = nullptr);
    void ScrollTo(float normalizedPosition, std::function<void()> onComplete = nullptr, float durationOverride = -1);
    // The target must be a direct child of the content.
    void ScrollTo(RectTransform& target, std::function<void()> onComplete = nullptr, float durationOverride = -1);
    void SwitchToThisAndScrollTo(RectTransform& target);

    static void SetScrollingEnabled(bool state); // for all pages at once
    ScrollView* ScrollArea() const { return scrollArea.Get(); }

    void OnBuild(BuildContext& context) override;

private:
    void TutorialDisable(bool state);
    float Duration(float wanted) const { return wanted < 0 ? AutoscrollDuration : wanted; }

    static inline CEvent<bool> OnDisableAll;
    static inline bool AllDisabled = false;

    // authored
    Ref<ScrollView> scrollArea;
    float AutoscrollDuration = 0.3f;
};
