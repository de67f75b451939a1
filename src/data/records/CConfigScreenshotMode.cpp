/*
 * Lists the switches of the screenshot mode, which is a singleton and not a record.
 */
#include "data/records/CConfigScreenshotMode.h"

DESCRIBE(CConfigScreenshotMode, CScriptableSingleton<CConfigScreenshotMode>)
    FIELDS(isEnabled, floatingText, hud, healthbars, superItem, weaponsHud, fpsCounter, version, playerNavigation,
           enemyMarkers)
END
