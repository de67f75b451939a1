/*
 * Describes the fields id, eventId and count, and joins them with spaces as text.
 */
#include "data/records/CEnemiesToPreload.h"
#include "data/ids/EAiId.h"
#include "platform/text/Format.h"

DESCRIBE(CEnemiesToPreload)
    FIELDS(id, eventId, count)
END

std::string CEnemiesToPreload::ToText() const { return Format("{0} {1} {2}", id, eventId, count); }
