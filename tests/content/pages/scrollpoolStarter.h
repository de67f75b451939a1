#pragma once
#include "engine/CExtendedBehaviour.h"

class CMenuCumulativeMarker;
class testScrollPool;

// Fills the long roll, and gives each icon of the tray something to take.
class scrollpoolStarter final : public CExtendedBehaviour {
    DESCRIBED(scrollpoolStarter)

public:
    void button_Take(int id); // the icon goes, and what it offered

protected:
    void OnStart() override;

private:
    // authored
    Ref<testScrollPool> list;
    int count = 10000;
    Ref<CMenuCumulativeMarker> total;

    std::vector<int> numbers;
};
