/*
 * Holds the colours, frames and material of one rarity. A text can be styled through the record
 * or, if only the id is at hand, through the static overload.
 */
#pragma once
#include "data/ids/ERarity.h"
#include "platform/content/Record.h"
#include "platform/maths/Maths.h"
#include <string>

class Material;
class Sprite;
class Text;

// The colours and frames of a rarity.
class CConfigRarity final : public Record {
    DESCRIBED(CConfigRarity)

public:
    static void ModifyFontMaterial(Text& text, ERarity id);
    void ModifyFontMaterial(Text& text) const;
    // Needs no record, as the text key is made from the id's number.
    static const std::string& NameOf(ERarity id);
    Sprite* ItemFrame(bool isLong) const; // isLong: for weapons

    ERarity Id = ERarity::None;
    Color PrimaryColor;
    // Also the colour that ModifyFontMaterial gives to a text's underlay.
    Color SecondaryColor;
    Color ChampionSelectBg;
    Color ChampionSelectFg;
    Ref<Sprite> inventoryItem;
    Ref<Sprite> inventoryItemLong;
    Ref<Material> material2D;
    Ref<Sprite> ChanceBarFill;
};
