#pragma once
#include "net/records/CTransportPlayerProgress.h"
#include "net/records/STransportChampion.h"
#include "net/records/STransportItem.h"
#include <optional>
#include <vector>

struct CTransportUserInfo;

// What an account owns and this build doesn't know: retired things, or those of a newer build.
struct CUnknownRecords {
    DESCRIBED(CUnknownRecords)
    std::vector<STransportItem> items;
    std::vector<STransportChampion> champions;
    std::optional<CTransportPlayerProgress> progress;

    // Takes them out of the record, each with a line in the log, and puts back what this build knows after all.
    void Sort(CTransportUserInfo& info);
};
