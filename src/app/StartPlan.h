#pragma once
#include "data/ids/EChapterId.h"
#include "data/ids/ESceneId.h"
#include "data/ids/ETutorialState.h"
#include <cstdint>
#include <optional>
#include <vector>

enum class ESkiptutorial : int32_t;

// Where a start leads, and what has to be there before.
namespace StartPlan {
enum class EWay : uint8_t { Menu, Tutorial, SkipTutorial };
EWay WayFor(ETutorialState learnt, ESkiptutorial skips);

// Ids of bundles, each once. languageBundle 0: its letters are in the common fonts.
std::vector<int> BundlesFor(bool isTutorial, EChapterId maxChapter, int languageBundle);

// The scene in which the run that was cut off can go on; none: there is no such run. One that can't go on is forgotten.
std::optional<ESceneId> SceneOfSavedRun();

bool HasRoomFor(int64_t kilobytes); // for a download, on this phone
} // namespace StartPlan
