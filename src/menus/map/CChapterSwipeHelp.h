#pragma once
#include "menus/main/CMenuMainBase.h"
#include "platform/animation/Sequence.h"

class ClipPlayer;
class Image;
class RectTransform;
class Text;

// Teaches the swipe between chapters once. All other input is blocked meanwhile.
class CChapterSwipeHelp final : public CMenuMainBase<EMenuMain::ChapterSwipeHelp> {
    DESCRIBED(CChapterSwipeHelp)

public:
    void SetCallback(std::function<void()> newCallback) { callback = std::move(newCallback); } // called after the swipe

protected:
    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void MenuCloseEnd() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void WaitForSwipe();
    void MoveHand();
    void OnSwipe();

    // authored
    Ref<Image> hand;
    Ref<Text> text;
    Ref<RectTransform> inputMask; // the area in which the swipe counts
    Ref<ClipPlayer> monkAnimation;

    Vec3 handStart;
    Sequence handMovement;
    std::function<void()> callback;
    bool isAsking = false;
};
