/*
 * Declares one visual for each kind of product that needs more than an amount. Their Set methods
 * aren't virtual and hide the one of the base class, so a caller needs the concrete type to fill a
 * visual.
 */
#pragma once
#include "data/ids/EBoosterId.h"
#include "menus/shop/CPurchaseConfirmVisualBase.h"

class CMultiImage;
class Image;
class Sprite;
enum class EItemId : int32_t;

// An item in the frame of its rarity.
class CPurchaseConfirmVisualItem final : public CPurchaseConfirmVisualBase {
    DESCRIBED(CPurchaseConfirmVisualItem)

public:
    // The id alone determines the icon, the frame and the frame's shape.
    void Set(int amount, EItemId id);

private:
    // authored
    Ref<Image> rarity;
    Ref<Image> icon;
};

// A product of the shop.
class CPurchaseConfirmVisualShopItem final : public CPurchaseConfirmVisualBase {
    DESCRIBED(CPurchaseConfirmVisualShopItem)

public:
    void Set(int amount, int backgroundType, Sprite* newIcon);

private:
    // authored
    Ref<CMultiImage> background;
    Ref<Image> icon;
};

// An icon chosen by the caller, with an amount.
class CPurchaseConfirmVisualChamp final : public CPurchaseConfirmVisualBase {
    DESCRIBED(CPurchaseConfirmVisualChamp)

public:
    void Set(int amount, Sprite* newIcon);

private:
    Ref<Image> icon; // authored
};

// Shows a name in place of the amount.
class CPurchaseConfirmVisualPerk final : public CPurchaseConfirmVisualBase {
    DESCRIBED(CPurchaseConfirmVisualPerk)

public:
    void Set(std::string_view name, Sprite* newIcon);

private:
    Ref<Image> icon; // authored
};

// Finds its icon by the booster's id, so the caller passes no sprite.
class CPurchaseConfirmVisualBooster final : public CPurchaseConfirmVisualBase {
    DESCRIBED(CPurchaseConfirmVisualBooster)

public:
    void Set(EBoosterId id);

private:
    Ref<Image> icon; // authored
};
