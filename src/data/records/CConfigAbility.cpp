/*
 * Describes an ability's fields to the content system and derives its texts and picture. The text
 * keys are built from the number of the id, so renumbering an ability detaches it from its
 * translations.
 */
#include "data/records/CConfigAbility.h"
#include "data/CConfigAbilities.h"
#include "data/ids/EAbilityId.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "platform/render/Sprite.h"
#include "platform/text/Format.h"
#include <algorithm>

DESCRIBE(CConfigAbility, Record)
    FIELDS(id, sprites, tint, minChapter, priority, priorityDecreasePerDrop, maxDropsCount, dropSource, topAbility,
           isMinionAbility)
    ATTRIBUTES(NEEDED(sprites, priority, maxDropsCount))
END

std::string CConfigAbility::titleLangKey() const { return Format("Ability.{0}.Title", static_cast<int>(id)); }

std::string CConfigAbility::infoLangKey() const { return Format("Ability.{0}.Info", static_cast<int>(id)); }

std::string CConfigAbility::Info() const {
    // The cast cuts off decimals, so the small addition keeps a product like 28.999998 at 29
    // instead of 28.
    return CTranslation::Instance()->GetText(infoLangKey(),
                                             static_cast<int>(CConfigAbilities::Share(id) * 100 + 0.01f));
}

Sprite* CConfigAbility::GetSprite(int ownedCount) const {
    if (sprites.empty())
        return nullptr;
    // With three sprites, counts 0, 1 and 2 pick their own and 5 picks the last; negative counts
    // pick the first.
    return sprites[std::min(static_cast<size_t>(std::max(ownedCount, 0)), sprites.size() - 1)].Get();
}
