/*
 * Describes the build settings and their nested element type field by field.
 */
#include "app/config/CConfigBuild.h"
#include "platform/render/Sprite.h"

DESCRIBE(CConfigBuild::CStaticBundleElements)
    FIELDS(bunde, objects)
END
DESCRIBE(CConfigBuild, CScriptableSingleton<CConfigBuild>)
    FIELDS(icon, scenePaths, staticBundleLinks)
END
