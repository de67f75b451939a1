/*
 * Turns ids into authored records. A getter goes through Load to Find, which looks into the cache
 * of its category and otherwise takes the path from the category's Db, loads the object and keeps
 * it. LoadAsync fills the same cache over time, so later getters find the record there. Weapons
 * and minions have no paths of their own at first: ForceInit loads the items and registers them
 * under these two categories. A reset of Frame empties the cache and undoes that registration.
 */
#include "data/CResources.h"
#include "data/CConfigGameTips.h"
#include "data/CResourcesCategory.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EAiId.h"
#include "data/ids/EEnemyWeapon.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigAbility.h"
#include "data/records/CConfigAiBoss.h"
#include "data/records/CConfigArenaEvent.h"
#include "data/records/CConfigBooster.h"
#include "data/records/CConfigChampion.h"
#include "data/records/CConfigChapter.h"
#include "data/records/CConfigCrate.h"
#include "data/records/CConfigCurrency.h"
#include "data/records/CConfigDebuff.h"
#include "data/records/CConfigEnemyWeaponBase.h"
#include "data/records/CConfigEquipVisual.h"
#include "data/records/CConfigItemBonus.h"
#include "data/records/CConfigItemMinion.h"
#include "data/records/CConfigItemWeapon.h"
#include "data/records/CConfigPerk.h"
#include "data/records/CConfigRarity.h"
#include "data/records/CConfigScene.h"
#include "data/records/CConfigSkill.h"
#include "platform/core/Errors.h"
#include "platform/core/Log.h"
#include "platform/scene/Frame.h"
#include "platform/text/Text.h"
#include <unordered_map>

namespace {
using Category = EResourcesCategory;

// The loaded records. Null: the record is missing.
struct SLoaded {
    // One map per category, from the id to the object. A key that is absent hasn't been loaded
    // yet, unlike a key with null, which has been tried.
    std::array<std::unordered_map<int, Ref<Object>>, CResourcesCategory::count> all;
    // True once ForceInit has filled the Db of weapons and minions.
    bool dbInited = false;

    auto& Of(Category category) {
        CResourcesCategory::Of(category);
        return all[static_cast<size_t>(category)];
    }
};
// The access to the cache for all functions here. The first call also registers the reset.
SLoaded& Loaded() {
    static SLoaded loaded;
    // A static initialiser runs once, so the callback is registered a single time however often
    // Loaded is called.
    static const bool forgets = [] {
        Frame::AddReset([] {
            // This also sets dbInited back to false. The two Dbs must be cleared along with it, as
            // the next ForceInit adds their entries again.
            loaded = SLoaded();
            CResourcesCategory::Of(Category::Weapons).Db.Clear();
            CResourcesCategory::Of(Category::Minions).Db.Clear();
        });
        return true;
    }();
    static_cast<void>(forgets);
    return loaded;
}

// Lists the ids that have a path, whether or not their records are loaded. The result is a copy,
// so callers can go on with it while the Db changes.
template <class E> std::vector<E> IdsOf(Category category) {
    std::vector<E> ids;
    for (const auto& [id, path] : CResourcesCategory::Of(category).Db)
        ids.push_back(static_cast<E>(id));
    return ids;
}
} // namespace

CConfigGameTips& CResources::gameTips() {
    // Created on the first call and shared by all callers; the reset above doesn't touch it.
    static CConfigGameTips tips;
    return tips;
}

// The result refers to the string inside the Db. For weapons and minions it becomes invalid when a
// reset clears that Db.
const std::string& CResources::GetResourcesPath(EResourcesCategory category, int id) {
    if (const std::string* path = CResourcesCategory::Of(category).Db.Find(id))
        return *path;
    throw KeyNotFound(EnumName(category) + " has no record " + ToText(id));
}

// Logs a missing object and returns null instead of throwing. It bypasses the cache, which is up
// to the caller.
Object* CResources::LoadObject(std::string_view path) {
    Object* found = Content::Find(path);
    if (!found)
        Log::Error("Nepovedlo se najít objekt na ceste " + std::string(path));
    return found;
}

LoadRequest<Object> CResources::LoadObjectAsync(std::string_view path) { return Content::LoadAsync<Object>(path); }

// The path is looked up before anything is stored, so an unknown id throws and leaves no entry
// behind. A null from LoadObject is stored, so a missing record is searched for and logged once,
// not at each call.
Object* CResources::Find(EResourcesCategory category, int key) {
    auto& loaded = Loaded().Of(category);
    auto known = loaded.find(key);
    if (known == loaded.end())
        known = loaded.emplace(key, LoadObject(GetResourcesPath(category, key))).first;
    return known->second.Get();
}

Routine CResources::LoadAsync(EResourcesCategory category, int key) {
    // The reference stays valid during the wait below: a reset assigns new contents to the same
    // maps and doesn't replace the maps themselves.
    auto& loaded = Loaded().Of(category);
    // Also true for a record that was found missing, which isn't requested again.
    if (loaded.contains(key))
        co_return;
    LoadRequest<Object> request = LoadObjectAsync(GetResourcesPath(category, key));
    co_await request;
    // An existing entry wins, so pointers that Find has already given out remain those of the
    // cache.
    loaded.try_emplace(key, request.Result()); // unless Find() has loaded it meanwhile
}

// Loads one record after the other and waits for each. Categories that aren't in the list, such as
// scenes, chapters and skills, are loaded when first asked for. Weapons contribute nothing unless
// ForceInit has registered them before their turn.
Routine CResources::PreloadAsync() {
    for (EResourcesCategory category :
         {Category::Abilities, Category::ItemBonuses, Category::Items, Category::EquipVisuals, Category::Weapons,
          Category::Enemies, Category::EnemyWeapons, Category::Debuffs, Category::Champion, Category::Crate}) {
        // Take the ids before waiting: ForceInit may add weapons to the Db between two steps,
        // which must not disturb the loop.
        std::vector<int> ids = IdsOf<int>(category);
        for (int id : ids)
            co_await LoadAsync(category, id);
    }
}

// Blocks until everything is loaded. Repeated calls return at once, until a reset makes the work
// necessary again.
void CResources::ForceInit() {
    if (Loaded().dbInited)
        return;
    for (EResourcesCategory category :
         {Category::Abilities, Category::ItemBonuses, Category::EquipVisuals, Category::Rarities})
        for (int id : IdsOf<int>(category))
            Find(category, id);

    OrderedMap<int, std::string>& weapons = CResourcesCategory::Of(Category::Weapons).Db;
    OrderedMap<int, std::string>& minions = CResourcesCategory::Of(Category::Minions).Db;
    // The class of the loaded record tells weapons from minions, so all items have to be loaded
    // for this. Adding is harmless to the loop, since it walks the Db of the items and writes to
    // the other two.
    for (const auto& [id, path] : CResourcesCategory::Of(Category::Items).Db) {
        Object* item = Find(Category::Items, id);
        // A missing item is null, fails both casts and is skipped. The key comes from the record,
        // not from the item's id: if item 40 is a minion with aiId 7, its path is registered under
        // 7, and GetMinionConfig finds it by that.
        if (auto* weapon = dynamic_cast<CConfigItemWeapon*>(item))
            weapons.Add(static_cast<int>(weapon->itemId), path);
        else if (auto* minion = dynamic_cast<CConfigItemMinion*>(item))
            minions.Add(static_cast<int>(minion->aiId), path);
    }
    // Set at the end, so it is true only when both Dbs are complete.
    Loaded().dbInited = true;
}

// Uses the path that ForceInit took over from the item, but has a cache entry separate from the
// one in Items.
CConfigItemWeapon* CResources::GetWeaponConfig(EItemId weaponId) {
    return Load<CConfigItemWeapon>(Category::Weapons, weaponId);
}
CConfigAi* CResources::GetEnemyConfig(EAiId enemyId) { return Load<CConfigAi>(Category::Enemies, enemyId); }
CConfigAbility* CResources::GetAbilityConfig(EAbilityId ability) {
    return Load<CConfigAbility>(Category::Abilities, ability);
}
CConfigScene* CResources::GetSceneConfig(ESceneId sceneId) { return Load<CConfigScene>(Category::Scenes, sceneId); }
CConfigEnemyWeaponBase* CResources::GetEnemyWeaponConfig(EEnemyWeapon weaponId) {
    return Load<CConfigEnemyWeaponBase>(Category::EnemyWeapons, weaponId);
}
CConfigChapter* CResources::GetChapterConfig(EChapterId chapterId) {
    return Load<CConfigChapter>(Category::Chapters, chapterId);
}
CConfigDebuff* CResources::GetDebuffsConfig(EDebuffType debuffId) {
    return Load<CConfigDebuff>(Category::Debuffs, debuffId);
}
// The key is the id of the AI, not that of the item.
CConfigItemMinion* CResources::GetMinionConfig(EAiId ai) { return Load<CConfigItemMinion>(Category::Minions, ai); }
CConfigChampion* CResources::GetChampionConfig(EChampionId champId) {
    return Load<CConfigChampion>(Category::Champion, champId);
}
CConfigCrate* CResources::GetCrateConfig(ECrateType type) { return Load<CConfigCrate>(Category::Crate, type); }
CConfigEquipVisual* CResources::GetEquipVisualConfig(EEquipVisual id) {
    return Load<CConfigEquipVisual>(Category::EquipVisuals, id);
}
CConfigItemBonus* CResources::GetItemBonus(EItemSpecialBonus type) {
    return Load<CConfigItemBonus>(Category::ItemBonuses, type);
}
CConfigRarity* CResources::GetRarity(ERarity rarity) { return Load<CConfigRarity>(Category::Rarities, rarity); }
CConfigSkill* CResources::GetSkillConfig(ESkillId id) { return Load<CConfigSkill>(Category::Skills, id); }
CConfigPerk* CResources::GetPerkConfig(EPerkId id) { return Load<CConfigPerk>(Category::Perks, id); }
CConfigArenaEvent* CResources::GetArenaEvent(EArenaEvent arenaEvent) {
    return Load<CConfigArenaEvent>(Category::ArenaEvents, arenaEvent);
}
CConfigBooster* CResources::GetBooster(EBoosterId booster) { return Load<CConfigBooster>(Category::Boosters, booster); }
CConfigCurrency* CResources::GetCurrency(ECurrencyType type) {
    return Load<CConfigCurrency>(Category::Currencies, type);
}

// Loads whatever isn't cached yet, so the first call can be slow. The list can contain null, for a
// record that is missing or isn't a CConfigItemBase.
std::vector<CConfigItemBase*> CResources::GetItems() {
    std::vector<CConfigItemBase*> items;
    for (int id : IdsOf<int>(Category::Items))
        items.push_back(Load<CConfigItemBase>(Category::Items, id));
    return items;
}
// Keeps the order of the Db; missing records stay in the list as null.
std::vector<CConfigSkill*> CResources::GetAllSkills() {
    std::vector<CConfigSkill*> skills;
    for (ESkillId id : IdsOf<ESkillId>(Category::Skills))
        skills.push_back(GetSkillConfig(id));
    return skills;
}
std::vector<CConfigPerk*> CResources::GetAllPerks() {
    std::vector<CConfigPerk*> perks;
    for (EPerkId id : IdsOf<EPerkId>(Category::Perks))
        perks.push_back(GetPerkConfig(id));
    return perks;
}
// Takes the ids from the Db without loading a record.
std::vector<ERarity> CResources::GetAllRarities() { return IdsOf<ERarity>(Category::Rarities); }
std::vector<EAbilityId> CResources::GetAllAbilities() { return IdsOf<EAbilityId>(Category::Abilities); }
