#pragma once
#include "data/ids/EChapterId.h"
#include "engine/CExtendedBehaviour.h"

class CDropChanceBar;
class Text;

// The bonuses and drop chances of a chapter.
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
