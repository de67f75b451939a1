/*
 * Fetches the whole account record, and the same request can cancel a planned account deletion.
 */
#pragma once
#include "net/records/CTransportUserInfo.h"
#include "net/wire/CHitBase.h"

// Requests the full account.
class CUserInfoRequest final : public CHitRequestTokenBased {
    DESCRIBED(CUserInfoRequest)

public:
    CUserInfoRequest() : CHitRequestTokenBased(EHit::UserInfoRequest) {}
    // Explicit, as a bare bool would otherwise convert to a request. The default constructor
    // leaves the flag false, so a plain fetch asks for no cancellation.
    explicit CUserInfoRequest(bool newCancelAccountDeletion) : CUserInfoRequest() {
        cancelAccountDeletion = newCancelAccountDeletion;
    }

    bool cancelAccountDeletion = false; // cancels a planned deletion of the account
};

class CUserInfoResponse final : public CHitResponseBase {
    DESCRIBED(CUserInfoResponse)

public:
    CUserInfoResponse() : CHitResponseBase(EHit::UserInfoResponse) {}

    CTransportUserInfo userInfo;
};
