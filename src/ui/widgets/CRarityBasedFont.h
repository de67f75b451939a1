#pragma once
#include "data/ids/ERarity.h"
#include "engine/CExtendedBehaviour.h"

// Colours its text by rarity.
class CRarityBasedFont final : public CExtendedBehaviour {
    DESCRIBED(CRarityBasedFont)

protected:
    void OnStart() override;

private:
    ERarity rarity = ERarity::None; // authored
};
