#pragma once
#include "data/ids/EProductId.h"
#include "engine/CExtendedBehaviour.h"
#include "menus/main/EMenuMain.h"

class CBonusPackMenuBase;

// Which packs are offered now. One of them may show itself by itself, once the player's hands are free.
class CBonusPackManager final : public CExtendedBehaviour {
    DESCRIBED(CBonusPackManager)

public:
    struct SBonusPack {
        DESCRIBED(SBonusPack)
        EProductId productId = EProductId::None;
        EMenuMain menu = EMenuMain::None;
    };
    void SetPacks();

private:
    CBonusPackMenuBase* MenuOf(const SBonusPack& pack) const;
    bool IsOffered(const SBonusPack& pack) const;
    const SBonusPack* FindReady() const;
    Routine PopUpWhenFree();

    std::vector<SBonusPack> packs; // authored; the first ones show themselves first

    RoutineHandle popUp;
};
