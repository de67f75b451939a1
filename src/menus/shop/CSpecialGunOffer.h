#pragma once
#include "menus/shop/COfferCardBase.h"
#include "menus/shop/Offers.h"
#include <map>

class Image;
class Text;
enum class EItemId : int32_t;

// Premium weapons, with their values at the maximum level. The player can try them before buying.
class CSpecialGunOffer final : public COfferCardBase {
    DESCRIBED(CSpecialGunOffer)

public:
    void Init() override;
    void RefreshAfterReturn(); // shows the weapon that was just tried

protected:
    void Find(std::vector<int>& offers) const override;
    void Draw(int offer) override;

private:
    using Effects = std::map<EItemId, Ref<SceneObject>>;
    void BuyGun();
    void Try();
    void ShowParticles(Effects& particles, Transform& container, EItemId gun, bool isFront);
    void RemoveSoldGun();

    // authored
    Ref<Button> buyButton, tryButton;
    Ref<Image> background, gun, rarityBg;
    Ref<Text> title, rarityText, power, amount, price, attack, attackSpeed, reloadSpeed, magazineSize;
    Ref<SceneObject> magazineSizeCG;
    Ref<CanvasGroup> offerCanvasGroup;
    Ref<Transform> particlesBgContainer, particlesFgContainer;

    Offers::Shown<int> shown;
    Effects particlesFg, particlesBg; // created when their weapon is first shown
    bool isLeaving = false;
};
