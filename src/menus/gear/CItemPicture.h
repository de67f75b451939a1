#pragma once
#include "engine/CExtendedBehaviour.h"

class Image;
enum class EItemId : int32_t;

// A small picture of a thing in its rarity's frame. Weapons have a longer one.
class CItemPicture final : public CExtendedBehaviour {
    DESCRIBED(CItemPicture)

public:
    void Set(EItemId item);
    bool IsLong() const { return isLong; }
    Image& Icon() const { return isLong ? *longIcon : *shortIcon; }

private:
    // authored
    Ref<Image> shortFrame, shortIcon, longFrame, longIcon;

    bool isLong = false;
};
