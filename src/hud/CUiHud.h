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

// The HUD of a run: room number, coins, and the panels for cleared rooms, trophies and time limits.
class CUiHud final : public CExtendedBehaviour {
    DESCRIBED(CUiHud)

public:
    void Init(CPlayerInfo& playerInfo);
    void SetCoinsText(int value);
    void SetCoinsValue(int target);                // counts up to the target
    void AddCoinsLater(int silver, float seconds); // earned, but added after the delay
    void CollectCoins();                           // immediately: the coins of the cleared room and all delayed ones
    void HideCoinsHUD(EArenaEvent event);
    void RefreshRoomData();

    void OnTimeLimitedRefresh(float seconds);
    void OnTimeLimitedEnd();
    void OnDamageChanged(int damage); // an enemy took this much damage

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
    int coinsValue = -1;  // on the label
    int pendingCoins = 0; // delayed, not yet in the run
};
