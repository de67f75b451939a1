#pragma once
#include "hud/menus/CUiMenuEndingScreenBase.h"

// The end screen of a chapter run: cleared rooms, time, and whether it is a new record.
class CUiMenuEndingScreen final : public CUiMenuEndingScreenBase {
    DESCRIBED(CUiMenuEndingScreen)

protected:
    void MenuOpenStart() override;
    void Repaint() override;

private:
    void ShowScrapBoost();
    int GetMaxCompletedChapter() const;
    Routine PlayScrapAnim(int additional, int base);

    // authored
    Ref<Text> chapterText;
    Ref<Text> elapsedTime;
    Ref<Text> scrapBonusText;
    Ref<Transform> scrapTextHolder;
    Ref<SceneObject> newBestHolder;
    Ref<SceneObject> scrapBoostHolder;
    Ref<CUiSheetParticleModule> scrapParticlesModule;
    Ref<Transform> startParticlePos;
    Ref<Transform> finalParticlePos;
};
