#pragma once
#include "data/ids/EProductId.h"
#include "engine/CScriptableSingleton.h"
#include "net/records/CTransportCheatUserInfo.h"
#include "net/wire/EServerType.h"
#include <string>

enum class EChapterId : int32_t;
enum class EItemId : int32_t;

ENUM(EDeletePlayer, int32_t, None = 0, OneTime = 1, EveryTime = 2)

// Which game server a build talks to, and what its developers ask of it.
class CConfigServer final : public CScriptableSingleton<CConfigServer> {
    DESCRIBED(CConfigServer)

public:
    static constexpr CAssetPathAttribute assetPath{"ConfigServer"};
    void OnLoad() override;

    EServerType serverType = EServerType::None;
    bool localServer = false;           // on this machine
    std::string liveHost, liveFallback; // the players' server by name, and by its number should nobody know the name
    std::string developAddress;
    std::string bundleServer; // scheme and host
    EDeletePlayer deletePlayer = EDeletePlayer::None;
    bool doCrypt = false; // enciphers the traffic
    std::string customUid;
    bool cheatUserInfo = false; // signs in with this account
    CTransportCheatUserInfo userInfo;
    bool likeABossPlayer = false; // signs in as somebody who has come far
    EChapterId likeABossMaxChapter = {};
    bool likeABossAllItems = false;

    // For trying single requests; nothing asks for them
    EProductId productToBuy = EProductId::None;
    EItemId itemToUpgrade = {};
    std::string dailyDealGuid;
    int completedRounds = 0;
    EChapterId chapter = {};
    bool isHero = false;
    int fakeBattlesCount = 1;
    int killsInBattle = 0;
    std::string adminTestUid;
};
