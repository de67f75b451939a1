#include "app/config/CConfigServer.h"

DESCRIBE(CConfigServer, CScriptableSingleton<CConfigServer>)
    FIELDS(serverType, localServer, deletePlayer, doCrypt, customUid, cheatUserInfo, userInfo, likeABossPlayer,
           likeABossMaxChapter, likeABossAllItems, productToBuy, itemToUpgrade, dailyDealGuid, completedRounds, chapter,
           isHero, fakeBattlesCount, killsInBattle, adminTestUid)
END

// Players choose a server, no more. The other switches act only together with these.
void CConfigServer::OnLoad() {
#ifndef VANDREL_DEVELOPMENT
    deletePlayer = EDeletePlayer::None;
    customUid.clear();
    adminTestUid.clear();
    cheatUserInfo = likeABossPlayer = false;
#endif
}
