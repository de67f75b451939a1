// Checks that the rooms of a run don't repeat, by simulating runs.
#pragma once
#include "battle/rooms/builder/ChapterCheck.h"

namespace RoomVariety {
// One per line: layouts that a run shows too often or again too soon, and fights with the same kinds of enemies in a
// row.
std::vector<std::string> FindProblems(const CConfigStaticChapterBase::CChapterData& chapter,
                                      const std::vector<ChapterCheck::Room>& rooms);
} // namespace RoomVariety
