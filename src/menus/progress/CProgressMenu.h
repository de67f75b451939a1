#pragma once
#include "data/ids/EChapterId.h"
#include "menus/main/CPageOverMap.h"
#include "ui/screens/CScrollRectPoolBase.h"

class Text;

// The rewards for the player's levels and for the selected chapter.
class CProgressMenu final : public CPageOverMap<CVandTabsMenu> {
    DESCRIBED(CProgressMenu)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void LockPages(); // call after each change of the selected chapter

    // The chapter selected on the map, or the highest one if none is selected.
    static EChapterId ShownChapter();
    static const std::shared_ptr<CScrollRectPoolBase::SPoolList>& SharedPool(); // the tracks share one pool of rows

private:
    void Follow(); // updates the tracks after a change of progress or chapter

    Ref<Text> unlockHeroChapterText; // authored

    std::shared_ptr<CScrollRectPoolBase::SPoolList> sharedPool;
};
