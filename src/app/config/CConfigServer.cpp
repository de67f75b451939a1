#include "app/config/CConfigServer.h"
#include "data/ids/EChapterId.h"
#include "data/ids/EItemId.h"
#include "platform/core/Log.h"
#include "platform/storage/Files.h"
#include "platform/storage/Json.h"
#include <utility>

DESCRIBE(CConfigServer, CScriptableSingleton<CConfigServer>)
    FIELDS(serverType, localServer, liveHost, liveFallback, developAddress, bundleServer, deletePlayer, doCrypt,
           customUid, cheatUserInfo, userInfo, likeABossPlayer, likeABossMaxChapter, likeABossAllItems, productToBuy,
           itemToUpgrade, dailyDealGuid, completedRounds, chapter, isHero, fakeBattlesCount, killsInBattle,
           adminTestUid)
END

// `server.json` in the data folder selects another server without a new build.
static void ReadServerFile(CConfigServer& config) {
    std::optional<Bytes> file = Files::Read(Files::DataFolder() + "/server.json");
    std::string error, authoredAddress = std::exchange(config.developAddress, "");
    const EServerType authoredType = config.serverType;
    if (file && !Json::Fill(config, {reinterpret_cast<const char*>(file->data()), file->size()}, &error))
        Log::Warning("server.json: " + error);
    if (config.serverType != EServerType::Master && config.serverType != EServerType::Develop)
        config.serverType = authoredType;
    if (config.developAddress.empty())
        config.developAddress = std::move(authoredAddress);
    else // an address in the file selects the development server
        config.serverType = EServerType::Develop;
}

// Without VANDREL_DEVELOPMENT, only the choice of the server has an effect: all other switches depend on those reset
// here.
void CConfigServer::OnLoad() {
    ReadServerFile(*this);
#ifndef VANDREL_DEVELOPMENT
    deletePlayer = EDeletePlayer::None;
    customUid.clear();
    adminTestUid.clear();
    cheatUserInfo = likeABossPlayer = false;
#endif
}
