#pragma once
#include "data/ids/ELoginService.h"
#include "net/records/CGameCenterAuth.h"
#include "net/wire/CHitBase.h"

// Asks which account belongs to a login of a sign-in service, before linking the current one.
class CServiceLoginInfoRequest final : public CHitRequestBase {
    DESCRIBED(CServiceLoginInfoRequest)

public:
    CServiceLoginInfoRequest() : CHitRequestBase(EHit::ServiceLoginInfoRequest) {}
    CServiceLoginInfoRequest(std::string newToken, std::string newUid, std::optional<CGameCenterAuth> gameCenterAuth,
                             ELoginService newService)
        : CServiceLoginInfoRequest() {
        token = std::move(newToken);
        uid = std::move(newUid);
        gameCentarAuth = std::move(gameCenterAuth);
        service = newService;
    }

    std::string token;
    std::string uid; // the player's id at the service
    ELoginService service = ELoginService::DeviceId;
    std::optional<CGameCenterAuth> gameCentarAuth;
    std::optional<std::string> identificationId; // of the current account; older versions don't send it
};

class CServiceLoginInfoResponse final : public CHitResponseBase {
    DESCRIBED(CServiceLoginInfoResponse)

public:
    CServiceLoginInfoResponse() : CHitResponseBase(EHit::ServiceLoginInfoResponse) {}

    int existingPlayerLevel = 0; // 0: the login belongs to no other account, or to an unused one
    std::string existingPlayerName;
};
