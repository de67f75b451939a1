#pragma once
#include "ui/screens/CVandScrollTabContent.h"

class CSkillsPerksSpecialOffer;

// The list of skills. The pack of points above it slides in.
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
