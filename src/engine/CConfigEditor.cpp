/*
 * Registers the component under its base, with no fields of its own.
 */
#include "engine/CConfigEditor.h"

DESCRIBE(CConfigEditor, Component)
END
