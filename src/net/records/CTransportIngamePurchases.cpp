/*
 * Lists the purchase fields for the description declared in the header.
 */
#include "net/records/CTransportIngamePurchases.h"

DESCRIBE(CTransportIngamePurchases)
    FIELDS(boughtAbilitesFromCoach, boughtReshuffles, revivedForCurrency, battleId)
END
