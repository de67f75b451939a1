/*
 * Fills a ranking row from a player record and its index in the list. The row keeps no copy of the
 * record, so a change to the player or to the current placement shows only when Set runs again.
 * The highlight depends on the placement held by the arena menu, which therefore has to be up to
 * date before the rows are set.
 */
#include "menus/arena/CLeaderboardItem.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/arena/CArenaMenu.h"
#include "menus/main/CMainMenu.h"
#include "platform/text/Format.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Graphemes.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"

DESCRIBE(CLeaderboardItem, CExtendedBehaviour)
    FIELDS(placementNumber, playerName, trophys, level, chapter, onlineIndicator, mine, background, tints,
           currentPlayerTint, textColor, currentTextColor)
    ATTRIBUTES(NEEDED(placementNumber, playerName, trophys, level, chapter, onlineIndicator, mine, background))
END

DESCRIBE(CArenaLeaderboardPooledScrollRect, CScrollRectPool<CLeaderboardItem, CTransportLeaderboardPlayer>)
END

void CLeaderboardItem::Set(int index, const CTransportLeaderboardPlayer& player) {
    constexpr int longestName = 24;
    placementNumber->SetText(index >= 0 ? Format("{0}.", index + 1) : "–"); // no placement before the first event
    // Cuts by graphemes, so a character made of several code points is not split.
    playerName->SetText(FirstGraphemes(player.name, longestName));
    trophys->SetText(GroupDigits(static_cast<int>(player.trophies)));
    level->SetText(ToText(player.level));
    chapter->SetText(Format("{0} {1}", CTranslation::Instance()->GetText("Menu.Progress.Chapter"),
                            static_cast<int>(player.chapter)));
    CExtension::SetEnableCanvas(*onlineIndicator, player.isOnline);
    // Placements count from 1 and indexes from 0, so index 4 is the player's row at placement 5.
    const bool isMine = CMainMenu::Instance()->GetMenu<CArenaMenu>()->CurrentPlacement == index + 1;
    // With four tints, indexes 0 to 2 have their own and 3 onwards share the last. An index of -1
    // takes the first. At least one tint is needed.
    const auto row = static_cast<size_t>(std::clamp(index, 0, static_cast<int>(tints.size()) - 1));
    background->SetColor(isMine ? currentPlayerTint : tints[row]);
    CExtension::SetEnableCanvas(*mine, isMine);
    // The level is left out and keeps its own colour.
    for (const Ref<Text>& text : {placementNumber, playerName, trophys, chapter})
        text->SetColor(isMine ? currentTextColor : textColor);
}
