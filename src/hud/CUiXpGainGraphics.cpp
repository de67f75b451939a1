/*
 * Animates the level and the experience bar towards the latest record. TryProcessXpGain chooses
 * between a level-up, which fills the bar completely, and a plain gain, which fills it to the
 * record's share; FillTo runs either and holds the room lock. FinishLevelUp raises the shown level
 * by one and tells the listeners, and the next TryProcessXpGain call plays what is left.
 */
#include "hud/CUiXpGainGraphics.h"
#include "battle/Battle.h"
#include "battle/CLevelController.h"
#include "data/CConfigStaticChapter.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/text/Text.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"
#include "platform/ui/Tweens.h"

DESCRIBE(CUiXpGainGraphics, CExtendedBehaviourBase)
    FIELDS(currentLevelFill, currentLevelText)
    ATTRIBUTES(NEEDED(currentLevelFill, currentLevelText))
END

void CUiXpGainGraphics::Init(CPlayerInfo& playerInfo) {
    int level = playerInfo.CurrentLevel(), xp = playerInfo.XpOnCurrentLevel();
    // Set before TryProcessXpGain, so that a resumed run fills its bar without playing level-ups.
    currentLevelTextValue = level;
    ShowLevel();
    playerInfo.OnXpChanged.Add(Bind<&CUiXpGainGraphics::OnXpChanged>(this));
    // 30 of 120 points give a share of 0.25. If no points are needed for a next level, the bar is
    // full.
    int need = CConfigStaticChapter::GetXpNeededForLevel(level + 1, playerInfo.GetMaxLevel());
    targetXpChangeRecord = {level, xp, need > 0 ? Clamp01(static_cast<float>(xp) / static_cast<float>(need)) : 1};
    TryProcessXpGain();
    Level().OnRoomChanged += Bind<&CUiXpGainGraphics::OnRoomChanged>(this);
}

void CUiXpGainGraphics::OnXpChanged(SXpChangeRecord record) {
    targetXpChangeRecord = record;
    TryProcessXpGain();
}

void CUiXpGainGraphics::OnRoomChanged(CRoomControllerBase*) { ShowLevel(); }
void CUiXpGainGraphics::ShowLevel() { currentLevelText->SetText(ToText(currentLevelTextValue)); }

void CUiXpGainGraphics::TryProcessXpGain() {
    if (currentLevelFill->Fill() >= 1) // a level-up was shown
        currentLevelFill->SetFill(0);
    if (targetXpChangeRecord.level > currentLevelTextValue)
        return PlayLevelUp();
    // A gap below one percent isn't worth an animation or a lock.
    bool isThere = std::abs(targetXpChangeRecord.xpPercentage - currentLevelFill->Fill()) < 0.01f;
    if (targetXpChangeRecord.level != currentLevelTextValue || !isThere)
        PlayGain();
}

void CUiXpGainGraphics::PlayLevelUp() {
    blockEscapeMenu = true;
    FillTo(1, [this] { FinishLevelUp(); });
}

void CUiXpGainGraphics::PlayGain() {
    FillTo(targetXpChangeRecord.xpPercentage, [this] { xpAnimLock.Release(); });
}

void CUiXpGainGraphics::FillTo(float target, std::function<void()> done) {
    Level().AddMoveNextRoomBlocker(xpAnimLock);
    // Stops the previous fill, so that two tweens don't write to the same bar.
    Tweens::Kill(currentLevelFill.Get());
    // From 0.25 to 0.75 takes 0.5 * 0.6 = 0.3 s. A target below the current fill takes no time.
    float seconds = std::max(target - currentLevelFill->Fill(), 0.0f) * XP_GAIN_TIME_PER_LEVEL;
    Tweens::Fill(currentLevelFill.Get(), target, seconds).OnDone(std::move(done));
}

// Release our locks first: a listener may start the next level-up.
void CUiXpGainGraphics::FinishLevelUp() {
    blockEscapeMenu = false;
    xpAnimLock.Release();
    // One level at a time: from 3 with a record of 5, this shows 4, and the next call plays the
    // level-up to 5.
    currentLevelTextValue++;
    ShowLevel();
    OnNewLevelAnimComplete(currentLevelTextValue);
}
