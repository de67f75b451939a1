#pragma once
#include "engine/CAssetPathAttribute.h"
#include "engine/CScriptableSingletonBase.h"

// A configuration asset with a single instance. Authors store it in the folder `assetPath` under the name of its class.
// It is loaded at the first access; a missing one is searched again at each access.
//
//     class CConfigServer final : public CScriptableSingleton<CConfigServer> {
//         DESCRIBED(CConfigServer)
//     public:
//         static constexpr CAssetPathAttribute assetPath{"ConfigServer"};
//     ...
//     DESCRIBE(CConfigServer, CScriptableSingleton<CConfigServer>)
template <class T, class B = CScriptableSingletonBase> class CScriptableSingleton : public B {
    DESCRIBED_TEMPLATE(CScriptableSingleton, B)

public:
    // Null if the asset is missing.
    static T* Instance() {
        T* known = instance.Get();
        return known ? known : CreateInstance();
    }
    static T* CreateInstance() {
        auto* found = static_cast<T*>(B::Load(TypeOf<T>(), T::assetPath.Path()));
        instance = found;
        return found;
    }
    static bool Inited() { return static_cast<bool>(instance); }
    static bool Exists() { return B::Exists(TypeOf<T>(), T::assetPath.Path()); }

    // Paths for tools.
    static std::string fileName() { return std::string(TypeOf<T>().Name()); }
    static std::string fullFileName() { return fileName() + std::string(B::EXTENSION); }
    static std::string resourcesFilePath() { return std::string(T::assetPath.Path()); }
    static std::string fullEditorPath() { return "Resources/" + resourcesFilePath() + "/" + fullFileName(); }

private:
    static inline Ref<T> instance;
};
