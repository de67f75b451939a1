#include "app/config/CConfigServer.h"

DESCRIBE(CConfigServer, CScriptableSingleton<CConfigServer>)
    FIELDS(serverType, localServer, deletePlayer, doCrypt, customUid, cheatUserInfo, userInfo, likeABossPlayer,
           likeABossMaxChapter, likeABossAllItems, productToBuy, itemToUpgrade, dailyDealGuid, completedRounds, chapter,
           isHero, fakeBattlesCount, killsInBattle, adminTestUid)
END
