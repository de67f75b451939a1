#pragma once
#include "ui/screens/CVandTabContent.h"

class CHeroRender;

// What the hunter wears and carries, and the hunter himself.
class CInventoryMenu final : public CVandTabContent {
    DESCRIBED(CInventoryMenu)

public:
    void Init(CVandTabsMenu* pMenu, int pIndex) override;
    void Open() override;
    void Close() override;
    CHeroRender& HeroRender() const { return *heroRender; }

private:
    Ref<CHeroRender> heroRender; // authored
};
