#pragma once
#include "data/ids/EProductId.h"
#include "engine/CExtendedBehaviour.h"
#include "menus/main/EMenuMain.h"

class CBonusPackMenuBase;

// Shows the packs that are offered now. A new one opens by itself as soon as nothing else is shown.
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
    Routine PopUp();

    std::vector<SBonusPack> packs; // authored; the first ones open first

    RoutineHandle popUp;
};
