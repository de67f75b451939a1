/*
 * Ties the generic row pool to quest rows and their data.
 */
#pragma once
#include "menus/quests/CQuestItem.h"
#include "ui/screens/CScrollRectPool.h"

class CQuestsPoolableScrollRect final : public CScrollRectPool<CQuestItem, CQuestsSubmenu::CQuestData> {
    DESCRIBED(CQuestsPoolableScrollRect)
};
