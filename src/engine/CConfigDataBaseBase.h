#pragma once
#include "engine/CScriptableSingletonBase.h"
#include "platform/core/OrderedMap.h"

// Non-template part of CConfigDataBase<T>.
class CConfigDataBaseBase : public CScriptableSingletonBase {
    DESCRIBED(CConfigDataBaseBase)

public:
    // Assets of one type.
    struct AssetListWrapper {
        DESCRIBED(AssetListWrapper)
        std::vector<Ref<Record>> AssetsByType;
    };
    using Dictionary = OrderedMap<const Type*, std::vector<Ref<Record>>>;

    // The derived class defines the keys.
    virtual Dictionary& ConfigDictionary() = 0;
    virtual void Init() { FillDictionaryInGame(configLists); }
    void FillDictionaryInGame(const std::vector<AssetListWrapper>& wrappers);

    // For tools: reads all assets in the folder "Configs", grouped by type.
    void LoadAllConfigAssets();
    void FillDictionaryEditor(const std::vector<Record*>& assets);
    virtual void FillLists() {}

    // The assets of this type. Empty, with an error in the log, if the type isn't a key.
    template <class U> std::vector<U*> GetConfigs() {
        std::vector<U*> configs;
        if (auto* known = ListOf(TypeOf<U>()))
            for (const Ref<Record>& config : *known)
                configs.push_back(static_cast<U*>(config.Get()));
        return configs;
    }
    bool IsAnyConfigNull() const;
    bool HasNoConfig() const { return configLists.empty(); }
    // True if `type` derives from `generic`. The arguments of templates are ignored.
    static bool IsSubclassOfRawGeneric(const Type& generic, const Type& type);

protected:
    std::vector<AssetListWrapper> configLists;

private:
    std::vector<Ref<Record>>* ListOf(const Type& type);
};
