/*
 * Looks up the garment's renderer below this object when Init is called.
 */
#include "agents/animation/CCustomizedCharacterPart.h"
#include "platform/render/Renderer.h"

DESCRIBE(CCustomizedCharacterPart, CExtendedBehaviour)
    FIELDS(bone)
END

void CCustomizedCharacterPart::Init() { looks = InChildren<Renderer>(true); }
