/*
 * Registers the component for scene files and gives it no fields.
 */
#include "battle/CFolderCheck.h"

DESCRIBE(CFolderCheck, Component)
END
