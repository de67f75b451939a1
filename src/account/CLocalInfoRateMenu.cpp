#include "account/CLocalInfoRateMenu.h"
#include "account/CLocalUserInfo.h"

DESCRIBE(CLocalInfoRateMenu)
    FIELDS(HasRated, HasClickedRate, LastShowedTime, rateSource, ReadyToShow, PlayedGamesAtLastShow)
END

void CLocalInfoRateMenu::SetShown() { PlayedGamesAtLastShow = Account().totalGamesPlayed; }
