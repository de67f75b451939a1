#pragma once
#include "data/ids/EChapterId.h"

// The chapters that unlock further equipment slots.
class CConfigStaticEquipment {
public:
    EChapterId FirstCompanionUnlockChapter = EChapterId::Chapter2;
    EChapterId SecondCompanionUnlockChapter = EChapterId::Chapter4;
    EChapterId SuperItemUnlockChapter = EChapterId::Chapter5;
};
