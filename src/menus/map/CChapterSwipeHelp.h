#pragma once
#include "menus/main/CMenuMainBase.h"
#include "platform/animation/Sequence.h"

class ClipPlayer;
class Image;
class RectTransform;
class Text;

// Shows the first time how one leafs through the chapters: nothing but that swipe does anything.
class CChapterSwipeHelp final : public CMenuMainBase<EMenuMain::ChapterSwipeHelp> {
    DESCRIBED(CChapterSwipeHelp)

public:
    void SetCallback(std::function<void()> newCallback) { callback = std::move(newCallback); } // after the swipe

protected:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void AwaitSwipe();
    void MoveHand();
    void OnSwipe();

    // authored
    Ref<Image> hand;
    Ref<Text> text;
    Ref<RectTransform> inputMask; // where the swipe counts
    Ref<ClipPlayer> monkAnimation;

    Vec3 handRests;
    Sequence handMovement;
    std::function<void()> callback;
    bool isAsking = false;
};
