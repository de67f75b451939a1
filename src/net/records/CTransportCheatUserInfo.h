/*
 * Carries balances, levels, progress and lists of owned things as one set of values. The numbers
 * are plain ints that start at 0, so a value left unset can't be told from a 0 that is meant.
 */
#pragma once
#include "net/records/CTransportPlayerProgress.h"
#include "net/records/STransportChampion.h"
#include "net/records/STransportItem.h"
#include "net/records/STransportPerk.h"
#include "net/records/STransportSkill.h"
#include "platform/core/Describe.h"

// Test values that a development server copies into the account.
struct CTransportCheatUserInfo {
    DESCRIBED(CTransportCheatUserInfo)
    std::string name;
    int actualSoftCurrency = 0;
    int actualHardCurrency = 0;
    int freeSkillPoints = 0;
    int freePerkPoints = 0;
    int energy = 0;
    int xpOnCurrentLevel = 0;
    int level = 0;
    int lastSeenlevel = 0;
    CTransportPlayerProgress playerProgress;
    std::vector<STransportChampion> champions;
    std::vector<STransportItem> items;
    std::vector<STransportPerk> perks;
    std::vector<STransportSkill> skills;
};
