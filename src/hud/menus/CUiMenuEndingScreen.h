#pragma once
#include "hud/menus/CUiMenuEndingScreenBase.h"

// The end of a run through a chapter: how far one came, how long it took, and whether one ever came further.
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
