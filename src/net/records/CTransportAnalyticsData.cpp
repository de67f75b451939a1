/*
 * Describes currency change records, which CTransportAnalyticsData collects in a list.
 */
#include "net/records/CTransportAnalyticsData.h"

DESCRIBE(SModifiedCurrency)
    FIELDS(Currency, CurrencyDiff, ModificationSource)
END
DESCRIBE(CTransportAnalyticsData)
    FIELDS(records)
END
