#pragma once
#include "data/ids/EProductId.h"
#include "engine/CScriptableSingleton.h"
#include "net/records/CTransportCheatUserInfo.h"
#include "net/wire/EServerType.h"
#include <string>

enum class EChapterId : int32_t;
enum class EItemId : int32_t;

ENUM(EDeletePlayer, int32_t, None = 0, OneTime = 1, EveryTime = 2)

// Which game server a build uses, and developer settings for it.
class CConfigServer final : public CScriptableSingleton<CConfigServer> {
    DESCRIBED(CConfigServer)

public:
    static constexpr CAssetPathAttribute assetPath{"ConfigServer"};
    void OnLoad() override;

    EServerType serverType = EServerType::None;
    bool localServer = false; // run the server inside the game
    // host name of the live server, and its IP address if the name can't be resolved
    std::string liveHost, liveFallback;
    std::string developAddress;
    std::string bundleServer; // scheme and host
    EDeletePlayer deletePlayer = EDeletePlayer::None;
    bool doCrypt = false; // encrypts the messages
    std::string customUid;
    bool cheatUserInfo = false; // the development server copies userInfo into the account
    CTransportCheatUserInfo userInfo;
    bool likeABossPlayer = false; // signs in as an advanced player
    EChapterId likeABossMaxChapter = {};
    bool likeABossAllItems = false;

    // For testing single requests; not used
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
