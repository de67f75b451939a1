/*
 * Finds the asset of a configuration class by building a content path from its folder and type
 * name.
 */
#include "engine/CScriptableSingletonBase.h"
#include "platform/content/Content.h"

DESCRIBE(CScriptableSingletonBase, Record)
END

Record* CScriptableSingletonBase::Load(const Type& type, std::string_view folder) {
    auto* found = Content::Load<Record>(PathOf(type, folder));
    // A record of another type counts as missing; the template's static_cast to T relies on this
    // check.
    return found && found->GetType().IsA(type) ? found : nullptr;
}

bool CScriptableSingletonBase::Exists(const Type& type, std::string_view folder) {
    return Content::Load<Object>(PathOf(type, folder)) != nullptr;
}

std::string CScriptableSingletonBase::PathOf(const Type& type, std::string_view folder) {
    std::string path(folder);
    // With folder "ConfigServer", CConfigServer gives "ConfigServer/CConfigServer"; an empty
    // folder gives no leading slash.
    if (!path.empty())
        path += '/';
    return path += type.Name();
}
