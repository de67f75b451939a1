// For the content build: finds the record of each table row, and checks that all rows and texts exist.
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticArena.h"
#include "data/CConfigStaticChapter.h"
#include "data/CConfigStaticDailyDeals.h"
#include "data/CConfigStaticQuests.h"
#include "data/CConfigStaticRewards.h"
#include "data/CResourcesCategory.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EArenaEvent.h"
#include "data/ids/EAvatar.h"
#include "data/ids/EAvatarFrame.h"
#include "data/ids/EBoosterId.h"
#include "data/ids/EBundleId.h"
#include "data/ids/EChampionId.h"
#include "data/ids/EChapterId.h"
#include "data/ids/ECrateType.h"
#include "data/ids/ECurrencyType.h"
#include "data/ids/EDebuffType.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/ids/EEquipVisual.h"
#include "data/ids/EItemId.h"
#include "data/ids/EItemSpecialBonus.h"
#include "data/ids/EPerkId.h"
#include "data/ids/ERarity.h"
#include "data/ids/ESceneBundleId.h"
#include "data/ids/ESceneId.h"
#include "data/ids/ESkillId.h"
#include "engine/texts/TextTables.h"
#include "platform/content/Authoring.h"
#include "platform/content/BuildContext.h"
#include "platform/text/Format.h"
#include <map>

namespace {
using Category = EResourcesCategory;

// Rows of content tables are named after their ids.
template <class E, Category category> std::string PathOfRow(std::string_view row, std::string& why) {
    // A row name has to pass two lookups, each with its own message: it must be an enumerator of
    // E, and the category's Db must hold that enumerator's number. On failure the path is empty
    // and `why` tells which list to extend; on success `why` is left as it was.
    const std::string ids(EnumOf<E>().name), name(row);
    std::optional<E> id = EnumFrom<E>(row);
    const std::string* path = id ? CResourcesCategory::Of(category).Db.Find(static_cast<int>(*id)) : nullptr;
    if (!id)
        why = "'" + name + "' is no " + ids + ": add it to src/data/ids/" + ids + ".h";
    else if (!path)
        why = "'" + name + "' is never loaded: add it to the " + ids + " list in src/data/CResourcesCategory.cpp";
    return path ? *path : "";
}
// Maps a category to the enum that its ids come from. The map is a local static so that it exists
// as soon as Rows first writes to it, during the initialisation of tablePaths.
std::map<Category, const EnumType& (*)()>& Ids() {
    static std::map<Category, const EnumType& (*)()> ids;
    return ids;
}
// Also notes the enum of the category, which CheckRows needs for its messages. Classes that share
// a category, such as the five item tables, write the same entry again, so they must all name the
// same enum.
template <class E, Category category> TablePath Rows(std::string_view className) {
    Ids()[category] = &EnumOf<E>;
    return TablePath(className, PathOfRow<E, category>);
}
// Initialising this array fills Ids(). A category with entries in its Db but no line here would
// make Ids().at throw in CheckRows.
const TablePath tablePaths[] = {
    Rows<EItemId, Category::Items>("CConfigItemWeapon"),
    Rows<EItemId, Category::Items>("CConfigItemArmor"),
    Rows<EItemId, Category::Items>("CConfigItemAttachment"),
    Rows<EItemId, Category::Items>("CConfigItemMinion"),
    Rows<EItemId, Category::Items>("CConfigItemSuper"),
    Rows<EAiId, Category::Enemies>("CConfigAi"),
    Rows<EAiId, Category::Enemies>("CConfigAiBoss"),
    Rows<EAbilityId, Category::Abilities>("CConfigAbility"),
    Rows<ESceneId, Category::Scenes>("CConfigScene"),
    Rows<EEnemyWeapon, Category::EnemyWeapons>("CConfigEnemyWeapon"),
    Rows<EEnemyWeapon, Category::EnemyWeapons>("CConfigEnemyWeaponExplodable"),
    Rows<EEnemyWeapon, Category::EnemyWeapons>("CConfigEnemyWeaponMortar"),
    Rows<EEnemyWeapon, Category::EnemyWeapons>("CConfigEnemyWeaponSinus"),
    Rows<EChapterId, Category::Chapters>("CConfigChapter"),
    Rows<EDebuffType, Category::Debuffs>("CConfigDebuff"),
    Rows<EChampionId, Category::Champion>("CConfigChampion"),
    Rows<ECrateType, Category::Crate>("CConfigCrate"),
    Rows<EEquipVisual, Category::EquipVisuals>("CConfigEquipVisual"),
    Rows<EItemSpecialBonus, Category::ItemBonuses>("CConfigItemBonus"),
    Rows<ERarity, Category::Rarities>("CConfigRarity"),
    Rows<ESkillId, Category::Skills>("CConfigSkill"),
    Rows<EPerkId, Category::Perks>("CConfigPerk"),
    Rows<EArenaEvent, Category::ArenaEvents>("CConfigArenaEvent"),
    Rows<EAvatar, Category::Avatars>("CConfigAvatar"),
    Rows<EAvatarFrame, Category::AvatarFrames>("CConfigAvatarFrame"),
    Rows<EBoosterId, Category::Boosters>("CConfigBooster"),
    Rows<ECurrencyType, Category::Currencies>("CConfigCurrency"),
};

// Without these rows, the server couldn't serve players who have reached the chapter.
void CheckChapter(EChapterId chapter, BuildContext& context) {
    auto need = [&](bool exists, std::string_view what, std::string_view file) {
        if (!exists)
            context.Error(Format("{0} has no {1}: add them to src/data/{2}.cpp", chapter, what, file));
    };
    // Null if the chapter has no rules. The pointer is kept because the rules of the arena events
    // are looked up in it below.
    const auto* rules = CConfigGameValues::chapters()[chapter];
    need(rules, "rules", "CConfigStaticChapter");
    need(CConfigGameValues::rewards().rewardsInChapter.Has(chapter), "crate contents", "CConfigStaticRewards");
    need(CConfigGameValues::dailyDeals().dailyDealInChapter.Has(chapter), "daily deals", "CConfigStaticDailyDeals");
    const CConfigStaticArena& arena = CConfigGameValues::arena();
    // The first active league that lists the chapter decides: its events are checked, and the
    // function ends.
    for (const auto& league : arena.GetAllActiveLeagues())
        if (Contains(league.chapters, chapter)) {
            // Missing rules were already reported above, so `!rules` lets the event pass instead
            // of reading through null.
            for (EArenaEvent event : arena.leagueEvents.At(league.leagueId))
                need(!rules || (*rules)[event], "rules for " + EnumName(event), "CConfigStaticChapter");
            return;
        }
    // Reached only if no active league lists the chapter, which is fine for chapters before the
    // arena starts. If the first league began with Chapter3, Chapter2 would pass and an unlisted
    // Chapter5 would be an error. There must be at least one active league with a chapter, or
    // front() has nothing to return.
    need(chapter < arena.GetAllActiveLeagues().front().chapters.front(), "arena events", "CConfigStaticArena");
}

// Checks only complete content: it contains the first weapon.
void CheckRows(BuildContext& context) {
    // An object that can be found isn't enough: it must also have a path in this build.
    auto isWritten = [&](const std::string& path) {
        Object* found = Content::Find(path);
        return found && !context.PathOf(found).empty();
    };
    if (!isWritten(CResourcesCategory::Of(Category::Items).Db.At(static_cast<int>(EItemId::Weapon_Mp5))))
        return;
    // ComingSoon is 10000 and Tutorial 10001, so the comparison leaves out both, and Chapter1 to
    // Chapter12 remain. A new chapter needs a number below 10000 to be checked.
    for (EChapterId chapter : EnumValues<EChapterId>())
        if (chapter != EChapterId::None && chapter < EChapterId::ComingSoon)
            CheckChapter(chapter, context);
    // Takes the enum as a value and the id as a number, so that the same check serves the
    // categories and both kinds of bundles.
    auto check = [&](const EnumType& ids, int id, const std::string& path) {
        if (!isWritten(path))
            context.Error(Format("the {0} '{1}' has no row in {2}/tables", ids.name, ids.NameOf(id), context.Folder()));
    };
    // The opposite direction to PathOfRow: that reports rows without a loaded id, this reports
    // loaded ids without a row.
    for (Category category : EnumValues<Category>())
        if (category != Category::None)
            for (const auto& [id, path] : CResourcesCategory::Of(category).Db)
                check(Ids().at(category)(), id, path);
    // Bundles have no category, so their paths are built from the enumerators' names. Renaming an
    // enumerator therefore changes the path that is expected.
    for (EBundleId id : EnumValues<EBundleId>())
        if (id != EBundleId::None)
            check(EnumOf<EBundleId>(), static_cast<int>(id), "tables/bundles/" + EnumName(id));
    for (ESceneBundleId id : EnumValues<ESceneBundleId>())
        if (id != ESceneBundleId::None)
            check(EnumOf<ESceneBundleId>(), static_cast<int>(id), "tables/scene-bundles/" + EnumName(id));
}
// Hands CheckRows to the build. It looks rows up in Content, so they must be there before it runs.
const TextStep checkRows(CheckRows);

// Reads the Db when it is called, not when `texts` is initialised.
template <Category category> std::vector<int> IdsOf() {
    std::vector<int> ids;
    for (const auto& [id, path] : CResourcesCategory::Of(category).Db)
        ids.push_back(id);
    return ids;
}
// Only the keys matter here, as a quest's description depends on its id and not on its rows.
std::vector<int> IdsOfQuests() {
    std::vector<int> ids;
    for (const auto& [id, rows] : CConfigGameValues::quests().allQuests)
        ids.push_back(static_cast<int>(id));
    return ids;
}
// Chapter names are numbered by chapterOrder, not by EChapterId: the chapter with order 3 needs
// Chapter.3.DisplayName, whatever its id is.
std::vector<int> NumbersOfChapters() {
    std::vector<int> numbers;
    for (const auto* chapter : CConfigGameValues::chapters().orderedChapters)
        numbers.push_back(chapter->chapterOrder);
    return numbers;
}
// Pairs a text key with the function that lists the numbers for {0}. A perk with the id 7 needs
// Perk.7.Name and Perk.7.Desc, and the crate LootBig, 3, needs Menu.Chest.Name.3, the key that
// VisualToTitle asks for.
const TextFamily texts[] = {
    {"Item.{0}.DisplayName", IdsOf<Category::Items>},
    {"Ability.{0}.Title", IdsOf<Category::Abilities>},
    {"Ability.{0}.Info", IdsOf<Category::Abilities>},
    {"Champion.{0}.DisplayName", IdsOf<Category::Champion>},
    {"Champion.{0}.Description", IdsOf<Category::Champion>},
    {"Menu.Chest.Name.{0}", IdsOf<Category::Crate>},
    {"Menu.ItemDetail.SpecialBonus.{0}.Label", IdsOf<Category::ItemBonuses>},
    {"Rarity.{0}", IdsOf<Category::Rarities>},
    {"Skill.{0}.Name", IdsOf<Category::Skills>},
    {"Skill.{0}.Desc", IdsOf<Category::Skills>},
    {"Perk.{0}.Name", IdsOf<Category::Perks>},
    {"Perk.{0}.Desc", IdsOf<Category::Perks>},
    {"Booster.{0}.Title", IdsOf<Category::Boosters>},
    {"Menu.Quests.Quest.Description.{0}", IdsOfQuests},
    {"Chapter.{0}.DisplayName", NumbersOfChapters},
};
} // namespace
