#include "agents/animation/CCustomizedCharacterPart.h"

DESCRIBE(CCustomizedCharacterPart, CExtendedBehaviour)
    FIELDS(bone)
END
