#pragma once
#include "platform/core/Enum.h"

// How the player learned to switch chapters on the map.
ENUM(ETutorialChapterStep, int32_t, None = 0, TutorialClickToGiftAndStart = 1, TutorialFingerDragFirst = 2,
     ClickToGiftNoTutorial = 1000, FingerDragSecond = 1001)
