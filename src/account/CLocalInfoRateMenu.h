#pragma once
#include "platform/core/Describe.h"
#include "platform/scene/Time.h"
#include "services/ERateUsSuccessSource.h"

// When the player was asked to rate the game, and whether he has done so.
class CLocalInfoRateMenu {
    DESCRIBED(CLocalInfoRateMenu)

    TimePoint clickTime; // not stored

public:
    void SetReady(bool isReady) { ReadyToShow = isReady; }
    void SetShown();

    // All links to the store page call OpenStore. A player who stays there for a while counts as having rated the game,
    // and isn't asked again.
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
