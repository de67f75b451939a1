#pragma once
#include "engine/CExtendedBehaviour.h"

// The evening of a player for whom every card of the shop has something. Its buttons do to the shop what time and other
// apps would do.
class CShopDemo final : public CExtendedBehaviour {
    DESCRIBED(CShopDemo)

public:
    void Open();             // once the server stands
    void button_Midnight();  // is two and a half minutes away
    void button_Offerwall(); // offers have earned gold, twice
};
