#pragma once
#include "engine/CExtendedBehaviour.h"

class Graphic;
class Text;
enum class EItemId : int32_t;

// The window in which a thing stands: frame, light and flag tell its rarity.
class CRarityLook final : public CExtendedBehaviour {
    DESCRIBED(CRarityLook)

public:
    void Set(EItemId item);

private:
    // authored
    std::vector<Ref<Graphic>> tinted;
    Ref<Text> rarityText;
};
