#pragma once
#include "data/ids/EChapterId.h"
#include "data/ids/ECustomPlayerData.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"
#include <functional>
#include <string>

class Button;
class ClipPlayer;
class CChapterDownloadBar;
class CChapterModelDisplay;
class CClickDragControl;
class CProgressDisplayPoint;
class CRewardElsewhere;
class CRewardHint;
class CTweener;
class Slider;
class Text;
struct CTransportUserInfo;

// The selected chapter on the map: its island, name and progress, and whether it is unlocked.
class CProgressDisplay final : public CExtendedBehaviour {
    DESCRIBED(CProgressDisplay)

public:
    void Init();
    void Refresh();
    void SetActive(bool state); // while the map is open
    void SelectChapter(EChapterId id, std::function<void()> onComplete, bool animate = true);
    // Selects the previous chapter again when the map opens after the last reward of this one was claimed.
    void SelectForReward(EChapterId id, std::function<void()> onComplete);
    void SwitchChapter(bool up, bool fromSwipeTutorial);
    void SelectMax();
    void SetRewardHints();
    void OpenChapterProgressMenu();
    // Selects the nearest chapter with hero battles.
    void SelectClosestHero(std::function<void()> onComplete);
    // Animates the results of a run and unlocks a new chapter.
    void Resolve(const CTransportUserInfo& newUserInfo, std::function<void()> onComplete);
    EChapterId CurrentChapter() const { return currentChapter; }
    bool IsBusy() const { return lockInput; } // true during a swipe or Resolve

private:
    Routine DoResolve(std::shared_ptr<CTransportUserInfo> record);
    Routine AnimateProgress(int from, int to);
    Routine Unlock(EChapterId last, EChapterId next);
    void SetPlayableState();
    void SetSlider();
    void ShowGUI(bool state);
    void ShowLock();
    void Lock(bool state);
    void GoToReward(EChapterId chapter);
    void ReturnFromReward();
    void OpenNews();
    void SwipeSeen(bool fromTutorial);
    void Remember(ECustomPlayerData flag); // in the account and on the server
    bool IsShown() const;

    // authored
    Ref<Text> currentChapterText, maxLevelText, scrapBoostText, backButtonText, elsewhereText;
    Ref<Text> comingSoonText; // set by CComingSoonText
    Ref<Slider> progressSlider;
    std::vector<Ref<CProgressDisplayPoint>> progressPoints;
    float progressAnimDuration = 0.5f; // seconds per point
    Curve progressAnimCurve = Curve::EaseInOut();
    Ref<Transform> particleTransform;
    Ref<CTweener> handleTweener;
    Ref<CanvasGroup> sliderGroup, comingSoonGroup, lockCanvasGroup, titleCanvasGroup, backButtonCanvasGroup,
        scrapBoostCanvasGroup;
    Ref<Button> backButton, newsButton, sliderHandleButton;
    std::string newsPage, newsPageId; // the game's page on a social network
    Ref<CRewardElsewhere> rewardElsewhere;
    Ref<CRewardHint> rewardHint; // for the selected chapter
    Ref<CChapterDownloadBar> downloadBar;
    Ref<CChapterModelDisplay> chapterModel;
    Ref<CClickDragControl> dragControl;
    Ref<ClipPlayer> unlockAnimation;

    EChapterId currentChapter = EChapterId::Chapter1;
    EChapterId toUnlock = EChapterId::None; // the next time the map opens
    bool lockInput = false;
    int roomsPerPoint = 10;
    Vec3 backButtonPosition;
};
