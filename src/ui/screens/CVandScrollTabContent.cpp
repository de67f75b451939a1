/*
 * Implements a page whose scroll view works only while the page is open and scrolling isn't
 * switched off for all pages. That switch is shared: SetScrollingEnabled() stores a static flag,
 * which Open() reads, and raises a static event, which reaches the pages that have run Init().
 * Scroll positions are normalized, 1 for the top and 0 for the bottom, and the scrolls run in real
 * time.
 */
#include "ui/screens/CVandScrollTabContent.h"
#include "platform/animation/Sequence.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Log.h"
#include "platform/ui/Layout.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/ScrollView.h"
#include "platform/ui/Tweens.h"
#include "ui/screens/CVandTabsMenu.h"

DESCRIBE(CVandScrollTabContent, CVandTabContent)
    FIELDS(scrollArea, AutoscrollDuration)
END

void CVandScrollTabContent::Init(CVandTabsMenu* menu, int index) {
    // The base Init() ends with the virtual Close(), so scrollArea must already be set here.
    CVandTabContent::Init(menu, index);
    OnDisableAll += Bind<&CVandScrollTabContent::TutorialDisable>(this);
    ScrollToTop();
}

void CVandScrollTabContent::Open() {
    CVandTabContent::Open();
    if (!AllDisabled)
        scrollArea->SetEnabled(true);
}

void CVandScrollTabContent::Close() {
    CVandTabContent::Close();
    scrollArea->SetEnabled(false);
}

void CVandScrollTabContent::ScrollToTop() { Tweens::Scroll(scrollArea.Get(), 1, AutoscrollDuration).RealTime(); }

void CVandScrollTabContent::ScrollToBottom(float overrideDuration, std::function<void()> onComplete) {
    Tweens::Scroll(scrollArea.Get(), 0, Duration(overrideDuration)).RealTime().OnDone(std::move(onComplete));
}

void CVandScrollTabContent::ScrollTo(float normalizedPosition, std::function<void()> onComplete,
                                     float durationOverride) {
    Sequence()
        .Append(Tweens::Scroll(scrollArea.Get(), normalizedPosition, Duration(durationOverride)))
        .Wait(0.05f)
        .Call([page = Ref<CVandScrollTabContent>(this), done = std::move(onComplete)] {
            // The callback runs 0.05 s after the scroll has ended, and is skipped if the page
            // reference is empty by then.
            if (page && done)
                done();
        })
        .RealTime();
}

void CVandScrollTabContent::ScrollTo(RectTransform& target, std::function<void()> onComplete, float durationOverride) {
    const RectTransform* content = scrollArea->Content();
    // On this error onComplete is never called, so a caller must not depend on it to continue.
    if (!content || target.Parent() != content)
        return Log::Error("Cannot scroll to " + std::string(target.GetObject().Name()) +
                              ". It's not a direct child of CVandScrollTabContent",
                          this);
    const float length = content->GetRect().height;
    // The height that doesn't fit into the view. If it is zero or less there is nothing to scroll:
    // the position below becomes 1, and the division is avoided.
    const float hidden = length - RectTransform::Of(&scrollArea->GetTransform())->GetRect().height;
    const float top = length * (1 - content->Pivot().y);
    const float edge = -(target.LocalPosition().y + 0.5f * target.GetRect().height);
    ScrollTo(hidden > 0 ? 1 - Clamp01((edge - top) / hidden) : 1, std::move(onComplete), durationOverride);
}

void CVandScrollTabContent::SwitchToThisAndScrollTo(RectTransform& target) {
    SwitchToThis();
    const bool isSlidingIn = SwitchAnimationRunning && !IsOpened();
    // CVandTabsMenu::OpenLate() later finds the page open and leaves it alone.
    if (isSlidingIn)
        Open(); // now, since the content only has its final height when open
    if (RectTransform* content = scrollArea->Content())
        Layout::RebuildNow(*content);
    if (isSlidingIn)
        Tweens::Kill(scrollArea.Get()); // no scroll animation while the page slides in
    // While sliding in, the duration 0 puts the content in place at once; -1 selects
    // AutoscrollDuration for a page that is already open.
    ScrollTo(target, nullptr, isSlidingIn ? 0 : -1);
}

void CVandScrollTabContent::SetScrollingEnabled(bool state) {
    // Stored before the event, so that pages opened later also obey it.
    AllDisabled = !state;
    OnDisableAll.Invoke(AllDisabled);
}

// When scrolling is allowed again, closed pages stay disabled until their own Open().
void CVandScrollTabContent::TutorialDisable(bool state) { scrollArea->SetEnabled(!state && IsOpened()); }

void CVandScrollTabContent::OnBuild(BuildContext& context) {
    CVandTabContent::OnBuild(context);
    if (!scrollArea)
        context.Error("A page that scrolls needs its ScrollView", this);
}
