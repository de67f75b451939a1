/*
 * A slot of the magazine that is told its state and ammo type at each refresh and stores neither;
 * the image's sprite is its only record.
 */
#pragma once
#include "data/ids/EWeaponShellIcon.h"
#include "engine/CExtendedBehaviour.h"

class Sprite;

// One round of the magazine, loaded or empty.
class CUiWeaponsShell final : public CExtendedBehaviour {
    DESCRIBED(CUiWeaponsShell)

public:
    void SetIsFull(bool full, EWeaponShellIcon icon);

private:
    // Throws for an icon that has no pair of sprites.
    Sprite* SpriteOf(bool full, EWeaponShellIcon icon) const;

    // authored
    Ref<Sprite> emptyBullet, fullBullet;
    Ref<Sprite> emptyRocket, fullRocket;
    Ref<Sprite> emptyElectro, fullElectro;
    Ref<Image> image;
};
