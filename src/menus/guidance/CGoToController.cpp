/*
 * Turns a quest id into a guided tour through the main menu. GoToQuest blocks the input, then
 * LeadTo tries the destinations that suit the quest, one after the other, until one reports that
 * its sequence has started. From then on the end of that sequence releases the input; if none
 * starts, GoToQuest releases it itself.
 */
#include "menus/guidance/CGoToController.h"
#include "data/ids/EQuestId.h"
#include "platform/core/Log.h"

DESCRIBE(CGoToController, CGoToControllerBase)
END

// Starts the first sequence whose destination is available. False: there is none.
static bool LeadTo(EQuestId quest, CGoToController& guide) {
    using GoTo = CGoToController;
    using GoTo::EDailyDealToHighlight::All, GoTo::EDailyDealToHighlight::ForAd;
    using GoTo::ERewardsToHighlight::OnlyCrates, GoTo::ERewardsToHighlight::OnlyClaimable;
    using enum EQuestId;
    // The order within a case is the order of preference, and || stops at the first success, so
    // one quest can't start two sequences. For OpenChests, if ScrapCrate returns false and
    // ChapterRewards returns true, HeroChapterRewards isn't called.
    switch (quest) {
    case None:
        return false;
    case OpenChests:
        return guide.ScrapCrate() || guide.ChapterRewards(OnlyCrates) || guide.HeroChapterRewards(OnlyCrates) ||
               guide.LevelRewards(OnlyCrates) || guide.ShopCratesAndTreasureJourney();
    case ClaimItems:
        return guide.ChapterRewards(OnlyClaimable) || guide.HeroChapterRewards(OnlyClaimable) ||
               guide.LevelRewards(OnlyClaimable) || guide.ScrapCrate() || guide.DailyDeal(All) ||
               guide.ShopCratesAndTreasureJourney();
    case UpgradeItems:
        return guide.UpgradeItemButton();
    case UpgradeHeroes:
        // The tooltip is requested only in the last attempt, after both silent ones have failed.
        return guide.HeroUpgrade(true, false) || guide.HeroUpgrade(false, false) || guide.HeroUpgrade(true, true);
    case CompleteDailyQuests:
    case CompleteAllDailyQuests:
        return guide.ClaimableQuest(EQuestType::Daily) || guide.AllQuests(EQuestType::Daily);
    case CompleteWeeklyQuests:
    case CompleteAllWeeklyQuests:
        return guide.ClaimableQuest(EQuestType::Weekly) || guide.AllQuests(EQuestType::Weekly);
    case CompleteMonthlyQuests:
        return guide.ClaimableQuest(EQuestType::Monthly) || guide.AllQuests(EQuestType::Monthly);
    case PlayHeroBattle:
        return guide.HeroBattleButton();
    case WinArenaEvent:
        return guide.ArenaBattleButtons() || guide.ArenaTimer();
    case RewardedVideosSeen:
        return guide.DailyDeal(ForAd) || guide.TreasureJourneyAd() || guide.BattlePassAd() ||
               guide.DoublableQuestAd() || guide.LuckyWheelAd() || guide.BoosterAd() || guide.ShopEnergyAd() ||
               guide.BattleButton();
    case KillEnemies:
    case FiresWithGun:
    case PlayBattles:
    case GetScrap:
    case KillBosses:
    case PlayClassicBattle:
    case UseSuperItem:
    case WinAnyChapter:
    case WinAnyChapterWithoutGettingDamaged:
    case HealthHealedAmount:
        return guide.BattleButton();
    }
    return false; // a quest of another build
}

void CGoToController::GoToQuest(int questId) {
    // Must come before SequenceStarted: a request during a running sequence leaves that sequence
    // and its input block untouched.
    if (IsRunning())
        return;
    SequenceStarted();
    bool leads = false;
    try {
        leads = LeadTo(static_cast<EQuestId>(questId), *this);
    } catch (...) {
        // `leads` is still false here, so the input is released below.
        Log::Exception(std::current_exception(), this);
    }
    if (!leads)
        SequenceFinished();
}
