#pragma once
#include "engine/CExtendedBehaviour.h"

class CMenuCumulativeMarker;
class testScrollPool;

// Fills the long list, and gives each icon on the task bar something to take.
class scrollpoolStarter final : public CExtendedBehaviour {
    DESCRIBED(scrollpoolStarter)

public:
    void button_Take(int id); // removes the icon and its item

protected:
    void OnStart() override;

private:
    // authored
    Ref<testScrollPool> list;
    int count = 10000;
    Ref<CMenuCumulativeMarker> total;

    std::vector<int> numbers;
};
