#pragma once
#include "platform/scene/Component.h"

class CDropChanceBar;
class CHintBubbleBase;
class CVandParticles;

// Small menu widgets: drop chances, a champion that can be rotated, and a speech bubble and coins at each tap.
class CWidgetsDemo final : public Component {
    DESCRIBED(CWidgetsDemo)

public:
    void OnClick(PointerEvent& event) override;

protected:
    void OnStart() override;

private:
    // authored
    std::vector<Ref<CDropChanceBar>> chances; // drop chances of the first, a middle and the last chapter
    Ref<CHintBubbleBase> hint;
    Ref<CVandParticles> particles;
};
