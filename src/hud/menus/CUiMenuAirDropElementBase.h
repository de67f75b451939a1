#pragma once
#include "engine/CExtendedBehaviour.h"

class CUiIngameAbilityIcon;
class Image;
enum class EAbilityId : int32_t;

// An ability that an air drop may hold, as a card.
class CUiMenuAirDropElementBase : public CExtendedBehaviour {
    DESCRIBED(CUiMenuAirDropElementBase)

public:
    struct SAirDropReward {
        EAbilityId ability = {};
    };

    virtual void Init(SAirDropReward reward);
    virtual void Refresh(); // after the hero has learned something
    void SetFramed(bool isFramed);
    void OnAnimation(); // it has been won
    bool IsAnimating() const;

    SAirDropReward Reward;
    std::string Title() const;

private:
    // authored
    Ref<CUiIngameAbilityIcon> icon;
    Ref<Image> backgroundImage;
};
