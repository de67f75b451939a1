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

// A product on its shelf: picture, amount, price, and what the first purchase adds. The whole card is its button. It
// only shows and decides; its owner sells.
class CVandStoreButton : public CExtendedBehaviour {
    DESCRIBED(CVandStoreButton)

public:
    void Init(std::string_view tooltipLangKey, std::function<void()> onSuccess);
    void Refresh(); // whether he can pay
    virtual void SetAppearance();

    EProductId GetProductId() const { return ProductId; }
    Sprite* Icon() const;

protected:
    virtual bool SwitchFunc() const;
    std::string NameOf(EProductId product) const;

    // authored
    Ref<Image> icon;
    Ref<Text> Price;
    Ref<Text> Title;
    Ref<Text> ChapterVariant; // may be missing, as all that follows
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
    void ShowBonus(int coins); // 0: none, or no longer
    Routine TakeBonusAway();

    Ref<CUiSwitchableButton> switchableButton;
    Offers::Shown<SProductState> shown;
    bool hasBonus = false;
};
