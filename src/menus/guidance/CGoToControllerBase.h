#pragma once
#include "data/ids/EChapterId.h"
#include "data/ids/EQuestType.h"
#include "engine/CExtendedBehaviour.h"
#include "menus/guidance/EtutorialArrowRotation.h"
#include "menus/main/CMainMenu.h"

class CGoToArrow;
class CVandScrollTabContent;
class RectTransform;

// Leads the player through the main menu to a button and shows an arrow above it. Input is blocked meanwhile. A
// sequence that fails or takes too long ends and releases the input.
//
// A sequence is a routine of steps:
//
//     co_await guide.SwitchMainTabAndWait(&shop);
//     co_await guide.ScrollTo(&shop, shop.EnergyForAdTransform());
//     guide.ShowArrow(shop.EnergyForAdTransform(), EtutorialArrowRotation::Up, 200);
class CGoToControllerBase : public CExtendedBehaviour {
    DESCRIBED(CGoToControllerBase)

public:
    INNER_ENUM(ERewardsToHighlight, int32_t, None = 0, OnlyCrates = 1, OnlyClaimable = 2)
    INNER_ENUM(EDailyDealToHighlight, int32_t, None = 0, All = 1, ForAd = 2)

    void Init();
    void SequenceStarted();
    void SequenceFinished();
    bool IsRunning() const { return sequence.IsRunning(); }

    // Each starts a sequence, or returns false if its destination isn't available now. See GoToRewards.cpp,
    // GoToBattles.cpp and GoToAds.cpp.
    bool ScrapCrate();
    bool ChapterRewards(ERewardsToHighlight rewardsToHighlight);
    bool HeroChapterRewards(ERewardsToHighlight rewardsToHighlight);
    bool LevelRewards(ERewardsToHighlight rewardsToHighlight);
    bool ShopCratesAndTreasureJourney();
    bool ClaimableQuest(EQuestType type);
    bool AllQuests(EQuestType type);

    bool BattleButton();
    bool HeroBattleButton();
    bool ArenaBattleButtons();
    bool ArenaTimer();
    bool UpgradeItemButton();
    bool HeroUpgrade(bool current, bool showFailTooltip);

    bool DailyDeal(EDailyDealToHighlight dailyDealToHighlight);
    bool TreasureJourneyAd();
    bool BattlePassAd();
    bool DoublableQuestAd();
    bool LuckyWheelAd();
    bool BoosterAd();
    bool ShopEnergyAd();

    // --- Steps
    struct SStepFailed {}; // thrown by a step that can't be done

    template <class T> static T& Page() {
        if (T* page = CMainMenu::Instance()->GetMenu<T>())
            return *page;
        throw SStepFailed();
    }
    // Opens a page and the pages around it. Null: the first page of this type.
    template <class T> Routine SwitchMainTabAndWait(T* content = nullptr) {
        return SwitchTo(content ? content : &Page<T>());
    }
    Routine OpenMap();
    Routine SelectChapter(EChapterId chapter, bool forReward = false); // on the map
    Routine ScrollTo(Ref<CVandScrollTabContent> page, float position);
    // The target can be at any depth below the page's content.
    Routine ScrollTo(Ref<CVandScrollTabContent> page, RectTransform* target);
    // Also punches the target's scale, unless its page does. Null target: no arrow.
    void ShowArrow(RectTransform* target, EtutorialArrowRotation direction, float offset, bool hasPunch = true);
    // Only for the visible targets.
    void ShowArrows(const CVandScrollTabContent& page, const std::vector<RectTransform*>& targets,
                    EtutorialArrowRotation direction, float offset);

private:
    bool Begin(Routine steps);
    Routine Run(Routine steps);
    Routine SwitchTo(Ref<CVandTabContent> page);
    CGoToArrow& GetArrowFromPool();

    Ref<CGoToArrow> arrowTemplate; // authored

    std::vector<Ref<CGoToArrow>> arrowsPool;
    RoutineHandle sequence, watch;
};
