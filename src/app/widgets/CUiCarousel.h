#pragma once
#include "engine/CExtendedBehaviour.h"
#include "platform/maths/Maths.h"

// The dots that show the current page. Hidden if there is only one page.
class CUiCarousel final : public CExtendedBehaviour {
    DESCRIBED(CUiCarousel)

public:
    void Init(int numberOfItems, bool keepPosition);
    void SwitchTo(int index);
    void SwitchNext(bool up); // wraps around
    int Selected() const { return selected; }

private:
    Image& GetFromPool();

    // authored
    Color activeColor, inactiveColor;
    Ref<Image> itemTemplate; // the first dot

    std::vector<Ref<Image>> items;
    std::vector<Ref<Image>> pool;
    int selected = 0;
    bool inited = false;
};
