#pragma once
#include "data/ids/EProductId.h"
#include "data/ids/ERewardId.h"
#include "engine/CExtendedBehaviour.h"
#include "menus/shop/Offers.h"

class CCrateInfoButton;
class CUiSwitchableButton;
class ClipPlayer;
class Image;
class Sprite;
class Text;

// A product in the shop: icon, amount, price, and the bonus of the first purchase. The whole card is a button. Its
// owner sells the product.
class CVandStoreButton : public CExtendedBehaviour {
    DESCRIBED(CVandStoreButton)

public:
    void Init(std::string_view tooltipLangKey, std::function<void()> onSuccess);
    void Refresh(); // whether the player can pay
    virtual void SetAppearance();

    EProductId GetProductId() const { return ProductId; }
    Sprite* Icon() const;

protected:
    virtual bool SwitchFunc() const;

    // authored
    Ref<Image> icon;
    Ref<Text> Price;
    Ref<Text> Title;
    Ref<Text> ChapterVariant; // optional, like the next five
    Ref<Image> coinIcon;
    Ref<CCrateInfoButton> crateInfo;
    Ref<CanvasGroup> bonusCG;
    Ref<Text> bonusAmount;
    Ref<ClipPlayer> bonusAnim;
    EProductId ProductId = EProductId::None;

private:
    struct SProductState {
        EChapterId chapter;
        bool isDoubled;
        bool operator==(const SProductState&) const = default;
    };
    void Draw(const CProductBase& product, const SProductState& state);
    void ShowBonus(int coins); // 0: no bonus, or no longer
    Routine TakeBonusAway();

    Ref<CUiSwitchableButton> switchableButton;
    Offers::Shown<SProductState> shown;
    bool hasBonus = false;
};
