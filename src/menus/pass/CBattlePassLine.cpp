/*
 * Fills a pooled row of the battle pass with one tier: its number, its medal and its free and
 * premium reward. Set gives the row a tier when it is reused, while Refresh redraws the same tier
 * after claims or progress.
 */
#include "menus/pass/CBattlePassLine.h"
#include "app/widgets/CMultiImage.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/pass/CBattlePassReward.h"
#include "platform/text/Text.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Text.h"

DESCRIBE(CBattlePassLine, CExtendedBehaviour)
    FIELDS(number, medal, freeReward, premiumReward)
    ATTRIBUTES(NEEDED(number, medal, freeReward, premiumReward))
END

DESCRIBE(CBattlePassPooledScrollRect, CScrollRectPool<CBattlePassLine, CBattlePassMenu::CBattlePassLineData>)
END

void CBattlePassLine::Init() {
    freeReward->Init(false);
    premiumReward->Init(true);
}

void CBattlePassLine::Set(int, const CBattlePassMenu::CBattlePassLineData& data) {
    // The tier comes from the data, not from the first argument. It counts from 0, so index 4 is
    // shown as 5.
    index = data.index;
    number->SetText(ToText(index + 1));
    freeReward->Set(index);
    premiumReward->Set(index);
    Refresh();
}

void CBattlePassLine::Refresh() {
    medal->SetImage(CMainMenu::Instance()->GetMenu<CBattlePassMenu>()->IsReached(index) ? 1 : 0);
    freeReward->Refresh();
    premiumReward->Refresh();
}
