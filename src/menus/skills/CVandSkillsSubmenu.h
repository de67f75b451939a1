#pragma once
#include "ui/screens/CVandScrollTabContent.h"

class CSkillsPerksSpecialOffer;

// The tab of skills, below an offer that slides in.
class CVandSkillsSubmenu : public CVandScrollTabContent {
    DESCRIBED(CVandSkillsSubmenu)

public:
    void Open() override;

private:
    Ref<CSkillsPerksSpecialOffer> specialOffer; // authored
};

class CVandPerksSubmenu final : public CVandSkillsSubmenu {
    DESCRIBED(CVandPerksSubmenu)

public:
    void LockedMessage() override;
    void OnOpenEnd() override;
};
