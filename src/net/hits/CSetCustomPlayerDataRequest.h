/*
 * Sends one flag id with its new value, and the reply brings back a flag record in newData. One
 * request changes one flag, so two flags need two requests.
 */
#pragma once
#include "data/ids/ECustomPlayerData.h"
#include "net/records/CCustomPlayerData.h"
#include "net/wire/CHitBase.h"

// Sets one of the flags that the server stores for the game.
class CSetCustomPlayerDataRequest final : public CHitRequestTokenBased {
    DESCRIBED(CSetCustomPlayerDataRequest)

public:
    CSetCustomPlayerDataRequest() : CHitRequestTokenBased(EHit::SetCustomPlayerDataRequest) {}
    CSetCustomPlayerDataRequest(ECustomPlayerData newId, bool newValue) : CSetCustomPlayerDataRequest() {
        id = newId;
        value = newValue;
    }

    // Stays None until the constructor with arguments names a flag, so a default-built request
    // selects none.
    ECustomPlayerData id = ECustomPlayerData::None;
    bool value = false;
};

class CSetCustomPlayerDataResponse final : public CHitResponseBase {
    DESCRIBED(CSetCustomPlayerDataResponse)

public:
    CSetCustomPlayerDataResponse() : CHitResponseBase(EHit::SetCustomPlayerDataResponse) {}

    CCustomPlayerData newData;
};
