/*
 * Fills a popup with the size and direction of a placement change, and lets a timer close it once
 * its opening has ended.
 */
#include "menus/arena/CArenaProgressPopup.h"
#include "app/widgets/CMultiImage.h"
#include "engine/CTimerExtensionsForBehaviour.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/text/Text.h"
#include "platform/ui/Text.h"

DESCRIBE(CArenaProgressPopup, CMenuBase)
    FIELDS(text, positiveColor, negativeColor, arrow)
    ATTRIBUTES(NEEDED(text, arrow))
END

void CArenaProgressPopup::Set(int positionChange) {
    // A change of -3 shows image 0 and 3 in the positive colour, and a change of 3 shows image 1
    // and the negative colour.
    arrow->SetImage(positionChange > 0 ? 1 : 0);
    text->SetText(ToText(std::abs(positionChange)));
    text->SetColor(positionChange < 0 ? positiveColor : negativeColor);
}

void CArenaProgressPopup::MenuOpenEnd() {
    CMenuBase::MenuOpenEnd();
    CTimerExtensionsForBehaviour::Timer(
        *this, [this] { QueuCloseThisMenu(); }, 4);
}
