#include "platform/content/Record.h"

DESCRIBE(Record, Object)
END
