#pragma once
#include "data/ids/EChapterId.h"
#include "menus/main/CPageOverMap.h"
#include "ui/screens/CScrollRectPoolBase.h"

class Text;

// What the player's levels and the chapters bring: three tracks of rewards.
class CProgressMenu final : public CPageOverMap<CVandTabsMenu> {
    DESCRIBED(CProgressMenu)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void LockPages(); // anew for each chapter that is chosen

    // The one on the map; where none is chosen, the highest.
    static EChapterId ShownChapter();
    static const std::shared_ptr<CScrollRectPoolBase::SPoolList>& SharedPool(); // the tracks share their rows

private:
    void Follow(); // what he has reached, and the chapter that is chosen

    Ref<Text> unlockHeroChapterText; // authored

    std::shared_ptr<CScrollRectPoolBase::SPoolList> sharedPool;
};
