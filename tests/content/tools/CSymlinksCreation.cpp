#include "engine/CExtendedBehaviour.h"

// Marks an object for the tools that link folders.
class CSymlinksCreation final : public CExtendedBehaviour {
    DESCRIBED(CSymlinksCreation)
};

DESCRIBE(CSymlinksCreation, CExtendedBehaviour)
END
