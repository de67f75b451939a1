#pragma once
#include "platform/core/Describe.h"
#include <string>

// Purchases made during a battle.
struct CTransportIngamePurchases {
    DESCRIBED(CTransportIngamePurchases)
    int boughtAbilitesFromCoach = 0;
    int boughtReshuffles = 0;
    bool revivedForCurrency = false;
    int battleId = 0;

    std::string ToText() const; // for logs
};
