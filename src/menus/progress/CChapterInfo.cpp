/*
 * Fills in a chapter's bonuses from the rules of its standard event and passes the chapter on to
 * the drop chance bar, which is initialized at the first call.
 */
#include "menus/progress/CChapterInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticBasicValues.h"
#include "data/CConfigStaticChapter.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/text/Text.h"
#include "platform/ui/Text.h"
#include "ui/widgets/CDropChanceBar.h"

DESCRIBE(CChapterInfo, CExtendedBehaviour)
    FIELDS(expBonus, scrapBonus, silverBonus, dropChanceBar)
    ATTRIBUTES(NEEDED(expBonus, scrapBonus, silverBonus, dropChanceBar))
END

void CChapterInfo::Set(EChapterId chapter) {
    if (!std::exchange(isInited, true))
        dropChanceBar->Init();
    // For fractions: 0.25 becomes "25%". Halves go to the even number, so 0.125 becomes "12%".
    const auto percent = [](float share) { return ToText(RoundHalfEven(share * 100)) + "%"; };
    const auto& rules = *(*CConfigGameValues::chapters()[chapter])[EArenaEvent::Standard];
    expBonus->SetText(percent(rules.chapterXpMod));
    scrapBonus->SetText(percent(rules.scrapMod));
    // Already a percentage, so it isn't multiplied by 100.
    silverBonus->SetText(ToText(CConfigStaticBasicValues::GetPercentageSoftCurrencyBonus(chapter)) + "%");
    dropChanceBar->Set(static_cast<int>(chapter));
}
