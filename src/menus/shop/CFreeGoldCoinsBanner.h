#pragma once
#include "engine/CExtendedBehaviour.h"

class CMenuSourceMarker;
class COfferwallBonus;
class CTweener;

// Opens offers of other apps that earn gold. Hidden if there are none.
class CFreeGoldCoinsBanner final : public CExtendedBehaviour {
    DESCRIBED(CFreeGoldCoinsBanner)

public:
    void Init(bool newIsIngame);
    void OnParentMenuOpened(bool state);
    void OnButton();

    // True on every third day or so, the same for all players. day: counted from the year 1, in server time.
    static bool IsMarkerDay(int64_t day);

private:
    void SetMarker();

    // authored
    Ref<CTweener> buttonTweener;
    Ref<COfferwallBonus> bonus;
    Ref<CMenuSourceMarker> marker;

    bool isIngame = false;
    bool isEligible = false; // level high enough, account not migrated, not iOS
};
