#include "app/config/CConfigServer.h"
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
static void ReadOwnChoice(CConfigServer& config) {
    std::optional<Bytes> file = Files::Read(Files::DataFolder() + "/server.json");
    std::string why, usual = std::exchange(config.developAddress, "");
    const EServerType usualType = config.serverType;
    if (file && !Json::Fill(config, {reinterpret_cast<const char*>(file->data()), file->size()}, &why))
        Log::Warning("server.json: " + why);
    if (config.serverType != EServerType::Master && config.serverType != EServerType::Develop)
        config.serverType = usualType;
    if (config.developAddress.empty())
        config.developAddress = std::move(usual);
    else // an address in the file selects the development server
        config.serverType = EServerType::Develop;
}

// Other builds keep only the choice of the server. The remaining switches depend on these.
void CConfigServer::OnLoad() {
    ReadOwnChoice(*this);
#ifndef VANDREL_DEVELOPMENT
    deletePlayer = EDeletePlayer::None;
    customUid.clear();
    adminTestUid.clear();
    cheatUserInfo = likeABossPlayer = false;
#endif
}
