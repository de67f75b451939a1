/*
 * Adds only a constructor, which fills the inherited champions and costs.
 */
#pragma once
#include "data/CConfigStaticChampionBase.h"

class CConfigStaticChampion final : public CConfigStaticChampionBase {
public:
    CConfigStaticChampion();
};
