/*
 * Fills the dictionary of a derived class, whose keys are types, and looks up lists in it. In the
 * game the lists come from stored wrappers, while tools load a folder and sort the assets one by
 * one. Neither way adds a key, so assets of a type without one are left out.
 */
#include "engine/CConfigDataBaseBase.h"
#include "platform/content/Content.h"
#include "platform/core/Log.h"
#include <algorithm>

using AssetListWrapper = CConfigDataBaseBase::AssetListWrapper;
DESCRIBE(AssetListWrapper)
    FIELDS(AssetsByType)
END

DESCRIBE(CConfigDataBaseBase, CScriptableSingletonBase)
    FIELDS(configLists)
END

void CConfigDataBaseBase::FillDictionaryInGame(const std::vector<AssetListWrapper>& wrappers) {
    Dictionary& dictionary = ConfigDictionary();
    // Empties the lists but keeps the keys, which only the derived class defines.
    for (auto& [type, list] : dictionary)
        list.clear();
    // The first asset decides the key for its whole list. A wrapper that is empty or starts with
    // null is skipped, because its type can't be told.
    for (const AssetListWrapper& wrapper : wrappers)
        if (!wrapper.AssetsByType.empty() && wrapper.AssetsByType.front())
            if (auto* list = dictionary.Find(&wrapper.AssetsByType.front()->GetType()))
                *list = wrapper.AssetsByType;
}

void CConfigDataBaseBase::LoadAllConfigAssets() { FillDictionaryEditor(Content::LoadFolder<Record>("Configs")); }

void CConfigDataBaseBase::FillDictionaryEditor(const std::vector<Record*>& assets) {
    // Singletons, such as the databases themselves, are passed over, so they don't cause an error
    // about an absent key. Assets are appended to what the lists already hold.
    for (Record* asset : assets)
        if (!asset->GetType().IsA(TypeOf<CScriptableSingletonBase>()))
            if (auto* list = ListOf(asset->GetType()))
                list->push_back(asset);
}

bool CConfigDataBaseBase::IsAnyConfigNull() const {
    return std::ranges::any_of(configLists, [](const AssetListWrapper& wrapper) {
        return std::ranges::any_of(wrapper.AssetsByType, [](const Ref<Record>& config) { return !config; });
    });
}

bool CConfigDataBaseBase::IsSubclassOfRawGeneric(const Type& generic, const Type& type) {
    // Starts at the type itself, so a type counts as derived from itself.
    for (const Type* one = &type; one; one = one->base)
        if (one->Name() == generic.Name())
            return true;
    return false;
}

std::vector<Ref<Record>>* CConfigDataBaseBase::ListOf(const Type& type) {
    auto* list = ConfigDictionary().Find(&type);
    if (!list)
        Log::Error("Chyba kluc pre " + std::string(type.Name()) +
                   ". Pridavas novy typ configu. Definuj jeho base typ v slovniku v " + std::string(Name()) +
                   " triede a nezabudni ho pridat do pola configTypes v triede ConfigComparator");
    return list;
}
