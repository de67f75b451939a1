#pragma once
#include "data/ids/EChapterId.h"
#include "data/ids/ESceneId.h"
#include "data/ids/ETutorialState.h"
#include "net/hits/CEndBattleRequest.h"
#include <cstdint>
#include <optional>
#include <vector>

enum class ESkiptutorial : int32_t;

// Decides where the start leads, and which content it needs.
namespace StartPlan {
enum class EDestination : uint8_t { Menu, Tutorial, SkipTutorial };
EDestination DestinationFor(ETutorialState state, ESkiptutorial skips);

// Ids of the required bundles, without duplicates. languageBundle 0: the common fonts suffice.
std::vector<int> BundlesFor(bool isTutorial, EChapterId maxChapter, int languageBundle);

// The saved run: either it can be resumed in `scene`, or it has ended and the server needs `end`. Both are empty if
// there is none. A run that can't be played any more is deleted.
struct SSavedRun {
    std::optional<ESceneId> scene;
    std::optional<CEndBattleRequest> end;
};
SSavedRun SavedRun();
bool IsTutorialRunOver(); // the tutorial run is completed, but the game was closed before the player left it

bool HasRoomFor(int64_t kilobytes); // free disk space for a download
} // namespace StartPlan
