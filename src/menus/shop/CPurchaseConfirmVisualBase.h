/*
 * Base of the pictures in the purchase dialog. Each carries an authored id, by which the dialog
 * finds the one to show and hides the others.
 */
#pragma once
#include "engine/CExtendedBehaviour.h"

class Text;

ENUM(EPurchaseConfirmVisualId, int32_t, None = 0, Item = 1, ItemLong = 2, ShopItem = 3, Champ = 4, WheelSpins = 5,
     Perk = 6, BattlePassNextTier = 7, Booster = 8)

// Shows what is about to be bought.
class CPurchaseConfirmVisualBase : public CExtendedBehaviour {
    DESCRIBED(CPurchaseConfirmVisualBase)

public:
    EPurchaseConfirmVisualId Id() const { return id; }
    void Set(int amount); // "1 500x"
    void SetVisible(bool state);

protected:
    // authored
    EPurchaseConfirmVisualId id = EPurchaseConfirmVisualId::None;
    // Subclasses may write something other than an amount here, such as a name.
    Ref<Text> text;
};
