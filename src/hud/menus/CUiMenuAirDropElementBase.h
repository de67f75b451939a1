#pragma once
#include "engine/CExtendedBehaviour.h"

class CUiIngameAbilityIcon;
class Image;
enum class EAbilityId : int32_t;

// A card with an ability of an air drop.
class CUiMenuAirDropElementBase : public CExtendedBehaviour {
    DESCRIBED(CUiMenuAirDropElementBase)

public:
    struct SAirDropReward {
        EAbilityId ability = {};
    };

    virtual void Init(SAirDropReward reward);
    virtual void Refresh(); // call when the hero has got an ability
    void SetFramed(bool isFramed);
    void OnAnimation(); // highlights the card that was won
    bool IsAnimating() const;

    SAirDropReward Reward;
    std::string Title() const;

private:
    // authored
    Ref<CUiIngameAbilityIcon> icon;
    Ref<Image> backgroundImage;
};
