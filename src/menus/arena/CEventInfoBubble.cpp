/*
 * Fills a hint bubble with the description, room count and difficulty of an arena event, then
 * places it. The description and difficulty depend on the event alone, while the room count is
 * looked up in the given chapter.
 */
#include "menus/arena/CEventInfoBubble.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticArena.h"
#include "data/CConfigStaticChapter.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "platform/text/Format.h"
#include "platform/ui/Text.h"

DESCRIBE(CEventInfoBubble, CHintBubbleBase)
    FIELDS(infoText, roomsText, difficultyText, difficultyColors, offset)
    ATTRIBUTES(NEEDED(infoText, roomsText, difficultyText))
END

void CEventInfoBubble::Show(Vec3 position, EArenaEvent event, EChapterId chapter) {
    const CTranslation& texts = *CTranslation::Instance();
    const auto* config = CConfigGameValues::chapters()[chapter];
    // Null if the chapter has no config or lacks the event. The rooms text is then empty, and the
    // others still show.
    const auto* rules = config ? (*config)[event] : nullptr;
    // Its number is part of the text key and, less one, the index of the colour: 2 takes entry 1.
    // A 0 wraps to a huge index, which fails the range check and leaves the colour alone.
    const auto difficulty = CConfigGameValues::arena().GetEvent(event).difficulty;
    infoText->SetText(texts.GetText(Format("Menu.Arena.Event.{0}.Description", static_cast<int>(event))));
    roomsText->SetText(rules ? texts.GetText("Menu.Arena.Event.Rooms", rules->roomsCount) : "");
    difficultyText->SetText(texts.GetText(Format("Menu.Arena.Event.Difficulty.{0}", static_cast<int>(difficulty))));
    // The first difficulty is 1.
    if (const auto index = static_cast<size_t>(difficulty) - 1; index < difficultyColors.size())
        difficultyText->SetColor(difficultyColors[index]);
    ShowAt(position, offset); // last, because it measures the bubble's content
}
