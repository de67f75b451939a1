/*
 * Defines the message pair for deleting a player. The request derives from CHitRequestBase, not
 * from the token-based class, and names the player by uid.
 */
#pragma once
#include "net/wire/CHitBase.h"

class CPlayerDeleteRequest final : public CHitRequestBase {
    DESCRIBED(CPlayerDeleteRequest)

public:
    CPlayerDeleteRequest() : CHitRequestBase(EHit::PlayerDeleteRequest) {}
    explicit CPlayerDeleteRequest(std::string newUid) : CPlayerDeleteRequest() { uid = std::move(newUid); }

    std::string uid;
};

class CPlayerDeleteResponse final : public CHitResponseBase {
    DESCRIBED(CPlayerDeleteResponse)

public:
    CPlayerDeleteResponse() : CHitResponseBase(EHit::PlayerDeleteResponse) {}
};
