/*
 * Fills the inherited lists on construction; GetPassBase is static and needs no instance.
 */
#pragma once
#include "data/CConfigStaticBattlePassBase.h"

class CConfigStaticBattlePass final : public CConfigStaticBattlePassBase {
public:
    CConfigStaticBattlePass();

    static CBattlePassConfig GetPassBase(ESpecialBattlePassReward specialReward);
};
