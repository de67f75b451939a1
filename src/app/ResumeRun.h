#pragma once
#include "data/ids/ESceneId.h"
#include "net/hits/CEndBattleRequest.h"
#include <optional>

// A run that was interrupted, for instance by closing the game. Either it can be resumed in `scene`, or it had already
// ended, and the server needs `end`. Both are empty if there is none.
struct SSavedRun {
    std::optional<ESceneId> scene;
    std::optional<CEndBattleRequest> end;
};
SSavedRun FindSavedRun(); // deletes a run that can't be played any more, and moves a damaged one aside

bool IsTutorialRunOver(); // the tutorial run is completed, but the game was closed before the player left it
