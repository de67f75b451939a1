#pragma once
#include "menus/guidance/CGoToControllerBase.h"

// Leads the player from a quest to the menu where he can complete it.
class CGoToController final : public CGoToControllerBase {
    DESCRIBED(CGoToController)

public:
    void GoToQuest(int questId); // an EQuestId
};
