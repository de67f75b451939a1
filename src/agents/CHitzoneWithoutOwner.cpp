/*
 * Registers the class under its base without fields of its own; its behaviour is in the header.
 */
#include "agents/CHitzoneWithoutOwner.h"

DESCRIBE(CHitzoneWithoutOwner, CHitzone)
END
