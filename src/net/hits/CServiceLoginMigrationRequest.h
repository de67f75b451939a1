/*
 * Carries a sign-in login to the server: a token, an id at the service, the service itself and
 * optional Game Center credentials. The constructor with arguments first runs the default one,
 * which sets the hit type, and then fills the fields. The reply declares no fields of its own, so
 * it tells nothing beyond what its base holds.
 */
#pragma once
#include "data/ids/ELoginService.h"
#include "net/records/CGameCenterAuth.h"
#include "net/wire/CHitBase.h"

// Links the account to a login of a sign-in service.
class CServiceLoginMigrationRequest final : public CHitRequestTokenBased {
    DESCRIBED(CServiceLoginMigrationRequest)

public:
    CServiceLoginMigrationRequest() : CHitRequestTokenBased(EHit::ServiceLoginMigrationRequest) {}
    CServiceLoginMigrationRequest(std::string newToken, std::string newUid,
                                  std::optional<CGameCenterAuth> gameCenterAuth, ELoginService newService)
        : CServiceLoginMigrationRequest() {
        token = std::move(newToken);
        uid = std::move(newUid);
        gameCentarAuth = std::move(gameCenterAuth);
        service = newService;
    }

    std::string token;
    std::string uid; // the player's id at the service
    // A default-built request keeps this value; the constructor with arguments replaces it.
    ELoginService service = ELoginService::DeviceId;
    std::optional<CGameCenterAuth> gameCentarAuth;
};

class CServiceLoginMigrationResponse final : public CHitResponseBase {
    DESCRIBED(CServiceLoginMigrationResponse)

public:
    CServiceLoginMigrationResponse() : CHitResponseBase(EHit::ServiceLoginMigrationResponse) {}
};
