/*
 * Common part of the item records. Build fills the icon and the menu model and reports an item
 * without an icon or a rarity; armor, attachment, weapon and minion records call it from their own
 * OnBuild. ClampedLevel and PowerOfRarity are the tools from which derived classes make their
 * stats and their GetPower.
 */
#include "data/records/CConfigItemBase.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticProfile.h"
#include "data/ids/EItemId.h"
#include "data/records/CompleteModel.h"
#include "engine/texts/CTranslation.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Log.h"
#include "platform/render/Sprite.h"
#include "platform/text/Format.h"
#include <algorithm>
#include <bit>

DESCRIBE(CConfigItemBase, Record)
    FIELDS(icon, itemId, orderGroup, menuGraphics, menuModelScale, crateModelScale, detailCameraOffset)
END

void CConfigItemBase::OnBuild(BuildContext& context) {
    std::string name = EnumName(itemId);
    if (!icon)
        icon = Content::Load<Sprite>("picture:" + name);
    // Tested again, for when there is no picture of that name.
    if (!icon)
        context.Error("an item needs an icon", this);
    if (!CConfigGameValues::items()[itemId])
        context.Error(name + " has no rarity: add it to src/data/CConfigStaticItem.cpp", this);
    // The items that a new player starts with go to the bundle TutorialCore, the others to
    // Equpment.
    bool isFirst = Contains(CConfigGameValues::Profile().NewPlayerData().initialItems, itemId,
                            [](auto& initial) { return initial.item; });
    CompleteModel(menuGraphics, isFirst ? EBundleId::TutorialCore : EBundleId::Equpment, name, name, context);
}

const std::string& CConfigItemBase::DisplayName() const {
    // The key holds the number of the id, not its name, so renumbering EItemId would mix up the
    // texts.
    return CTranslation::Instance()->GetText(Format("Item.{0}.DisplayName", static_cast<int>(itemId)));
}

// Used by records without a formula of their own.
int CConfigItemBase::GetPower(int level) const { return level; }

// Positive if level2 is stronger. GetPower is virtual, so the formula of the item's own class
// counts.
int CConfigItemBase::PowerDifference(int level1, int level2) const { return GetPower(level2) - GetPower(level1); }

int CConfigItemBase::GetPowerRarityBonus() const { return PowerOfRarity({0, 10, 20, 30, 40, 50, 60}); }

int CConfigItemBase::PowerOfRarity(std::initializer_list<int> powers) const {
    ERarity rarity = CConfigGameValues::items().GetRarityItem(itemId);
    auto bits = static_cast<uint32_t>(rarity);
    // A rarity is a single bit, and the bit's position is the index: the value 4 has two trailing
    // zeros and picks the third entry.
    auto index = static_cast<size_t>(std::countr_zero(bits));
    // Zero, combined bits and a rarity beyond the end of the list are logged as an error and give
    // 0.
    if (std::has_single_bit(bits) && index < powers.size())
        return powers.begin()[index];
    Log::Error(Format("Rarita {0} nemá definovaný bonus pro power !!", rarity), this);
    return 0;
}

float CConfigItemBase::ClampedLevel(int level) const {
    // A negative level counts as 0. std::clamp needs a highest level of at least 0.
    return static_cast<float>(std::clamp(level, 0, CConfigGameValues::items().GetMaxLevelItem(itemId)));
}
