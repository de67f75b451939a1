/*
 * Writes one line for each active league, with its number and its range of chapters, and then
 * places the bubble. Lines are made from the template on demand and kept, so a later call fills
 * them again.
 */
#include "menus/arena/CLeagueInfoBubble.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticArena.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "platform/scene/SceneObject.h"
#include "platform/text/Format.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"

DESCRIBE(CLeagueInfoBubble, CHintBubbleBase)
    FIELDS(lineTemplate, offset)
    ATTRIBUTES(NEEDED(lineTemplate))
END

void CLeagueInfoBubble::Show(Vec3 position) {
    const CTranslation& texts = *CTranslation::Instance();
    const std::string chapter = texts.GetText("Menu.Progress.Chapter");
    size_t next = 0;
    for (const auto& league : CConfigGameValues::arena().GetAllActiveLeagues()) {
        // True only when there are more leagues than lines so far.
        if (next == lines.size())
            lines.push_back(Instantiate(lineTemplate, Content()));
        const std::vector<Text*> columns = lines[next++]->AllInChildren<Text>(true);
        // The chapters may be in any order, but there must be at least one: 4, 2, 3 gives 2 and 4.
        const auto [lowest, highest] = std::ranges::minmax(league.chapters);
        columns.at(0)->SetText(
            Format("{0} {1}", texts.GetText("Menu.Arena.League"), static_cast<int>(league.leagueId)));
        columns.at(1)->SetText(
            Format("{0} {1} - {0} {2}", chapter, static_cast<int>(lowest), static_cast<int>(highest)));
    }
    ShowAt(position, offset);
}
