#pragma once
#include "data/ids/ESceneId.h"
#include "data/ids/ETutorialState.h"
#include "net/hits/CEndBattleRequest.h"
#include <cstdint>
#include <optional>
#include <vector>

enum class EChapterId : int32_t;
enum class ESkiptutorial : int32_t;

// Where a start leads, and what has to be there before.
namespace StartPlan {
enum class EDestination : uint8_t { Menu, Tutorial, SkipTutorial };
EDestination DestinationFor(ETutorialState learnt, ESkiptutorial skips);

// Ids of bundles, each once. languageBundle 0: its letters are in the common fonts.
std::vector<int> BundlesFor(bool isTutorial, EChapterId maxChapter, int languageBundle);

// The run that this phone keeps: it can go on in a scene, or it was over and the server has to hear of it. Neither:
// there is none. One that nobody could play is forgotten.
struct SSavedRun {
    std::optional<ESceneId> scene;
    std::optional<CEndBattleRequest> end;
};
SSavedRun SavedRun();
bool IsLessonOver(); // he has come through it, and the game ended before he left

bool HasRoomFor(int64_t kilobytes); // for a download, on this phone
} // namespace StartPlan
