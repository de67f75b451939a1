/*
 * Supplies the perk rows that the base class stores.
 */
#pragma once
#include "data/CConfigStaticPerksBase.h"

class CConfigStaticPerks final : public CConfigStaticPerksBase {
public:
    /* Called here because in the base constructor the virtual Init wouldn't reach this class yet. */
    CConfigStaticPerks() { Build(); }

protected:
    void Init() override;
};
