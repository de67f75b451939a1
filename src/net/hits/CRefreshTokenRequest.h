#pragma once
#include "data/ids/ELoginService.h"
#include "net/records/CGameCenterAuth.h"
#include "net/wire/CHitBase.h"

// Requests a new session token for a known login.
class CRefreshTokenRequest final : public CHitRequestBase {
    DESCRIBED(CRefreshTokenRequest)

public:
    CRefreshTokenRequest() : CHitRequestBase(EHit::RefreshTokenRequest) {}
    CRefreshTokenRequest(std::string newDeviceId, ELoginService newService, std::optional<std::string> newServiceToken,
                         std::optional<CGameCenterAuth> gameCenterAuth)
        : CRefreshTokenRequest() {
        deviceId = std::move(newDeviceId);
        service = newService;
        serviceToken = std::move(newServiceToken);
        gameCentarAuth = std::move(gameCenterAuth);
    }

    ELoginService service = ELoginService::DeviceId;
    std::optional<std::string> serviceToken; // from Google Play
    std::string deviceId;                    // the player's id at the service
    std::optional<CGameCenterAuth> gameCentarAuth;
    std::optional<std::string> identificationId; // of the account that the game shows; older versions don't send it
};

class CRefreshTokenResponse final : public CHitResponseBase {
    DESCRIBED(CRefreshTokenResponse)

public:
    CRefreshTokenResponse() : CHitResponseBase(EHit::RefreshTokenResponse) {}

    std::string communicationToken;
};
