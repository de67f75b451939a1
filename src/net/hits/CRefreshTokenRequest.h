#pragma once
#include "data/ids/ELoginService.h"
#include "net/records/CGameCenterAuth.h"
#include "net/wire/CHitBase.h"

// Asks for a new token for a known login.
class CRefreshTokenRequest final : public CHitRequestBase {
    DESCRIBED(CRefreshTokenRequest)

public:
    CRefreshTokenRequest() : CHitRequestBase(EHit::RefreshTokenRequest) {}
    CRefreshTokenRequest(std::string pDeviceId, ELoginService pService, std::optional<std::string> pServiceToken,
                         std::optional<CGameCenterAuth> pGameCentarAuth)
        : CRefreshTokenRequest() {
        deviceId = std::move(pDeviceId);
        service = pService;
        serviceToken = std::move(pServiceToken);
        gameCentarAuth = std::move(pGameCentarAuth);
    }

    ELoginService service = ELoginService::DeviceId;
    std::optional<std::string> serviceToken; // of Google Play
    std::string deviceId;                    // the id of the player at the service
    std::optional<CGameCenterAuth> gameCentarAuth;
};

class CRefreshTokenResponse final : public CHitResponseBase {
    DESCRIBED(CRefreshTokenResponse)

public:
    CRefreshTokenResponse() : CHitResponseBase(EHit::RefreshTokenResponse) {}

    std::string communicationToken;
};
