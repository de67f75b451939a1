#pragma once
#include "platform/core/Describe.h"

ENUM(ERateUsSuccessSource, int32_t, None = 0, PopupAfterCrate = 1, TrayIconMainMenu = 2, SettingsMenuButton = 3)

// When the player was asked how he likes the game.
struct CLocalInfoRateMenu {
    DESCRIBED(CLocalInfoRateMenu)

    void SetReady(bool isReady) { ReadyToShow = isReady; }
    void SetShown();

    bool HasRated = false;
    bool HasClickedRate = false;
    int64_t LastShowedTime = 0;
    ERateUsSuccessSource rateSource = ERateUsSuccessSource::None;
    bool ReadyToShow = false;
    int PlayedGamesAtLastShow = 0;
};
