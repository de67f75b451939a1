#pragma once
#include "platform/core/Describe.h"
#include "services/ERateUsSuccessSource.h"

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
