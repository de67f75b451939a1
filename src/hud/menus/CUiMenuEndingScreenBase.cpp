/*
 * Shows what a run earned, offers ads that multiply the rewards, and takes the player back to the
 * menu. Opening decides the offers, records the end of the run and paints the totals, in that
 * order, because the record depends on which second offer was chosen. A watched ad records the end
 * again, counts the label up and hides its button. Leaving waits for a reward ad still running,
 * then passes through an interstitial to GoToMenu, where the tutorial takes a path of its own. The
 * flags hasLeft, isAskingForAd and leavesAfterAd keep these steps from overlapping.
 */
#include "hud/menus/CUiMenuEndingScreenBase.h"
#include "app/IBattleHost.h"
#include "app/widgets/CButtonDebugger.h"
#include "app/widgets/CMultiImage.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CTutorialIngameController.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "data/CBattleIncome.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "data/ids/ETutorialState.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "platform/maths/Random.h"
#include "platform/text/Text.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "platform/ui/Tweens.h"
#include "run/CPlayerInfo.h"
#include "services/CAnalytics.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfigValue.h"
#include "services/CSoundEngine.h"
#include "services/EAdSources.h"
#include "services/ERemoteConfigKeys.h"
#include "services/ESmartSegmentationItem.h"
#include "ui/widgets/CButton.h"
#include "ui/widgets/CTweener.h"
#include "ui/widgets/CUiSheetParticleModule.h"

DESCRIBE(CUiMenuEndingScreenBase::CEndingScreenBoost)
    FIELDS(holder, text)
END

DESCRIBE(CUiMenuEndingScreenBase, CMenuIngameBase)
    FIELDS(goToMenuButton, doubleRewardCoinsButton, doubleRewardScrapButton, multipleRewardForAdTextCoins,
           multipleRewardForAdTextScrap, doubleRewardCoinsPulseTween, doubleRewardScrapOrXpPulseTween,
           doubleRewardScrapOrXpIcon, coinsBonusText, coinsBoost, xpBonusText, xpBoost, scrapText, scrapBoost,
           roomProgressText, particleModuleCoins, particleModuleScrap, particleModuleXp, particleModuleCoinsStartPos,
           particleModuleCoinsTargetPos, particleModuleScrapOrXpStartPos, particleModuleScrapTargetPos,
           particleModuleXpTargetPos)
    ATTRIBUTES(NEEDED(goToMenuButton, doubleRewardCoinsButton, doubleRewardScrapButton, multipleRewardForAdTextCoins,
                      multipleRewardForAdTextScrap, doubleRewardCoinsPulseTween, doubleRewardScrapOrXpPulseTween,
                      doubleRewardScrapOrXpIcon, coinsBonusText, xpBonusText, scrapText, roomProgressText,
                      particleModuleCoins, particleModuleScrap, particleModuleXp, particleModuleCoinsStartPos,
                      particleModuleCoinsTargetPos, particleModuleScrapOrXpStartPos, particleModuleScrapTargetPos,
                      particleModuleXpTargetPos))
END

// An amount that a watched ad multiplies.
struct CUiMenuEndingScreenBase::SCountUp {
    int from, to;
    EBoosterEffectType booster;
    Ref<Text> label;
    const CEndingScreenBoost* boost;
    Ref<CUiSheetParticleModule> particles;
    Ref<RectTransform> start, target;
};

namespace {
constexpr uint32_t endingSound = 4133553983, runIsWon = 2576505218;
} // namespace

// --- Boosters --------------------------------------------------------------------------------------------------------

void CUiMenuEndingScreenBase::CEndingScreenBoost::Init(bool isActive, int value, float animDelay) {
    // A boost without a holder is skipped here, though SetTextValue still writes its text if it
    // has one.
    if (!holder)
        return;
    // Hides the boost before anything else, so one shown earlier and now inactive does not stay
    // visible, and an old fade cannot bring it back.
    Tweens::Kill(holder.Get());
    holder->SetAlpha(0);
    if (!isActive)
        return;
    SetTextValue(value);
    Tweens::Fade(holder.Get(), 1, 0.2f).Delay(animDelay).RealTime();
}

void CUiMenuEndingScreenBase::CEndingScreenBoost::SetTextValue(int value) const {
    if (text)
        text->SetText("+" + GroupDigits(value));
}

// --- Opening and closing ---------------------------------------------------------------------------------------------

CMenuBase& CUiMenuEndingScreenBase::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    using Self = CUiMenuEndingScreenBase;
    CButtonDebugger::OnClickAddListener(goToMenuButton.Get(), Bind<&Self::OnMenuButtonClick>(this));
    CButtonDebugger::OnClickAddListener(doubleRewardCoinsButton.Get(),
                                        Bind<&Self::OnButtonDoubleCoinsRewardClick>(this));
    CButtonDebugger::OnClickAddListener(doubleRewardScrapButton.Get(),
                                        Bind<&Self::OnButtonDoubleScrapOrXpRewardClick>(this));
    for (const auto& module : {particleModuleCoins, particleModuleScrap, particleModuleXp})
        module->Init();
    coinsOffer = {doubleRewardCoinsButton, doubleRewardCoinsPulseTween};
    secondOffer = {doubleRewardScrapButton, doubleRewardScrapOrXpPulseTween};
    multipleRewardForAdTextCoins->SetText("3x");
    multipleRewardForAdTextScrap->SetText("2x");
    return CMenuIngameBase::Init(manager, isResourceMenu);
}

void CUiMenuEndingScreenBase::MenuOpenStart() {
    CMenuIngameBase::MenuOpenStart();
    // The hold lasts until MenuCloseEnd releases it, so it spans the whole time the menu is open.
    Level().AddMissionEndBlocker(missionEnd);
    hasLeft = false;
    isAskingForAd = leavesAfterAd = false;
    goToMenuButton->SetInteractable(true);
    // OfferAds sets doubleRewardABtestIsScrap, which SaveEnd reads, so it comes first.
    OfferAds();
    SaveEnd();
    Repaint();
    CSoundEngine::SetState(runIsWon, Game().GetCompletedRoomsCount() == RoomsCount());
    CSoundEngine::PlaySound(endingSound, &GetObject());
}

void CUiMenuEndingScreenBase::OfferAds() {
    // Nothing from the tutorial run reaches the account, so there is nothing to double.
    bool isTutorial = Level().ChapterId() == EChapterId::Tutorial;
    int offer = isTutorial ? 0 : CCloudServices::Value(ERemoteConfigKeys::AbtestEndScreenDoubleButtons).IntValue;
    // A value of 2 offers scrap, any other value but 0 offers experience, and 0 makes no second
    // offer. The flag is read again by SaveEnd and by the button's handler.
    doubleRewardABtestIsScrap = offer == 2;
    if ((doubleRewardABtestIsScrap ? GetBaseScrap() : GetXpForBattle()) <= 0)
        offer = 0;
    // A chance of 0.3, say, makes the offer when the random value is at most 0.3.
    bool offersCoins = !isTutorial && GetSilver() > 0 && // an ad must be worth something
                       BattleHost().GetOfferChance(ESmartSegmentationItem::EndingScreenDoubleReward) >= Random::Value();
    Offer(coinsOffer, offersCoins);
    Offer(secondOffer, offer != 0);
    doubleRewardScrapOrXpIcon->SetImage(doubleRewardABtestIsScrap ? 1 : 0);
}

void CUiMenuEndingScreenBase::Offer(SOffer& offer, bool isMade) {
    offer.ad.Begin();
    SetShown(offer, isMade);
    // SetShown starts its resizing on the row. Completing it here gives the opening menu its final
    // layout at once, while the change after a watched ad stays animated.
    Tweens::Complete(offer.button->GetTransform().Parent());
    if (isMade)
        offer.pulse->Tween();
}

// A single button takes the whole row; without buttons the panel is lower.
void CUiMenuEndingScreenBase::SetShown(const SOffer& offer, bool state) {
    offer.button->GetObject().SetActive(state);
    // Counted after SetActive, so the result includes the button just changed. Both buttons are
    // laid out again, as hiding one widens the other.
    const SOffer* both[] = {&coinsOffer, &secondOffer};
    auto isShown = [](const SOffer* one) { return one->button->GetObject().IsActive(); };
    const auto count = std::ranges::count_if(both, isShown);
    RectTransform* row = RectTransform::Of(offer.button->GetTransform().Parent());
    constexpr float half = 416, height = 164, seconds = 0.25f;
    // The resizing tweens of the row and of both buttons are tied to the row, so one Kill stops
    // them all before new ones start from the current sizes.
    Tweens::Kill(row);
    auto resize = [row](std::function<float()> get, std::function<void(float)> set, float end) {
        Tweens::To(row, std::move(get), std::move(set), end, seconds).RealTime();
    };
    resize([row] { return row->GetSize().y; }, [row](float now) { row->SetLength(Axis::Y, now); }, count ? height : 0);
    const float whole = row->GetRect().width;
    for (const SOffer* one : both) {
        RectTransform* button = RectTransform::Of(&one->button->GetTransform());
        // The offset keeps each button against its side while its width changes: in a row 840
        // wide, a width of 416 gives -212 or 212, and the full width gives 0.
        const float side = one == &coinsOffer ? -0.5f : 0.5f;
        resize([button] { return button->GetSize().x; },
               [button, side, whole](float now) {
                   button->SetLength(Axis::X, now);
                   button->SetAnchoredPosition({side * (whole - now), button->AnchoredPosition().y});
               },
               count == 1 && isShown(one) ? whole : half);
    }
}

void CUiMenuEndingScreenBase::MenuCloseEnd() {
    CMenuIngameBase::MenuCloseEnd();
    missionEnd.Release();
}

// Saved immediately, so that a player who closes the game here gets what was shown.
void CUiMenuEndingScreenBase::SaveEnd() {
    // Runs on opening and again after each rewarded ad, with updated flags. isSeen counts for
    // scrap or for experience, never for both, because one button serves either.
    const bool isSeen = secondOffer.ad.IsDecided();
    Game().EndRun("end screen", coinsOffer.ad.IsDecided(), doubleRewardABtestIsScrap && isSeen,
                  !doubleRewardABtestIsScrap && isSeen);
}

// --- Rewards of the run ----------------------------------------------------------------------------------------------

int CUiMenuEndingScreenBase::RoomsCount() { return Level().GameMode().roomsCount; }

// If the run ends before the last room has paid its silver, the account gets that, too.
int CUiMenuEndingScreenBase::GetSilver() const {
    const CPlayerInfo& run = Run();
    // With 120 silver collected and 15 pending for the last room, the result is 135.
    return run.SoftCurrency() + (run.IsRoomRewardPending() ? Level().GetSoftCurrencyForCleanedRoom() : 0);
}

// Leaves out the account's scrap factor, which callers multiply in where they need the full
// amount.
int CUiMenuEndingScreenBase::GetBaseScrap() const {
    const CPlayerInfo& run = Run();
    return CBattleIncome::GetBaseScrap(run.Scrap(), run.HasBattlePass(), Game().HavePerk(EPerkId::Collector));
}

int CUiMenuEndingScreenBase::ScrapFactor() {
    return CBattleIncome::GetScrapBoost(Run().ScrapBoost(), Run().IsHeroMode());
}

int CUiMenuEndingScreenBase::Bonus(float share, int amount) {
    return static_cast<int>(CBattleIncome::GetBonus(amount, share));
}

int CUiMenuEndingScreenBase::GetXpForBattle() const {
    return CConfigGameValues::chapters().GetXpForBattle(Game().GetCompletedRoomsCount(), Level().ChapterId(),
                                                        Game().GetSkillLevel(ESkillId::FasterExperience),
                                                        Run().BattleRandomSeed(), Level().ArenaEvent());
}

void CUiMenuEndingScreenBase::Repaint() {
    const CPlayerInfo& run = Run();
    // Writes the amount and the booster's share of it in one step. The growing delays let the
    // boosts fade in one after another: coins, experience, then scrap.
    auto show = [&run](const Ref<Text>& label, CEndingScreenBoost& boost, EBoosterEffectType booster, int amount,
                       float delay) {
        label->SetText(GroupDigits(amount));
        float bonus = run.GetBoosterValue(booster);
        boost.Init(bonus > 0, Bonus(bonus, amount), delay);
    };
    show(coinsBonusText, coinsBoost, EBoosterEffectType::SoftCurrencyBonus, GetSilver(), 0.5f);
    show(xpBonusText, xpBoost, EBoosterEffectType::XpBonus, GetXpForBattle(), 0.9f);
    show(scrapText, scrapBoost, EBoosterEffectType::ScrapBonus, GetBaseScrap() * ScrapFactor(), 1.4f);
    int rooms = Game().GetCompletedRoomsCount();
    roomProgressText->SetText(ToText(rooms) + "/" + ToText(RoomsCount()));
    SendAnalytics(rooms);
}

// A lost run reports where it ended. A hero mode run reports nothing here unless it completes the
// tutorial chapter.
void CUiMenuEndingScreenBase::SendAnalytics(int rooms) {
    const CLevelController& level = Level();
    EChapterId chapter = level.ChapterId();
    bool isPlain = Run().HeroModeLevel() == 0;
    std::string room = level.CurrentRoom ? level.CurrentRoom->RoomId() : "";
    if (rooms == RoomsCount() && chapter == EChapterId::Tutorial) {
        CAnalytics::InGameTutorialFinish();
        CAnalytics::FirstTimeGameProgress(EFirstTimeGameProgress::TutorialGameFinish);
    } else if (rooms == RoomsCount()) {
        if (isPlain)
            CAnalytics::ChapterComplete(chapter, BattleHost().PlayerLevel());
    } else if (isPlain && level.ArenaEvent() == EArenaEvent::Standard) {
        CAnalytics::MissionFail(chapter, room, level.ActiveSpawnId(0));
    } else if (isPlain) {
        CAnalytics::ArenaEventFail(level.ArenaEvent(), chapter, room, level.ActiveSpawnId(0));
    }
}

// --- Extra rewards for ads -------------------------------------------------------------------------------------------

void CUiMenuEndingScreenBase::OnButtonDoubleCoinsRewardClick() {
    int coins = GetSilver();
    AskForAd(coinsOffer, EAdSources::IngameDoubleRewardCoins,
             {coins, 3 * coins, EBoosterEffectType::SoftCurrencyBonus, coinsBonusText, &coinsBoost, particleModuleCoins,
              particleModuleCoinsStartPos, particleModuleCoinsTargetPos});
}

void CUiMenuEndingScreenBase::OnButtonDoubleScrapOrXpRewardClick() {
    int scrap = GetBaseScrap() * ScrapFactor(), xp = GetXpForBattle();
    SCountUp ofScrap{scrap,       2 * scrap,           EBoosterEffectType::ScrapBonus,  scrapText,
                     &scrapBoost, particleModuleScrap, particleModuleScrapOrXpStartPos, particleModuleScrapTargetPos};
    SCountUp ofXp{xp,       2 * xp,           EBoosterEffectType::XpBonus,     xpBonusText,
                  &xpBoost, particleModuleXp, particleModuleScrapOrXpStartPos, particleModuleXpTargetPos};
    // The choice made in OfferAds decides, so the ad source, the counted label and the flag that
    // SaveEnd passes on all speak of the same reward.
    if (doubleRewardABtestIsScrap)
        AskForAd(secondOffer, EAdSources::IngameDoubleRewardScrap, ofScrap);
    else
        AskForAd(secondOffer, EAdSources::IngameDoubleRewardXp, ofXp);
}

// The reward is worked out at the tap and captured by value, so it outlives the handler's stack
// frame. The offer is captured by reference and must be one of the menu's own members.
void CUiMenuEndingScreenBase::AskForAd(SOffer& offer, EAdSources source, SCountUp reward) {
    // Only ads watched before leaving count.
    if (hasLeft || isAskingForAd)
        return;
    offer.ad.Ask(
        *this, source,
        [this, &offer, reward] {
            // Recorded before the animation starts, so the multiplied reward does not depend on
            // the label finishing its count.
            SaveEnd();
            StartRoutine(CountUp(reward));
            offer.pulse->Stop();
            SetShown(offer, false);
            // Comes last, because it may start leaving at once if the menu button was pressed
            // during the ad.
            OnAdAnswered();
        },
        [this] { OnAdAnswered(); });
}

// Runs whether or not the ad paid. The flag is cleared before the call, because OnMenuButtonClick
// sets it again when the other offer's ad is still awaited.
void CUiMenuEndingScreenBase::OnAdAnswered() {
    if (std::exchange(leavesAfterAd, false))
        OnMenuButtonClick();
}

// Takes its argument by value because a coroutine outlives the caller's statement; a reference
// could dangle after the first co_await.
Routine CUiMenuEndingScreenBase::CountUp(SCountUp what) {
    // The run's data is read below, which needs a battle still in progress.
    if (CurrentBattle::IsOver())
        co_return;
    float bonus = Run().GetBoosterValue(what.booster);
    int fromBonus = Bonus(bonus, what.from), toBonus = Bonus(bonus, what.to);
    what.particles->Emit(std::min(what.to, 10), 1, what.start->Position(), what.target->Position(), what.to);
    co_await RealSeconds(1);
    constexpr int steps = 10;
    for (int i = 0; i < steps; i++) {
        // Dividing by steps - 1 makes the first step show the old amount and the tenth the new
        // one. From 100 to 300, the second step gives 122.2, rounded up to 123.
        auto between = [i](int from, int to) {
            return Ceil(static_cast<float>(from) + static_cast<float>(to - from) * static_cast<float>(i) / (steps - 1));
        };
        what.label->SetText(GroupDigits(between(what.from, what.to)));
        what.boost->SetTextValue(between(fromBonus, toBonus));
        co_await RealSeconds(0.1f);
    }
    // Writes the integer itself, since the steps went through float, which cannot hold every large
    // int exactly.
    what.label->SetText(GroupDigits(what.to));
}

// --- Leaving ---------------------------------------------------------------------------------------------------------

void CUiMenuEndingScreenBase::OnMenuButtonClick() {
    if (isAskingForAd || hasLeft)
        return;
    // An ad that can still pay defers leaving; OnAdAnswered calls back here once it is settled.
    if (coinsOffer.ad.IsAwaited() || secondOffer.ad.IsAwaited()) {
        leavesAfterAd = true;
        return;
    }
    isAskingForAd = true;
    BattleHost().TryPlayInterstitial(EAdSources::GoMainMenuFromEndingScreen,
                                     Bind<&CUiMenuEndingScreenBase::GoToMenu>(this));
}

void CUiMenuEndingScreenBase::GoToMenu() {
    isAskingForAd = false;
    // Only the first call goes on, so the battle is not ended twice.
    if (std::exchange(hasLeft, true))
        return;
    goToMenuButton->SetInteractable(false);
    if (Level().ChapterId() == EChapterId::Tutorial)
        return LeaveTutorial();
    // Copies the end held by the run with its reward flags, rather than working them out from the
    // offers again.
    const CEndBattleRequest end = *Run().End();
    Game().DoEndBattle(end.source, end.doubleCoinsReward, end.doubleScrapReward, end.doubleXpReward, nullptr);
}

void CUiMenuEndingScreenBase::LeaveTutorial() {
    if (auto* tutorial = dynamic_cast<CTutorialIngameController*>(&Level()))
        CAnalytics::TutorialAverageFps(static_cast<int>(tutorial->AverageFPS));
    // Saved before the request and cleared only after it succeeds, so a failed or interrupted
    // request leaves the save in place.
    Game().Save();
    BattleHost().SetTutorialState(
        ETutorialState::IngamePhaseCompleted,
        [] {
            auto leave = [] { BattleHost().LoadConnectingScreen(); };
            // The battle may have ended while the request ran. Then there is no game whose save to
            // clear or transition to play, and only the connecting screen is loaded.
            if (CurrentBattle::IsOver())
                return leave();
            Game().ClearSave();
            Game().MenuManager()->PlayMenuEndTransition(leave, false);
        },
        [again = Bind<&CUiMenuEndingScreenBase::LeaveTutorial>(this)](EErrorState error) {
            BattleHost().ShowRetryError(error, again);
        });
}
