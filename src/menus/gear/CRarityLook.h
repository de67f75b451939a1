#pragma once
#include "engine/CExtendedBehaviour.h"

class Graphic;
class Text;
enum class EItemId : int32_t;

// Tints the frame, light and flag around an item by its rarity.
class CRarityLook final : public CExtendedBehaviour {
    DESCRIBED(CRarityLook)

public:
    void Set(EItemId item);

private:
    // authored
    std::vector<Ref<Graphic>> tinted;
    Ref<Text> rarityText;
};
