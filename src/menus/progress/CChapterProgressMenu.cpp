/*
 * Joins the pages of a chapter under one title and one marker. Init connects the marker to those
 * of the pages before the tabs are initialized. ShowTitle reads the selection once, so it has to
 * be called again when another chapter is selected.
 */
#include "menus/progress/CChapterProgressMenu.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChapter.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/progress/CProgressMenu.h"
#include "platform/text/Format.h"
#include "platform/ui/Text.h"
#include "ui/screens/CMenuCumulativeMarker.h"

DESCRIBE(CChapterProgressMenu, CVandTabsMenu)
    FIELDS(chapterTitle, marker, pageMarkers)
    ATTRIBUTES(NEEDED(chapterTitle, marker))
END

void CChapterProgressMenu::Init(CVandTabsMenu* menu, int index) {
    marker->Init();
    for (const Ref<CMenuSourceMarker>& one : pageMarkers)
        marker->RegisterMarker(*one);
    CVandTabsMenu::Init(menu, index);
}

void CChapterProgressMenu::ShowTitle() {
    // The key of the text uses the chapter's order and not its id: order 3 gives
    // "Chapter.3.DisplayName".
    const int order = CConfigGameValues::chapters().GetChapterOrder(CProgressMenu::ShownChapter());
    chapterTitle->SetText(CTranslation::Instance()->GetText(Format("Chapter.{0}.DisplayName", order)));
}
