/*
 * Runs the progress page over the map: it picks the chapter to show, locks the chapter and hero
 * tabs, and keeps the reward tracks up to date. A server refresh and an opening of the page both
 * go through Follow, which sets the locks first and then updates the title and the tracks.
 */
#include "menus/progress/CProgressMenu.h"
#include "account/CLocalUserInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/map/MapRules.h"
#include "menus/progress/CChapterProgressMenu.h"
#include "menus/progress/CProgressTrack.h"
#include "platform/text/Format.h"
#include "platform/ui/Text.h"

DESCRIBE(CProgressMenu, CPageOverMap<CVandTabsMenu>)
    FIELDS(unlockHeroChapterText)
    ATTRIBUTES(NEEDED(unlockHeroChapterText))
    HANDLERS(Exit)
END

constexpr int chapterPage = 1, heroPage = 1;

EChapterId CProgressMenu::ShownChapter() {
    const CLocalInfoPlayerProgress& progress = Account().playerProgress;
    // A chapter without a config entry is treated like the tutorial: the highest chapter takes its
    // place.
    const bool isPlayable =
        progress.selectedChapter != EChapterId::Tutorial && CConfigGameValues::chapters()[progress.selectedChapter];
    return isPlayable ? progress.selectedChapter : progress.MaxChapter;
}

const std::shared_ptr<CScrollRectPoolBase::SPoolList>& CProgressMenu::SharedPool() {
    return CMainMenu::Instance()->GetMenu<CProgressMenu>()->sharedPool;
}

void CProgressMenu::Init(CVandTabsMenu* menu, int index) {
    // Made before the base Init, so that a track built in the course of it gets a list and not
    // null.
    sharedPool = std::make_shared<CScrollRectPoolBase::SPoolList>();
    CPageOverMap::Init(menu, index);
    LockPages();
    Account().OnServerRefresh += Bind<&CProgressMenu::Follow>(this);
}

// Names the chapter that the player must reach, if that exists yet.
static std::string HeroUnlockText(EChapterId chapter) {
    const auto& chapters = CConfigGameValues::chapters();
    const CTranslation& texts = *CTranslation::Instance();
    // With an offset of 2, chapter 5 leads to 7. If the last configured chapter is 6, the text
    // says "soon" instead of a number. The chapter list must not be empty, as its last entry is
    // read.
    const int unlockChapter = chapters.GetChapterOrder(chapter) + MapRules::chaptersToHeroBattle;
    return unlockChapter > chapters.orderedChapters.back()->chapterOrder
               ? texts.GetText("Menu.Progress.Chapters.Hero.TabButton.Soon")
               : Format("{0} {1}", texts.GetText("Menu.Progress.Chapters.Hero.TabButton.Locked"), unlockChapter);
}

void CProgressMenu::LockPages() {
    const CLocalInfoPlayerProgress& progress = Account().playerProgress;
    // This lock goes by the raw selection, since ShownChapter may already have replaced it with
    // the highest chapter.
    LockTab(progress.selectedChapter == EChapterId::ComingSoon, chapterPage, false);
    const bool hasHero = MapRules::OffersHeroBattle(ShownChapter(), progress.MaxChapter);
    GetContent<CChapterProgressMenu>(false)->LockTab(!hasHero, heroPage, false);
    unlockHeroChapterText->SetText(hasHero ? "" : HeroUnlockText(ShownChapter()));
}

void CProgressMenu::Follow() {
    LockPages();
    GetContent<CChapterProgressMenu>(false)->ShowTitle();
    for (CProgressTrack* track : AllInChildren<CProgressTrack>(true)) // closed ones too, for their badges
        track->Follow();
}

void CProgressMenu::Open() {
    Follow();
    CPageOverMap::Open();
}
