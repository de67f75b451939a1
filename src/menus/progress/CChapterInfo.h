#pragma once
#include "data/ids/EChapterId.h"
#include "engine/CExtendedBehaviour.h"

class CDropChanceBar;
class Text;

// What a run in a chapter is worth.
class CChapterInfo final : public CExtendedBehaviour {
    DESCRIBED(CChapterInfo)

public:
    void Set(EChapterId chapter);

private:
    // authored
    Ref<Text> expBonus, scrapBonus, silverBonus;
    Ref<CDropChanceBar> dropChanceBar;

    bool isInited = false;
};
