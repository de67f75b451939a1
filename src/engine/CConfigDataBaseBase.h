#pragma once
#include "engine/CScriptableSingletonBase.h"
#include "platform/core/OrderedMap.h"

// What all databases of configuration assets have in common. CConfigDataBase<T> is their face.
class CConfigDataBaseBase : public CScriptableSingletonBase {
    DESCRIBED(CConfigDataBaseBase)

public:
    // Assets of one type.
    struct AssetListWrapper {
        DESCRIBED(AssetListWrapper)
        std::vector<Ref<Record>> AssetsByType;
    };
    using Dictionary = OrderedMap<const Type*, std::vector<Ref<Record>>>;

    // The derived class fixes the keys.
    virtual Dictionary& ConfigDictionary() = 0;
    virtual void Init() { FillDictionaryInGame(configLists); }
    void FillDictionaryInGame(const std::vector<AssetListWrapper>& wrappers);

    // For tools: everything in the folder "Configs", by type.
    void LoadAllConfigAssets();
    void FillDictionaryEditor(const std::vector<Record*>& assets);
    virtual void FillLists() {}

    // The assets kept under this type; none, and an error line, for a type that is no key.
    template <class U> std::vector<U*> GetConfigs() {
        std::vector<U*> configs;
        if (auto* known = ListOf(TypeOf<U>()))
            for (const Ref<Record>& config : *known)
                configs.push_back(static_cast<U*>(config.Get()));
        return configs;
    }
    bool IsAnyConfigNull() const;
    bool HasNoConfig() const { return configLists.empty(); }
    // Whether `generic` is among the types that `type` derives from. Templates count as one, whatever their arguments.
    static bool IsSubclassOfRawGeneric(const Type& generic, const Type& type);

protected:
    std::vector<AssetListWrapper> configLists;

private:
    std::vector<Ref<Record>>* ListOf(const Type& type);
};
