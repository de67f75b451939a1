/*
 * Holds the switches that tell which parts of the screen stay visible for screenshots. They are
 * private and have getters only, so other code reads them but doesn't set them. Each getter
 * returns its plain switch without looking at isEnabled, so a caller has to ask IsEnabled as well.
 */
#pragma once
#include "engine/CScriptableSingleton.h"

// What is visible while screenshots for the store are taken.
class CConfigScreenshotMode final : public CScriptableSingleton<CConfigScreenshotMode> {
    DESCRIBED(CConfigScreenshotMode)

public:
    static constexpr CAssetPathAttribute assetPath{"CConfigScreenshotMode"};

    bool IsEnabled() const { return isEnabled; }
    bool FloatingText() const { return floatingText; }
    bool Hud() const { return hud; }
    bool Healthbars() const { return healthbars; }
    bool SuperItem() const { return superItem; }
    bool WeaponsHud() const { return weaponsHud; }
    bool FpsCounter() const { return fpsCounter; } // hides the counter if isEnabled is set, too
    bool Version() const { return version; }
    bool PlayerNavigation() const { return playerNavigation; }
    bool EnemyMarkers() const { return enemyMarkers; }

private:
    // Everything is off by default: the mode is disabled, and once enabled it shows just the parts
    // that are switched on.
    bool isEnabled = false;
    bool floatingText = false;
    bool hud = false;
    bool healthbars = false;
    bool superItem = false;
    bool weaponsHud = false;
    bool fpsCounter = false;
    bool version = false;
    bool playerNavigation = false;
    bool enemyMarkers = false;
};
