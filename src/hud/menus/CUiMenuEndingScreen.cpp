/*
 * Adds the chapter title, run time, record badge and a scrap boost animation to the shared ending
 * screen. The base class drives it: its MenuOpenStart calls the virtual Repaint, which first fills
 * in the common rewards and then these extras. When the account's scrap factor is above one, a
 * coroutine replays the scrap label from the base amount up to the boosted total.
 */
#include "hud/menus/CUiMenuEndingScreen.h"
#include "app/IBattleHost.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "engine/texts/ToLocalUpper.h"
#include "platform/animation/Tweens.h"
#include "platform/scene/Time.h"
#include "platform/text/Format.h"
#include "platform/ui/Text.h"
#include "run/CPlayerInfo.h"
#include "services/CSoundEngine.h"
#include "ui/widgets/CUiSheetParticleModule.h"

DESCRIBE(CUiMenuEndingScreen, CUiMenuEndingScreenBase)
    FIELDS(chapterText, elapsedTime, scrapBonusText, scrapTextHolder, newBestHolder, scrapBoostHolder,
           scrapParticlesModule, startParticlePos, finalParticlePos)
    ATTRIBUTES(NEEDED(chapterText, elapsedTime, scrapBonusText, scrapTextHolder, newBestHolder, scrapBoostHolder,
                      scrapParticlesModule, startParticlePos, finalParticlePos))
END

constexpr uint32_t newBestSound = 3931651397;

void CUiMenuEndingScreen::MenuOpenStart() {
    // This and the module's Init come before the base call, since that call runs Repaint, which
    // may show the badge again and start the animation that emits from the particle module.
    newBestHolder->SetActive(false);
    scrapParticlesModule->Init();
    CUiMenuEndingScreenBase::MenuOpenStart();
}

void CUiMenuEndingScreen::Repaint() {
    CUiMenuEndingScreenBase::Repaint();
    const CLevelController& level = Level();
    std::string name = ToLocalUpper(
        CTranslation::Instance()->GetText(Format("Chapter.{0}.DisplayName", static_cast<int>(level.ChapterId()))));
    chapterText->SetText(
        level.ChapterId() == EChapterId::Tutorial ? name : Format("{0}. {1}", level.ChaptersCfg().chapterOrder, name));
    auto seconds = std::chrono::duration_cast<std::chrono::seconds>(Time::UtcNow() - Run().StartGameTime());
    // If the clock reads earlier than the start time, the span is held at zero. For example, 3725
    // seconds read 01:02:05.
    int64_t span = std::max<int64_t>(seconds.count(), 0);
    elapsedTime->SetText(Format("{0:D2}:{1:D2}:{2:D2}", span / 3600, span / 60 % 60, span % 60));
    ShowScrapBoost();
    // Strictly fewer: equalling the earlier count is no record.
    bool isBest = GetMaxCompletedChapter() < Game().GetCompletedRoomsCount();
    newBestHolder->SetActive(isBest);
    if (isBest)
        CSoundEngine::PlaySound(newBestSound, &GetObject());
}

void CUiMenuEndingScreen::ShowScrapBoost() {
    int factor = ScrapFactor();
    bool isBoosted = factor > 1;
    // The last animation may have left the holder shrunk to zero, so its tween is stopped and its
    // full size restored before it is shown.
    Tweens::Kill(&scrapBoostHolder->GetTransform());
    scrapBoostHolder->GetTransform().SetLocalScale({1, 1, 1});
    scrapBoostHolder->SetActive(isBoosted);
    if (!isBoosted)
        return;
    scrapBonusText->SetText(ToText(factor) + "x");
    // With a base of 40 and a factor of 3, additional is 80: the label counts from 40 to 120, the
    // total that the base class has already written.
    int base = GetBaseScrap(), additional = (factor - 1) * base;
    if (additional > 0)
        StartRoutine(PlayScrapAnim(additional, base));
}

// A player who has reached a later chapter has cleared all rooms of this one.
int CUiMenuEndingScreen::GetMaxCompletedChapter() const {
    const auto* furthest = CConfigGameValues::chapters()[BattleHost().MaxReachedChapter()];
    // Without a config for the furthest chapter, the host's level count is used.
    bool isBeyond = furthest && Level().ChaptersCfg().chapterOrder < furthest->chapterOrder;
    return isBeyond ? RoomsCount() : BattleHost().LevelsInChapter();
}

Routine CUiMenuEndingScreen::PlayScrapAnim(int additional, int base) {
    float bonus = Run().GetBoosterValue(EBoosterEffectType::ScrapBonus);
    auto show = [this, bonus](int value) {
        if (scrapText)
            scrapText->SetText(GroupDigits(value));
        scrapBoost.SetTextValue(Bonus(bonus, value));
    };
    show(base);
    co_await RealSeconds(0.6f);
    scrapParticlesModule->Emit(std::min(additional, 50), 0.3f, startParticlePos->Position(),
                               finalParticlePos->Position(), 0);
    co_await RealSeconds(0.6f);
    constexpr float length = 0.6f;
    int shown = 0;
    for (float time = 0; time < length;) {
        time += Time::RealDelta();
        int value = base + Floor(Clamp01(time / length) * static_cast<float>(additional));
        // Skips frames whose rounded value has not changed, so the label is rewritten and pulsed
        // only on a visible step.
        if (value != std::exchange(shown, value)) {
            show(value);
            Tweens::Kill(scrapTextHolder.Get());
            scrapTextHolder->SetLocalScale({1, 1, 1});
            Tweens::Scale(scrapTextHolder.Get(), {1.15f, 1.15f, 1}, 0.03f).Loops(2, LoopKind::Yoyo).RealTime();
        }
        co_await NextFrame();
    }
    show(base + additional);
    Tweens::Scale(&scrapBoostHolder->GetTransform(), {0, 0, 0}, 0.15f).Delay(0.4f).RealTime();
}
