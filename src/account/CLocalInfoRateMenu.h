#pragma once
#include "platform/core/Describe.h"
#include "platform/scene/Time.h"
#include "services/ERateUsSuccessSource.h"

// When the player was asked how he likes the game, and whether he has said so in the store.
class CLocalInfoRateMenu {
    DESCRIBED(CLocalInfoRateMenu)

    TimePoint clickTime; // not stored

public:
    void SetReady(bool isReady) { ReadyToShow = isReady; }
    void SetShown();

    // Each way to the store's page leads through here, and so does the one judgement when the player is back: whoever
    // stayed there for a while has rated, and is not asked again.
    void OpenStore(ERateUsSuccessSource source);
    void OnReturn();
    void OnRateUsSuccess();

    bool HasRated = false;
    bool HasClickedRate = false;
    int64_t LastShowedTime = 0;
    ERateUsSuccessSource rateSource = ERateUsSuccessSource::None;
    bool ReadyToShow = false;
    int PlayedGamesAtLastShow = 0;
};
