#pragma once
#include "data/ids/EChapterId.h"
#include "data/ids/ETutorialState.h"
#include <cstdint>
#include <vector>

enum class EChapterId : int32_t;
enum class ESkiptutorial : int32_t;

// Decides where the start leads, and which content it needs.
namespace StartPlan {
enum class EDestination : uint8_t { Menu, Tutorial, SkipTutorial };
EDestination DestinationFor(ETutorialState state, ESkiptutorial skips);

// Ids of the required bundles, without duplicates. languageBundle 0: the common fonts suffice.
std::vector<int> BundlesFor(bool isTutorial, EChapterId maxChapter, int languageBundle);

bool HasRoomFor(int64_t kilobytes); // free disk space for a download
} // namespace StartPlan
