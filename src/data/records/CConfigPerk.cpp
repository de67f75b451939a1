/*
 * Lists a perk's fields and makes the keys of its texts.
 */
#include "data/records/CConfigPerk.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Sprite.h"
#include "platform/text/Format.h"

DESCRIBE(CConfigPerk, Record)
    FIELDS(id, icon, Requirements, OrderPriority, BuyImmediately)
    ATTRIBUTES(NEEDED(icon, OrderPriority))
END

std::string CConfigPerk::NameLangKey() const { return Format("Perk.{0}.Name", static_cast<int>(id)); }

// Like the name's key, it holds the number of the id, so renumbering EPerkId would mix up the
// texts.
std::string CConfigPerk::DescriptionLangKey() const { return Format("Perk.{0}.Desc", static_cast<int>(id)); }
