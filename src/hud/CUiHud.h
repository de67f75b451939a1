#pragma once
#include "data/ids/EArenaEvent.h"
#include "engine/CExtendedBehaviour.h"

class CPlayerInfo;
class CRoomControllerBase;
class CUiBossHealthbar;
class CUiIngameTutorialTooltip;
class CUiRoomCompletedGraphics;
class CUiRoomCompletedGraphicsExtra;
class CUiTimeLimitedGraphics;
class CUiTrainingGraphics;
class CUiTrophiesGraphics;
class CUiWeapons;
class Text;

// What one looks up during a run: which room this is and what has been earned; and the panels for what just happened.
class CUiHud final : public CExtendedBehaviour {
    DESCRIBED(CUiHud)

public:
    void Init(CPlayerInfo& playerInfo);
    void SetCoinsText(int value);
    void SetCoinsValue(int target);                // counts there
    void AddCoinsLater(int silver, float seconds); // won, and still on their way
    void CollectCoins(); // at once: the cleared room's, which come one after the other, and those on their way
    void HideCoinsHUD(EArenaEvent event);
    void RefreshRoomData();

    void OnTimeLimitedRefresh(float seconds);
    void OnTimeLimitedEnd();
    void OnDamageChanged(int damage); // somebody was hurt by this much

    CUiIngameTutorialTooltip* TutorialTooltip() const { return tutorialTooltip.Get(); }
    CUiBossHealthbar* BossHealthbar() const { return bossHealthbar.Get(); }

    void button_OpenEscapeMenu();

private:
    void OnRoomChanged(CRoomControllerBase* room);
    void OnRoomCompleted(CRoomControllerBase* room, bool wasInitiallyCompleted);
    Routine DoSetCoinsValue(int target);
    Routine AddPendingCoinsLater(float seconds);
    void AddPendingCoins();

    // authored
    Ref<Text> currentRoundText;
    Ref<Text> coinsText;
    Ref<CUiIngameTutorialTooltip> tutorialTooltip;
    Ref<CUiRoomCompletedGraphics> roomCompletedGraphics;
    Ref<CUiRoomCompletedGraphicsExtra> roomCompletedGraphicsExtra;
    Ref<CUiWeapons> weaponsHud;
    Ref<CUiBossHealthbar> bossHealthbar;
    Ref<CUiTrainingGraphics> trainingGraphics;
    Ref<CUiTrophiesGraphics> trophiesGraphics;
    Ref<CUiTimeLimitedGraphics> timeLimitedGraphics;
    Ref<CanvasGroup> coinsCanvas;

    RoutineHandle counting;
    int coinsValue = -1;  // shown
    int pendingCoins = 0; // on their way
};
