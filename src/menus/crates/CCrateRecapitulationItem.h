/*
 * Declares one summary cell with three ways to fill the same widgets: from single values, from a
 * reward item or from an amount of currency.
 */
#pragma once
#include "engine/CExtendedBehaviour.h"
#include "menus/rewards/RewardLook.h"
#include "net/records/CTransportRewardData.h"
#include <string_view>

class CanvasGroup;
class Image;
class Sprite;
class Text;
enum class ERarity : int32_t;

// An item or a currency in the summary of a crate.
class CCrateRecapitulationItem final : public CExtendedBehaviour {
    DESCRIBED(CCrateRecapitulationItem)

public:
    // The compensation is ignored unless isCompensated is true.
    void Set(Sprite* icon, std::string_view text, ERarity rarity, bool isCompensated, int compensation,
             bool isEquipped);
    void Set(const CTransportRewardItem& item, std::string_view text);
    void Set(const RewardLook::SAmount& coins);
    static bool IsWeapon(const CTransportRewardItem& item); // weapons have wider cells

private:
    // authored
    Ref<Image> icon, rarity;
    Ref<Text> text, compensatedSilver;
    Ref<CanvasGroup> compensationCG, equippedIcon;
    // Chooses the frame's shape. Set doesn't derive it from the item, so callers must pick the
    // matching cell.
    bool isWeapon = false;
};
