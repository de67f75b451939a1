#include "data/records/CConfigScene.h"
DESCRIBE(CConfigScene, Record)
    FIELDS(Id, isIngameScene, enableFootstepsDecals, sceneName)
END
