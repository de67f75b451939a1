/*
 * Makes a skill's text keys and the text of its bonus at a level. The size of the bonus comes from
 * the game values; the record decides how it is written.
 */
#include "data/records/CConfigSkill.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticSkills.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Sprite.h"
#include "platform/text/Format.h"

DESCRIBE(CConfigSkill, Record)
    FIELDS(id, icon, bonusDisplayType, OrderPriority)
    ATTRIBUTES(NEEDED(icon, OrderPriority))
END

std::string CConfigSkill::NameLangKey() const { return Format("Skill.{0}.Name", static_cast<int>(id)); }

std::string CConfigSkill::DescriptionLangKey() const { return Format("Skill.{0}.Desc", static_cast<int>(id)); }

std::string CConfigSkill::Stats(int level) const {
    float bonus = CConfigGameValues::skills()[id].bonusValue;
    // Levels start at 0, so level 0 already counts as one bonus.
    float levels = static_cast<float>(level + 1);
    switch (bonusDisplayType) {
    case EBonusDisplayType::Percent:
        // A bonus of 0.05 at level 2 gives 0.05 * 100 * 3, shown as "15%".
        return ToText(bonus * 100 * levels, "0.##") + "%";
    case EBonusDisplayType::HP:
        return ToText(levels * bonus) + "HP";
    default:
        return ToText(levels * bonus);
    }
}
