#include "menus/progress/CProgressMenu.h"
#include "account/CLocalUserInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "engine/texts/CTranslation.h"
#include "menus/map/MapRules.h"
#include "menus/progress/CChapterProgressMenu.h"
#include "menus/progress/CProgressTrack.h"
#include "platform/interface/Text.h"
#include "platform/text/Format.h"

DESCRIBE(CProgressMenu, CPageOverMap<CVandTabsMenu>)
    FIELDS(unlockHeroChapterText)
    HANDLERS(Exit)
END

constexpr int chapterPage = 1, heroPage = 1;

EChapterId CProgressMenu::ShownChapter() {
    const CLocalInfoPlayerProgress& progress = Account().playerProgress;
    const bool isReal =
        progress.selectedChapter >= EChapterId::Chapter1 && progress.selectedChapter <= EChapterId::Chapter12;
    return isReal ? progress.selectedChapter : progress.MaxChapter;
}

const std::shared_ptr<CScrollRectPoolBase::SPoolList>& CProgressMenu::SharedPool() {
    return CMainMenu::Instance()->GetMenu<CProgressMenu>()->sharedPool;
}

void CProgressMenu::Init(CVandTabsMenu* pMenu, int pIndex) {
    sharedPool = std::make_shared<CScrollRectPoolBase::SPoolList>();
    CPageOverMap::Init(pMenu, pIndex);
    LockPages();
}

void CProgressMenu::LockPages() {
    const CLocalInfoPlayerProgress& progress = Account().playerProgress;
    LockTab(progress.selectedChapter == EChapterId::ComingSoon, chapterPage, false);
    const bool hasHero = MapRules::OffersHeroBattle(ShownChapter(), progress.MaxChapter);
    GetContent<CChapterProgressMenu>(false)->LockTab(!hasHero, heroPage, false);
    unlockHeroChapterText->SetText(
        hasHero ? ""
                : Format("{0} {1}", CTranslation::Instance()->GetText("Menu.Progress.Chapters.Hero.TabButton.Locked"),
                         CConfigGameValues::chapters().GetChapterOrder(ShownChapter()) + 2));
}

void CProgressMenu::Open() {
    LockPages();
    for (CProgressTrack* track : GetObject().AllInChildren<CProgressTrack>(true)) // also for their badges
        track->Follow();
    CPageOverMap::Open();
}
