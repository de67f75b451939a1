#include "ui/widgets/CSkipCanvasRebuildDebugger.h"

DESCRIBE(CSkipCanvasRebuildDebugger, CExtendedBehaviour)
END
