#pragma once
#include "ui/screens/CVandTabsMenu.h"

class CMenuCumulativeMarker;
class CMenuSourceMarker;
class Text;

// The selected chapter: rewards for its rooms and for its hero levels.
class CChapterProgressMenu final : public CVandTabsMenu {
    DESCRIBED(CChapterProgressMenu)

public:
    void Init(CVandTabsMenu* menu, int index) override;
    void ShowTitle(); // of the selected chapter
    void LockedMessage() override { Tabs().front().Content->LockedMessage(); }

private:
    // authored
    Ref<Text> chapterTitle;
    Ref<CMenuCumulativeMarker> marker; // on the tab that opens this page
    std::vector<Ref<CMenuSourceMarker>> pageMarkers;
};
