/*
 * Stores the total of games played when the reminder was shown.
 */
#include "account/CLocalInfoCloudSaveMenu.h"
#include "account/CLocalUserInfo.h"

DESCRIBE(CLocalInfoCloudSaveMenu)
    FIELDS(LastShowGameCount)
END

void CLocalInfoCloudSaveMenu::SetShown() { LastShowGameCount = Account().totalGamesPlayed; }
