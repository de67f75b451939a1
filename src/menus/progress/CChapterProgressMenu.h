#pragma once
#include "ui/screens/CVandTabsMenu.h"

class Text;

// The chosen chapter: its rooms, and its hero levels.
class CChapterProgressMenu final : public CVandTabsMenu {
    DESCRIBED(CChapterProgressMenu)

public:
    void Open() override;
    void LockedMessage() override { Tabs().front().Content->LockedMessage(); }

private:
    Ref<Text> chapterTitle; // authored
};
