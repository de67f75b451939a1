#pragma once
#include "engine/CExtendedBehaviour.h"

class CConfigItemBase;
class Image;
class Sprite;
enum class EItemId : int32_t;

// Shows an item in a cell. Attachments and super items have plain symbols, which are smaller and grey.
void ShowIcon(Image& image, const CConfigItemBase& item);
void ShowSprite(Image& image, Sprite* sprite); // any other icon; resets what ShowIcon has changed

// Small icon of an item in the frame of its rarity. Weapons have a wider one.
class CItemIcon final : public CExtendedBehaviour {
    DESCRIBED(CItemIcon)

public:
    void Set(EItemId item);
    Image& Icon() const { return isLong ? *longIcon : *shortIcon; }

private:
    // authored
    Ref<Image> shortFrame, shortIcon, longFrame, longIcon;

    bool isLong = false;
};
