/*
 * Shows the trophies for the rooms completed, in events whose config has trophies, and hides
 * itself in others. Init subscribes to room completion and takes the first count from the rooms
 * already done. Each completion then computes the reward again through TrophiesFor.
 */
#include "hud/CUiTrophiesGraphics.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "data/CBattleIncome.h"
#include "data/CResources.h"
#include "data/records/CConfigArenaEvent.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/text/Text.h"
#include "platform/ui/Text.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CUiTrophiesGraphics, CExtendedBehaviour)
    FIELDS(trophiesText, tweener)
    ATTRIBUTES(NEEDED(trophiesText))
END

void CUiTrophiesGraphics::Init(EArenaEvent event) {
    // An event without a config counts as one without trophies.
    auto* config = CResources::GetArenaEvent(event);
    bool hasTrophies = config && config->hasTrophies;
    GetObject().SetActive(hasTrophies);
    if (!hasTrophies)
        return;
    arenaEvent = event;
    Level().OnRoomCompletedEvent += Bind<&CUiTrophiesGraphics::OnRoomCompleted>(this);
    trophies = TrophiesFor(Game().GetCompletedRoomsCount()); // a resumed run starts with trophies
    trophiesText->SetText(ToText(trophies));
}

int CUiTrophiesGraphics::TrophiesFor(int rooms) const {
    return CBattleIncome::GetTrophies(arenaEvent, rooms, Level().GameMode().roomsCount);
}

void CUiTrophiesGraphics::OnRoomCompleted(CRoomControllerBase*, bool) {
    // Counts the room that has just been completed: with CurrentRound at 4, the reward is that for
    // 5 rooms.
    int reward = TrophiesFor(Level().CurrentRound() + 1);
    // Not every room has to raise the reward; an equal one starts no animation.
    if (reward == trophies)
        return;
    trophies = reward;
    if (tweener)
        tweener->Tween([this] { trophiesText->SetText(ToText(trophies)); });
}
