#include "app/config/CConfigBuild.h"

DESCRIBE(CConfigBuild::CStaticBundleElements)
    FIELDS(bunde, objects)
END
DESCRIBE(CConfigBuild, CScriptableSingleton<CConfigBuild>)
    FIELDS(scenePaths, staticBundleLinks)
END
