#pragma once
#include "data/ids/EChapterId.h"
#include "data/ids/EQuestType.h"
#include "engine/CExtendedBehaviour.h"
#include "menus/guidance/EtutorialArrowRotation.h"
#include "menus/main/CMainMenu.h"

class CGoToArrow;
class CVandScrollTabContent;
class RectTransform;

// Walks through the main menu ahead of the player, to the button that he is looking for, and hangs an arrow over it.
// Nobody can touch anything on the way. Where the way is barred, or takes too long, the walk ends and all is free.
//
// A walk is a routine of steps:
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
    bool IsWalking() const { return walk.IsRunning(); }

    // Each begins a walk, or says that it leads nowhere today: GoToRewards.cpp, GoToBattles.cpp, GoToAds.cpp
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
    struct SStepFailed {}; // raised by a step that can't be done

    template <class T> static T& Page() {
        if (T* page = CMainMenu::Instance()->GetMenu<T>())
            return *page;
        throw SStepFailed();
    }
    // Opens a page and all around it. None: the first one of this type.
    template <class T> Routine SwitchMainTabAndWait(T* content = nullptr) {
        return SwitchTo(content ? content : &Page<T>());
    }
    Routine OpenMap();
    Routine SelectChapter(EChapterId chapter); // on the map
    Routine ScrollTo(Ref<CVandScrollTabContent> page, float position);
    Routine ScrollTo(Ref<CVandScrollTabContent> page, RectTransform* target);              // anywhere on it
    void ShowArrow(RectTransform* target, EtutorialArrowRotation direction, float offset); // none: no arrow
    // Those that can be seen
    void ShowArrows(const CVandScrollTabContent& page, const std::vector<RectTransform*>& targets,
                    EtutorialArrowRotation direction, float offset);

private:
    bool Begin(Routine steps);
    Routine Walk(Routine steps);
    Routine SwitchTo(Ref<CVandTabContent> page);
    CGoToArrow& GetArrowFromPool();

    Ref<CGoToArrow> arrowTemplate; // authored

    std::vector<Ref<CGoToArrow>> arrowsPool;
    RoutineHandle walk, watch;
};
