/*
 * Finds the translated title of a crate visual through its crate type: LootCrateBig becomes
 * LootBig, 3, and so Menu.Chest.Name.3.
 */
#include "data/RewardVisuals.h"
#include "engine/texts/CTranslation.h"
#include "platform/core/Errors.h"
#include "platform/text/Format.h"

std::string VisualToTitle(ERewardVisualId visual) {
    const ECrateType crate = VisualToCrate(visual);
    Require(crate != ECrateType::None, "Unknown crate");
    return CTranslation::Instance()->GetText(Format("Menu.Chest.Name.{0}", static_cast<int>(crate)));
}
