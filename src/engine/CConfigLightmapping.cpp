/*
 * Registers the asset without fields; its constants aren't part of the description.
 */
#include "engine/CConfigLightmapping.h"

DESCRIBE(CConfigLightmapping, CScriptableSingleton<CConfigLightmapping>)
END
