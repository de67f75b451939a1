#pragma once
#include "data/CConfigStaticLuckyWheelBase.h"
#include "engine/CExtendedBehaviour.h"

class CMultiImage;
class Text;

// One of the eight fields of the lucky wheel. Shows the prize for the current bet.
class CUILuckyWheelPart final : public CExtendedBehaviour {
    DESCRIBED(CUILuckyWheelPart)

public:
    void Init(const CConfigStaticLuckyWheelBase::CLuckyWheelPart& newPart);
    int Prize(int multiplier) const;
    void SetMultiplier(int multiplier);
    void SetVisible(bool state);

private:
    // authored
    Ref<Text> title;
    Ref<CMultiImage> icon; // images: holy water, star, silver

    const CConfigStaticLuckyWheelBase::CLuckyWheelPart* part = nullptr; // owned by the configuration
};
