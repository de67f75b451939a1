#pragma once
#include "data/ids/ELoginService.h"
#include "net/records/CGameCenterAuth.h"
#include "net/wire/CHitBase.h"

// Binds the account to a login of a sign-in service.
class CServiceLoginMigrationRequest final : public CHitRequestTokenBased {
    DESCRIBED(CServiceLoginMigrationRequest)

public:
    CServiceLoginMigrationRequest() : CHitRequestTokenBased(EHit::ServiceLoginMigrationRequest) {}
    CServiceLoginMigrationRequest(std::string pToken, std::string pUid, std::optional<CGameCenterAuth> pGameCentarAuth,
                                  ELoginService pService)
        : CServiceLoginMigrationRequest() {
        token = std::move(pToken);
        uid = std::move(pUid);
        gameCentarAuth = std::move(pGameCentarAuth);
        service = pService;
    }

    std::string token;
    std::string uid; // at the service
    ELoginService service = ELoginService::DeviceId;
    std::optional<CGameCenterAuth> gameCentarAuth;
};

class CServiceLoginMigrationResponse final : public CHitResponseBase {
    DESCRIBED(CServiceLoginMigrationResponse)

public:
    CServiceLoginMigrationResponse() : CHitResponseBase(EHit::ServiceLoginMigrationResponse) {}
};
