#pragma once
#include "data/ids/ERarity.h"
#include "engine/CExtendedBehaviour.h"

// Colours its text by a rarity.
class CRarityBasedFont final : public CExtendedBehaviour {
    DESCRIBED(CRarityBasedFont)

protected:
    void OnStart() override;

private:
    ERarity rarity = ERarity::None; // authored
};
