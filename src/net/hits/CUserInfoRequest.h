#pragma once
#include "net/records/CTransportUserInfo.h"
#include "net/wire/CHitBase.h"

// Asks for the whole account.
class CUserInfoRequest final : public CHitRequestTokenBased {
    DESCRIBED(CUserInfoRequest)

public:
    CUserInfoRequest() : CHitRequestTokenBased(EHit::UserInfoRequest) {}
    explicit CUserInfoRequest(bool newCancelAccountDeletion) : CUserInfoRequest() {
        cancelAccountDeletion = newCancelAccountDeletion;
    }

    bool cancelAccountDeletion = false; // the account shall live on after all
};

class CUserInfoResponse final : public CHitResponseBase {
    DESCRIBED(CUserInfoResponse)

public:
    CUserInfoResponse() : CHitResponseBase(EHit::UserInfoResponse) {}

    CTransportUserInfo userInfo;
};
