#pragma once
#include "data/ids/ELoginService.h"
#include "net/records/CGameCenterAuth.h"
#include "net/records/CTransportCheatUserInfo.h"
#include "net/records/CTransportUserInfo.h"
#include "net/wire/CHitBase.h"

enum class EChapterId : int32_t;

// Signs in. The response contains the full account and a session token.
class CHitConnectRequest final : public CHitRequestBase {
    DESCRIBED(CHitConnectRequest)

public:
    CHitConnectRequest() : CHitRequestBase(EHit::ServiceConnectRequest) {}
    CHitConnectRequest(std::string newDeviceId, std::string newNickName, ELoginService newService,
                       std::optional<std::string> newServiceToken, std::optional<CGameCenterAuth> gameCenterAuth,
                       std::optional<CTransportCheatUserInfo> newUserInfo, bool newLikeABoss,
                       EChapterId newLikeABossMaxChapter, bool newLikeABossAllItems, bool newCancelAccountDeletion)
        : CHitConnectRequest() {
        deviceId = std::move(newDeviceId);
        nickName = std::move(newNickName);
        service = newService;
        serviceToken = std::move(newServiceToken);
        gameCentarAuth = std::move(gameCenterAuth);
        userInfo = std::move(newUserInfo);
        likeABoss = newLikeABoss;
        likeABossMaxChapter = newLikeABossMaxChapter;
        likeABossAllItems = newLikeABossAllItems;
        cancelAccountDeletion = newCancelAccountDeletion;
    }

    ELoginService service = ELoginService::DeviceId;
    std::optional<std::string> serviceToken; // from Google Play
    std::string deviceId;                    // the player's id at the service
    std::string nickName;
    std::optional<CGameCenterAuth> gameCentarAuth; // from Game Center
    std::optional<CTransportCheatUserInfo> userInfo;
    bool likeABoss = false;              // development: changes the account into an advanced one
    bool cancelAccountDeletion = false;  // cancels a planned deletion of the account
    EChapterId likeABossMaxChapter = {}; // highest chapter of that account
    bool likeABossAllItems = false;      // it gets all items
};

class CHitConnectResponse final : public CHitResponseBase {
    DESCRIBED(CHitConnectResponse)

public:
    CHitConnectResponse() : CHitResponseBase(EHit::ServiceConnectResponse) {}

    CTransportUserInfo userInfo;
    std::string communicationToken;
};
