#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/ui/RectTransform.h"
#include <functional>

class CVandTabsMenu;
class PointerRaycaster;
class RectMask;

// Animations of pages that slide in and out. Distances in canvas units; 0.3 s of real time.
namespace PageSlide {
void In(RectTransform& page, Axis axis, float from);
// Afterwards the page, now hidden, returns to its position.
void Out(RectTransform& page, Axis axis, float to, std::function<void()> onFinish);
} // namespace PageSlide

// A page of a menu. Closed pages are hidden but stay active, except for the objects in `disableWhenClosed`.
class CVandTabContent : public CExtendedBehaviour {
    DESCRIBED(CVandTabContent)

public:
    INNER_ENUM(ESwipeBehaviour, int32_t, None = 0, From = 1, To = 2, Both = 3)

    virtual void Init(CVandTabsMenu* menu, int index);
    // Opens the pages around it first. They are always animated, unless animateRecursive passes `animate` on to them.
    virtual void SwitchToThis(bool animate = true, bool animateRecursive = false);
    void button_Open() { SwitchToThis(); }
    virtual void Open();
    virtual void Close();
    virtual void Lock(bool state) { isLocked = state; }
    virtual void LockedMessage() {}
    virtual void AnimateUpwardClose(std::function<void()> onFinish);
    virtual void AnimateDownwardClose(std::function<void()> onFinish);
    virtual void AnimateUpwardOpen();
    virtual void AnimateDownwardOpen();
    virtual void OnOpenEnd() {}
    virtual void OnCloseStart() {}
    virtual void OnSwipe(Vec2 pressPosition, Vec2 position);
    virtual bool OnEscape() { return false; } // returns true if it handled the Back key

    void EnableSwipeForThisContent(bool state) { swipeLocked = !state; }
    bool MaySwipe(ESwipeBehaviour direction) const;
    bool IsOpened() const { return isOpened; }
    bool IsLocked() const { return isLocked; }
    CVandTabsMenu* ParentMenu() const;

    bool SwitchAnimationRunning = false;

    virtual void OnBuild(BuildContext& context);

private:
    // authored
    std::vector<Ref<SceneObject>> disableWhenClosed;
    ESwipeBehaviour swipeBehaviour = ESwipeBehaviour::None;
    Ref<RectMask> mask;

    Ref<CVandTabsMenu> parentMenu;
    int indexInParent = 0;
    Ref<PointerRaycaster> graphicRaycaster;
    bool isOpened = false;
    bool isLocked = false;
    bool swipeLocked = false;
};
