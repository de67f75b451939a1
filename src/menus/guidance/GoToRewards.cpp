// Sequences that lead to unclaimed rewards and to quests.
#include "account/CLocalUserInfo.h"
#include "engine/AsyncResult.h"
#include "menus/guidance/CGoToControllerBase.h"
#include "menus/guidance/GuidanceRules.h"
#include "menus/map/CMapMenu.h"
#include "menus/progress/CChapterHeroProgressSubmenu.h"
#include "menus/progress/CChapterProgressSubmenu.h"
#include "menus/progress/CPlayerProgressSubmenu.h"
#include "menus/quests/CQuestItem.h"
#include "menus/quests/CQuestsMenu.h"
#include "menus/quests/CQuestsSubmenu.h"
#include "menus/shop/CShopMenu.h"
#include "platform/ui/RectTransform.h"

using Guide = CGoToControllerBase;
using EtutorialArrowRotation::Down, EtutorialArrowRotation::Right, EtutorialArrowRotation::Up;

static Routine LeadToScrapCrate(Guide& guide) {
    co_await guide.OpenMap();
    guide.ShowArrow(&Guide::Page<CMapMenu>().ScrapCratePosition(), Up, 50);
}

bool CGoToControllerBase::ScrapCrate() { return GuidanceRules::IsScrapCrateFull() && Begin(LeadToScrapCrate(*this)); }

// --- Rewards for levels and chapters ---------------------------------------------------------------------------------

template <class Track> static Routine LeadToReward(Guide& guide, int level) {
    // Track is both the page to open and the provider of ScrollToReward, so a new kind of reward
    // track needs that method with the same parameters.
    co_await guide.SwitchMainTabAndWait<Track>();
    const AsyncResult<RectTransform*> row;
    Guide::Page<Track>().ScrollToReward(level, row);
    // The track hands back the row through the result once it has scrolled there. The row may be
    // null, which the offset below allows for.
    RectTransform* reward = co_await row;
    co_await Seconds(0.3f);
    // ArrowOf puts an arrow that points right on the left of the target's centre. Half the width
    // moves it to the edge: a row 600 wide gives 300.
    guide.ShowArrow(reward, Right, reward ? reward->GetRect().width / 2 : 0); // beside it
}

template <class Track> static Routine LeadToChapterReward(Guide& guide, GuidanceRules::SMilestone milestone) {
    co_await guide.OpenMap();
    // LeadToReward receives only the level, which has a meaning only within its chapter. The
    // chapter must therefore be selected before the track is opened.
    co_await guide.SelectChapter(milestone.chapter, true);
    co_await LeadToReward<Track>(guide, milestone.level);
}

bool CGoToControllerBase::ChapterRewards(ERewardsToHighlight rewardsToHighlight) {
    const auto found = GuidanceRules::ChapterReward(false, rewardsToHighlight == ERewardsToHighlight::OnlyCrates);
    // `found` is tested first, so that it is dereferenced only when it holds a milestone. None
    // never starts a sequence, even if a reward is waiting.
    return found && rewardsToHighlight != ERewardsToHighlight::None &&
           Begin(LeadToChapterReward<CChapterProgressSubmenu>(*this, *found));
}

bool CGoToControllerBase::HeroChapterRewards(ERewardsToHighlight rewardsToHighlight) {
    // The level found here is a hero level instead of a room, so it must go to the hero track's
    // submenu.
    const auto found = GuidanceRules::ChapterReward(true, rewardsToHighlight == ERewardsToHighlight::OnlyCrates);
    return found && rewardsToHighlight != ERewardsToHighlight::None &&
           Begin(LeadToChapterReward<CChapterHeroProgressSubmenu>(*this, *found));
}

bool CGoToControllerBase::LevelRewards(ERewardsToHighlight rewardsToHighlight) {
    // Any value but OnlyClaimable limits the search to levels whose reward contains a crate.
    const auto found = GuidanceRules::LevelReward(rewardsToHighlight != ERewardsToHighlight::OnlyClaimable);
    return found && Begin(LeadToReward<CPlayerProgressSubmenu>(*this, *found));
}

// --- Crates in the shop ----------------------------------------------------------------------------------------------

static Routine LeadToShopCrates(Guide& guide) {
    auto& shop = Guide::Page<CShopMenu>();
    co_await guide.SwitchMainTabAndWait(&shop);
    // This is a copy, so the removal below leaves the shop's own data alone.
    std::vector<RectTransform*> crates = shop.GetAllCratesTransforms();
    // Relies on the journey being the first entry and on at least one crate following it. Of four
    // entries, three keep an arrow and the shop scrolls to the former second one.
    if (Account().treasureJourney.FinalRewardClaimed)
        crates.erase(crates.begin()); // the treasure journey, which is finished
    co_await guide.ScrollTo(&shop, crates.front());
    guide.ShowArrows(shop, crates, Up, 200);
}

bool CGoToControllerBase::ShopCratesAndTreasureJourney() { return Begin(LeadToShopCrates(*this)); }

// --- Quests ----------------------------------------------------------------------------------------------------------

static CQuestsSubmenu& QuestsOf(EQuestType type) {
    // Finds the list by its quest type and not by tab position, so tabs can be reordered. Tabs
    // with other content fail the cast and are skipped; if no list matches, the sequence is
    // abandoned by the exception.
    for (const auto& tab : Guide::Page<CQuestsMenu>().Tabs())
        if (auto* list = dynamic_cast<CQuestsSubmenu*>(tab.Content.Get()); list && list->QuestsType() == type)
            return *list;
    throw Guide::SStepFailed();
}

// Serves both claiming and doubling: the caller passes the CQuestItem getter of the button to
// point at. The guid is held by value, since the sequence can outlive the caller's string.
static Routine LeadToQuest(Guide& guide, EQuestType type, std::string guid,
                           RectTransform* (CQuestItem::*button)() const) {
    CQuestsSubmenu& list = QuestsOf(type);
    co_await guide.SwitchMainTabAndWait(&list);
    const AsyncResult<CQuestItem*> row;
    list.ScrollToQuest(guid, row);
    CQuestItem* quest = co_await row;
    // The getter can't be called on a null row, so a quest that isn't found yields a null target.
    guide.ShowArrow(quest ? (quest->*button)() : nullptr, Down, 100);
}

bool CGoToControllerBase::ClaimableQuest(EQuestType type) {
    const std::string quest = GuidanceRules::ClaimableQuest(type);
    return !quest.empty() && Begin(LeadToQuest(*this, type, quest, &CQuestItem::ClaimButtonTransform));
}

bool CGoToControllerBase::DoublableQuestAd() {
    // QuestToDouble looks at daily quests only, so the sequence must open the daily list to find
    // this guid.
    const std::string quest = GuidanceRules::QuestToDouble();
    return !quest.empty() &&
           Begin(LeadToQuest(*this, EQuestType::Daily, quest, &CQuestItem::ClaimDoubleButtonTransform));
}

static Routine LeadToQuests(Guide& guide, EQuestType type) {
    CQuestsSubmenu& list = QuestsOf(type);
    co_await guide.SwitchMainTabAndWait(&list);
    std::vector<RectTransform*> buttons;
    // Quests without a button that leads somewhere are left out.
    for (const CQuestItem* quest : list.GetAllItemsInProgress())
        if (RectTransform* button = quest->GoToButtonTransform())
            buttons.push_back(button);
    guide.ShowArrows(list, buttons, Down, 50);
}

// There is no condition: the list opens even if no quest is in progress, just without arrows.
bool CGoToControllerBase::AllQuests(EQuestType type) { return Begin(LeadToQuests(*this, type)); }
