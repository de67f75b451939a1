#pragma once
#include "net/records/CTransportPlayerProgress.h"
#include "net/records/STransportChampion.h"
#include "net/records/STransportItem.h"
#include <optional>
#include <vector>

struct CTransportUserInfo;

// Items, champions and progress of an account that this build doesn't know: they were removed from the game, or come
// from a newer build.
struct CUnknownRecords {
    DESCRIBED(CUnknownRecords)
    std::vector<STransportItem> items;
    std::vector<STransportChampion> champions;
    std::optional<CTransportPlayerProgress> progress;

    // Moves unknown entries of the account here and logs each. Moves entries back that this build knows.
    void Sort(CTransportUserInfo& info);
};
