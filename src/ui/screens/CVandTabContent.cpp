/*
 * Implements a page that a CVandTabsMenu opens, closes and slides in or out. Init() links it to
 * its menu and must come first, since SwitchToThis() and OnSwipe() hand their requests to that
 * menu. The menu then starts the slides, opens the new page shortly afterwards and closes the old
 * one when its slide has ended. PageSlide does the movement and assumes that a page rests at 0 on
 * the axis it slides along.
 */
#include "ui/screens/CVandTabContent.h"
#include "data/ids/Flags.h"
#include "engine/CExtension.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Log.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/PointerRaycaster.h"
#include "platform/ui/RectMask.h"
#include "platform/ui/Tweens.h"
#include "ui/screens/CSwipeRaycaster.h"
#include "ui/screens/CVandTabsMenu.h"
#include <cmath>

DESCRIBE(CVandTabContent, CExtendedBehaviour)
    FIELDS(disableWhenClosed, swipeBehaviour, mask)
    HANDLERS(button_Open)
END

namespace {
constexpr float slideTime = 0.3f;
constexpr float sideways = 1500;

void PutAt(RectTransform& page, Axis axis, float at) {
    Vec2 position = page.AnchoredPosition();
    (axis == Axis::X ? position.x : position.y) = at;
    page.SetAnchoredPosition(position);
}
// At least as far as the page is long, or its end would be visible on a tall phone or a tablet.
float Distance(const RectTransform& page, Axis axis, float usual) {
    const Rect rect = page.GetRect();
    // The sign of `usual` gives the direction: -1500 with a page 1800 wide becomes -1800, with a
    // page 1080 wide it stays -1500.
    return std::copysign(std::max(std::abs(usual), axis == Axis::X ? rect.width : rect.height), usual);
}
Tween Slide(RectTransform& page, Axis axis, float to) {
    const bool across = axis == Axis::X;
    return Tweens::MoveAnchored(&page, across ? Vec2{to, 0} : Vec2{0, to}, slideTime, across ? Axes::X : Axes::Y)
        .Ease(EaseKind::InOutSine)
        .RealTime();
}
} // namespace

void PageSlide::In(RectTransform& page, Axis axis, float from) {
    PutAt(page, axis, Distance(page, axis, from));
    Slide(page, axis, 0);
}

void PageSlide::Out(RectTransform& page, Axis axis, float to, std::function<void()> onFinish) {
    // The page is captured by reference, so it must outlive the slide. onFinish comes before the
    // return to 0, because it is what hides the page; in the other order the page would reappear
    // in place.
    Slide(page, axis, Distance(page, axis, to)).OnDone([&page, axis, onFinish = std::move(onFinish)] {
        if (onFinish)
            onFinish();
        PutAt(page, axis, 0);
    });
}

void CVandTabContent::Init(CVandTabsMenu* menu, int index) {
    parentMenu = menu;
    indexInParent = index;
    graphicRaycaster = Get<PointerRaycaster>();
    if (swipeBehaviour != ESwipeBehaviour::None && !Get<CSwipeRaycaster>())
        Log::Error("Tab \"" + std::string(GetObject().Name()) +
                       "\" ma nastaveny swipe behaviour, ale nema SwipeRaycaster",
                   this);
    // Virtual, so an override runs during Init(), before the derived class has finished its own.
    // It comes after the raycaster lookup, which it needs to switch the raycaster off.
    Close();
}

// False if a page around it is locked or still switching, so that the page isn't visible.
static bool IsChosen(CVandTabsMenu& page) {
    // The search climbs menu by menu and ends at the outermost one, which counts as chosen.
    CVandTabsMenu* around = page.ParentMenu();
    return !around || (around->Tabs()[static_cast<size_t>(around->ActiveTab())].Content == &page && IsChosen(*around));
}

void CVandTabContent::SwitchToThis(bool animate, bool animateRecursive) {
    if (isOpened)
        return;
    // A page without a menu has nothing to slide against and simply opens.
    if (!parentMenu)
        return Open();
    // A page whose parent is still closed slides in with the parent, not on its own.
    const bool isParentOpen = parentMenu->IsOpened();
    // This call may open the parent, which is why isParentOpen is read before it.
    parentMenu->SwitchToThis(animateRecursive ? animate : true, animateRecursive);
    if (IsChosen(*parentMenu)) // otherwise it would open at the next visit of its parent
        parentMenu->SwitchTabs(indexInParent, animate && isParentOpen);
}

void CVandTabContent::Open() {
    for (const Ref<SceneObject>& object : disableWhenClosed)
        if (object)
            object->SetActive(true);
    if (CanvasGroup* group = CachedCanvasGroup())
        CExtension::SetEnableCanvas(*group, true);
    // Close() has no counterpart to this: it leaves the Canvas as it is.
    if (auto* canvas = Get<Canvas>())
        canvas->SetEnabled(true);
    if (graphicRaycaster)
        graphicRaycaster->SetEnabled(true);
    if (mask)
        mask->SetEnabled(true);
    isOpened = true;
}

void CVandTabContent::Close() {
    for (const Ref<SceneObject>& object : disableWhenClosed)
        if (object)
            object->SetActive(false);
    if (CanvasGroup* group = CachedCanvasGroup())
        CExtension::SetEnableCanvas(*group, false);
    if (graphicRaycaster)
        graphicRaycaster->SetEnabled(false);
    if (mask)
        mask->SetEnabled(false);
    isOpened = false;
}

// "Upward" means towards a higher tab index: the old page leaves to the left while the new one
// enters from the right. The downward pair mirrors this.
void CVandTabContent::AnimateUpwardClose(std::function<void()> onFinish) {
    PageSlide::Out(*CachedRectTransform(), Axis::X, -sideways, std::move(onFinish));
}

void CVandTabContent::AnimateDownwardClose(std::function<void()> onFinish) {
    PageSlide::Out(*CachedRectTransform(), Axis::X, sideways, std::move(onFinish));
}

void CVandTabContent::AnimateUpwardOpen() { PageSlide::In(*CachedRectTransform(), Axis::X, sideways); }

void CVandTabContent::AnimateDownwardOpen() { PageSlide::In(*CachedRectTransform(), Axis::X, -sideways); }

bool CVandTabContent::MaySwipe(ESwipeBehaviour direction) const {
    // The behaviours are bits: Both (3) contains From (1) and To (2). The page being left needs
    // From, the page being entered needs To.
    return !isLocked && !swipeLocked && Overlaps(swipeBehaviour, direction);
}

CVandTabsMenu* CVandTabContent::ParentMenu() const { return parentMenu.Get(); }

void CVandTabContent::OnSwipe(Vec2 pressPosition, Vec2 position) {
    const Vec2 movement = pressPosition - position;
    // Mostly vertical movements are ignored, as are short ones. With a threshold of 30, a press at
    // x = 300 and a position of 250 give 50, a swipe to the left; 280 gives 20 and does nothing.
    if (!parentMenu || !MaySwipe(ESwipeBehaviour::From) || std::abs(movement.y) > std::abs(movement.x) ||
        std::abs(movement.x) < parentMenu->SwipeThreshold())
        return;
    if (movement.x > 0)
        parentMenu->SwipeLeft();
    else
        parentMenu->SwipeRight();
}

void CVandTabContent::OnBuild(BuildContext& context) {
    if (swipeBehaviour != ESwipeBehaviour::None && !Get<CSwipeRaycaster>())
        context.Error("A page that may be swiped needs a CSwipeRaycaster", this);
}
