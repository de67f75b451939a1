#pragma once
#include "platform/scene/Component.h"

class CDropChanceBar;
class CHintBubbleBase;
class CVandParticles;

// A counter of small things: chances in colours, a hunter to turn, and a bubble and coins wherever it is tapped.
class CWidgetsDemo final : public Component {
    DESCRIBED(CWidgetsDemo)

public:
    void OnClick(PointerEvent& event) override;

protected:
    void OnStart() override;

private:
    // authored
    std::vector<Ref<CDropChanceBar>> chances; // of the first, a middle and the last chapter
    Ref<CHintBubbleBase> hint;
    Ref<CVandParticles> particles;
};
