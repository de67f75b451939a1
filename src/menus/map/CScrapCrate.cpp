/*
 * Runs a bar that fills with scrap and trades it for crates from a configured cycle. SetSlider
 * draws an amount and keeps it in count, from which Resolve and Animate measure the next change.
 * After a run, Resolve writes the new totals to the account, sends particles and starts Animate,
 * which then moves the bar. Claim asks the server for a crate, and ValidateChest applies the
 * answer to the account before it redraws. Init has to come first, as it connects the button and
 * the particles.
 */
#include "menus/map/CScrapCrate.h"
#include "account/CLocalUserInfo.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "app/widgets/CMultiImage.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticRewards.h"
#include "engine/CExtension.h"
#include "engine/CTimerExtensionsForBehaviour.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/crates/CCrateInfoButton.h"
#include "menus/guidance/CTutorialMenuController.h"
#include "menus/guidance/CTutorialMenuStep.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CStatusBar.h"
#include "menus/map/CMapMenu.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/rewards/RewardLook.h"
#include "menus/shop/Offers.h"
#include "net/client/CServerHits.h"
#include "net/hits/CGetCrateForScrapRequest.h"
#include "net/records/CTransportUserInfo.h"
#include "platform/render/Material.h"
#include "platform/scene/Time.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Slider.h"
#include "platform/ui/Text.h"
#include "services/CAnalytics.h"
#include "services/ECurrencyModificationSource.h"
#include "services/UiSounds.h"
#include "ui/widgets/CTweener.h"
#include "ui/widgets/CVandParticles.h"
#include "ui/widgets/CVandParticlesModule.h"

DESCRIBE(CScrapCrate::SCounterSize)
    FIELDS(fontSize, height)
END

DESCRIBE(CScrapCrate, CExtendedBehaviour)
    FIELDS(slider, fill, tooFew, enough, countText, crateCounterText, chapterVariantLabel, crateCounterCanvasGroup,
           counterSize, maxCounterSize, icon, jumpTweener, background, scrollMaterial, crateInfo, fillAnimDuration)
    ATTRIBUTES(NEEDED(slider, fill, countText, crateCounterText, chapterVariantLabel, crateCounterCanvasGroup, icon,
                      jumpTweener, background, crateInfo))
END

namespace {
constexpr uint32_t scrapSound = 1505224693;
constexpr float longestWaitForScrap = 2;

CVandParticlesModule* ScrapParticles() { return CMainMenu::Instance()->Particles(EParticlesModuleID::Scrap); }

ERewardId NextCrate() {
    const auto& cycle = CConfigGameValues::rewards().LootCrateCycle;
    // An index past the end of the cycle falls back to the first crate. A negative one does too,
    // since it turns into a huge size_t.
    const auto index = static_cast<size_t>(Account().lootCrateIndex);
    return cycle[index < cycle.size() ? index : 0];
}
} // namespace

void CScrapCrate::Init() {
    CButtonDebugger::OnClickAddListener(CachedButton(), Bind<&CScrapCrate::Claim>(this));
    // An arriving particle only sets a flag here; Animate waits for it and clears it.
    if (CVandParticlesModule* particles = ScrapParticles())
        particles->OnParticleFinished.Add(
            Bind(this, [this](const CUiSheetParticleModule::SParticleModuleData&) { particlesArrived = true; }));
    ShowNextCrate();
    SetSlider(Account().scrap); // doesn't include the first crate's bonus, so that the bar fills visibly
    CTranslation::Instance()->OnLanguageChanged += Bind(this, [this](CTranslation&) { Refresh(); });
}

int CScrapCrate::Price() const {
    return CConfigGameValues::rewards().GetLootCrateScrapCost(Account().MaxReachedChapter());
}

// During the first tutorial the crate counts as full.
int CScrapCrate::Filling() const {
    // With 5 scrap and a price of 20 the tutorial shows 20, while 30 scrap would stay 30.
    const CLocalUserInfo& account = Account();
    return account.tutorialState == ETutorialState::IngamePhaseCompleted ? std::max(account.scrap, Price())
                                                                         : account.scrap;
}

void CScrapCrate::ShowNextCrate() {
    const ERewardId next = NextCrate();
    if (Sprite* crate = RewardLook::CrateIcon(RewardLook::VisualOf(next)))
        icon->SetSprite(crate);
    crateInfo->reward = next;
}

void CScrapCrate::SetInfoInteractable(bool state) { crateInfo->SetInteractable(state); }

void CScrapCrate::Refresh() { SetSlider(Filling()); }

void CScrapCrate::SetSlider(int scrap) {
    count = scrap;
    // Whole crates that the scrap can buy: 50 scrap at a price of 20 gives 2, and the label reads
    // 50/20. A price of 0 gives no crates and a bar at 0 instead of a division by zero.
    const int price = Price(), crates = price > 0 ? count / price : 0;
    const bool isFull = crates > 0;
    chapterVariantLabel->SetText(Offers::ChapterText(Account().MaxReachedChapter()));
    countText->SetText(Format("{0}/{1}", count, price));
    slider->SetValue(price > 0 ? static_cast<float>(count) / static_cast<float>(price) : 0);
    fill->SetColor(isFull ? enough : tooFew);
    fill->SetMaterial(isFull ? scrollMaterial.Get() : nullptr);
    background->SetImage(isFull ? 1 : 0);
    CExtension::SetEnableCanvas(*crateCounterCanvasGroup, crates > 1);
    crateCounterCanvasGroup->Get<CTweener>()->SetTweening(crates > 1);
    // The number itself isn't capped: at 12 crates the text is 12 with (max) on a second line, in
    // the other size.
    const bool isMax = crates >= 10;
    crateCounterText->SetText(Format(isMax ? "{0}\n(max)" : "{0}", crates));
    const SCounterSize& size = isMax ? maxCounterSize : counterSize;
    crateCounterText->SetFontSize(size.fontSize);
    RectTransform::Of(&crateCounterCanvasGroup->GetTransform())->SetLength(Axis::Y, size.height);
    jumpTweener->SetTweening(isFull);
}

// --- Results of a run ------------------------------------------------------------------------------------------------

void CScrapCrate::Resolve(const CTransportUserInfo& newUserInfo, std::function<void()> onComplete) {
    Account().scrap = newUserInfo.scrap;
    Account().lootCrateIndex = newUserInfo.lootCrateIndex;
    // The account is already new here while count still holds what the bar shows, so the
    // difference is what to animate. With 40 shown and 65 now, gain is 25.
    const int gain = Filling() - count;
    if (newUserInfo.tutorialState == ETutorialState::IngamePhaseCompleted)
        SetInfoInteractable(false); // or it would cover the tutorial's crate
    // onComplete still has to run, since no animation will call it.
    if (gain == 0)
        return onComplete();
    ShowNextCrate();
    CTimerExtensionsForBehaviour::Timer(
        *this,
        [this, gain, onComplete = std::move(onComplete)] {
            if (CVandParticlesModule* particles = ScrapParticles()) {
                // Reset before End() is read, so that the target set in an earlier run isn't
                // passed to TargetOf.
                particles->SetEnd(nullptr);
                if (const auto* map = CMainMenu::Instance()->GetMenu<CMapMenu>())
                    particles->SetEnd(&map->TargetOf(*particles->End()));
                particles->Emit(CStatusBar::ParticlesForAmount(gain));
            }
            CMainMenu::Instance()->PlaySound(scrapSound);
            StartRoutine(Animate(onComplete));
        },
        0.05f);
}

// Waits for the first particle to arrive, or for longestWaitForScrap if none does. A crate may be paid meanwhile: the
// bar ends at what is left.
Routine CScrapCrate::Animate(std::function<void()> onComplete) {
    for (float waited = 0; !particlesArrived && waited < longestWaitForScrap; waited += Time::Delta())
        co_await NextFrame();
    // Cleared for the next run, which would otherwise move its bar without waiting.
    particlesArrived = false;
    const int from = count;
    // A duration of 0 skips the loop, which also avoids dividing by it. From 40 to 100, t = 0.5
    // draws 40 + 30 = 70.
    for (float t = 0; t < 1 && fillAnimDuration > 0; t += Time::Delta() / fillAnimDuration) {
        SetSlider(from + Truncate(t * static_cast<float>(Filling() - from)));
        co_await NextFrame();
    }
    // The loop ends before it draws t = 1, so the exact end is set here.
    Refresh();
    co_await NextFrame();
    onComplete();
}

// --- Opening ---------------------------------------------------------------------------------------------------------

void CScrapCrate::Claim() {
    CMainMenu& menu = *CMainMenu::Instance();
    menu.PlaySound(UiSounds::press);
    if (menu.TutorialController() && menu.TutorialController()->RunningPhase() == ETutorialState::IngamePhaseCompleted)
        CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress::MainMenuClickScrapCrate);
    // A press does nothing while a crate is on its way, so it doesn't send a second request.
    if (CRewardClaims::IsCrateComing())
        return;
    // The tutorial passes without enough scrap, in line with Filling, which shows the crate as
    // full then.
    if (Account().scrap < Price() && Account().tutorialState != ETutorialState::IngamePhaseCompleted)
        return Explain("Menu.ScrapChest.Tooltip.NotEnoughScrap");
    SetInfoInteractable(true);
    // Set before the request goes out; the last callback below takes it back.
    Account().rewardsToClaim.WaitForCrate(true);
    CPendingRequest().Ask([](auto... ends) { Hits().GetCrateForScrapHit(ends...); },
                          Bind<&CScrapCrate::ValidateChest>(this),
                          [] { Account().rewardsToClaim.WaitForCrate(false); });
    if (auto* step = InChildren<CTutorialMenuStep>(true))
        step->Complete(false);
}

void CScrapCrate::ValidateChest(const CGetCrateForScrapResponse& response) {
    CLocalUserInfo& account = Account();
    // The new index has to reach the account before ShowNextCrate, which picks the crate from it.
    account.SetFinalScrap(response.newScrap, response.newLootCrateIndex);
    account.rewardsToClaim.ApplyReward(response.reward, "ScrapCrate", ECurrencyModificationSource::ScrapCrate, true);
    SetSlider(response.newScrap);
    ShowNextCrate();
}
