#pragma once
#include "engine/CExtendedBehaviour.h"

class CConfigItemBase;
class Image;
class Sprite;
enum class EItemId : int32_t;

// Shows a thing in a cell. Signs are quieter and smaller than bodies: numbers stand around them.
void ShowIcon(Image& image, const CConfigItemBase& item);
void ShowPicture(Image& image, Sprite* picture); // of anything else, where a thing may have been before

// A small picture of a thing in its rarity's frame. Weapons have a longer one.
class CItemIcon final : public CExtendedBehaviour {
    DESCRIBED(CItemIcon)

public:
    void Set(EItemId item);
    bool IsLong() const { return isLong; }
    Image& Icon() const { return isLong ? *longIcon : *shortIcon; }

private:
    // authored
    Ref<Image> shortFrame, shortIcon, longFrame, longIcon;

    bool isLong = false;
};
