#pragma once
#include "engine/CExtendedBehaviour.h"

// The shop of a player for whom every card offers something. The buttons trigger what otherwise depends on time and
// other apps.
class CShopDemo final : public CExtendedBehaviour {
    DESCRIBED(CShopDemo)

public:
    void Open();             // when the server is ready
    void button_Midnight();  // moves to two and a half minutes before midnight
    void button_Offerwall(); // the offerwall pays gold, twice
};
