/*
 * Draws one round of the magazine. SetIsFull lets SpriteOf choose the sprite by state and ammo
 * type, and touches the image only if the sprite differs, so a refresh of the whole magazine
 * changes few images.
 */
#include "hud/CUiWeaponsShell.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/render/Sprite.h"
#include "platform/ui/Image.h"

DESCRIBE(CUiWeaponsShell, CExtendedBehaviour)
    FIELDS(emptyBullet, fullBullet, emptyRocket, fullRocket, emptyElectro, fullElectro, image)
    ATTRIBUTES(NEEDED(image))
END

void CUiWeaponsShell::SetIsFull(bool full, EWeaponShellIcon icon) {
    Sprite* sprite = SpriteOf(full, icon);
    if (image->GetSprite() == sprite)
        return;
    image->SetSprite(sprite);
    // The sprites may differ in size, so the image takes that of the new one.
    image->SetNaturalSize();
}

Sprite* CUiWeaponsShell::SpriteOf(bool full, EWeaponShellIcon icon) const {
    switch (icon) {
    case EWeaponShellIcon::Bullet:
        return (full ? fullBullet : emptyBullet).Get();
    case EWeaponShellIcon::Rocket:
        return (full ? fullRocket : emptyRocket).Get();
    case EWeaponShellIcon::Electro:
        return (full ? fullElectro : emptyElectro).Get();
    // None ends here too, so a weapon with shells needs a real icon.
    default:
        throw OutOfRange("icon", "There is no sprite for the shell " + EnumName(icon));
    }
}
