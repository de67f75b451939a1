#pragma once
#include "engine/CExtendedBehaviour.h"

class CMenuSourceMarker;
class COfferwallBonus;
class CTweener;

// Leads to offers of other apps that earn the player gold. Where there are none, it stays away.
class CFreeGoldCoinsBanner final : public CExtendedBehaviour {
    DESCRIBED(CFreeGoldCoinsBanner)

public:
    void Init(bool newIsIngame);
    void OnParentMenuOpened(bool state);
    void OnButton();

    // A day is one of the server's, counted from the beginning of our calendar.
    static bool IsMarkerDay(int64_t day); // one in three; the same for everybody

private:
    void SetMarker();

    // authored
    Ref<CTweener> buttonTweener;
    Ref<COfferwallBonus> bonus;
    Ref<CMenuSourceMarker> marker;

    bool isIngame = false;
    bool isForHim = false; // far enough, and on a phone whose account was his from the start
};
