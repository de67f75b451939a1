#pragma once
#include "engine/CBlockers.h"
#include "engine/CExtendedBehaviourBase.h"
#include "run/CPlayerInfo.h"

class CRoomControllerBase;
class Image;
class Text;

// The run's experience bar. A full bar raises the level, notifies its listeners and waits for TryProcessXpGain before
// it shows the next level.
class CUiXpGainGraphics final : public CExtendedBehaviourBase {
    DESCRIBED(CUiXpGainGraphics)

public:
    static constexpr float XP_GAIN_TIME_PER_LEVEL = 0.6f; // seconds from an empty to a full bar

    void Init(CPlayerInfo& playerInfo);
    void TryProcessXpGain();
    bool BlockEscapeMenu() const { return blockEscapeMenu; } // during a level-up

    Listeners<int> OnNewLevelAnimCompleteEvent; // the new level
    void OnNewLevelAnimComplete(int level) { OnNewLevelAnimCompleteEvent(level); }

private:
    void OnXpChanged(SXpChangeRecord record);
    void OnRoomChanged(CRoomControllerBase* room);
    void PlayLevelUp();
    void PlayGain();
    void FinishLevelUp();
    void FillTo(float target, std::function<void()> done);
    void ShowLevel();

    // authored
    Ref<Image> currentLevelFill;
    Ref<Text> currentLevelText;

    CBlockers::Hold xpAnimLock; // the hero can't leave the room while the bar fills
    int currentLevelTextValue = 0;
    SXpChangeRecord targetXpChangeRecord{};
    bool blockEscapeMenu = false;
};
