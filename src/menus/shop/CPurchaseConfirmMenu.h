#pragma once
#include "data/ids/EBoosterId.h"
#include "data/ids/EPerkId.h"
#include "menus/main/CMenuMainBase.h"
#include "menus/shop/CPurchaseConfirmVisualBase.h"

class Button;
class CMultiImage;
class Sprite;
enum class EItemId : int32_t;

// Asks before gold, silver or a perk point is spent. The spending itself is up to onConfirm.
class CPurchaseConfirmMenu final : public CMenuMainBase<EMenuMain::PurchaseConfirm> {
    DESCRIBED(CPurchaseConfirmMenu)

public:
    using EPurchaseConfirmVisualId = ::EPurchaseConfirmVisualId;
    using OnConfirm = std::function<void()>;

    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;

    static CPurchaseConfirmMenu& Current(); // of the main menu

    // Each shows the product and opens the dialog. Only the larger price is shown.
    void SetItem(int goldPrice, int silverPrice, OnConfirm onConfirm, int amount, EItemId id);
    void SetShopItem(int goldPrice, int silverPrice, OnConfirm onConfirm, int amount, int backgroundType, Sprite* icon);
    void SetChamp(int goldPrice, int silverPrice, OnConfirm onConfirm, int amount, Sprite* icon);
    void SetWheelSpins(int goldPrice, int silverPrice, OnConfirm onConfirm, int amount);
    void SetPerk(OnConfirm onConfirm, EPerkId id, Sprite* icon);
    void SetBattlePassNextTier(OnConfirm onConfirm);
    void SetBooster(EBoosterId id, int price, OnConfirm onConfirm);

    void Set(int goldPrice, int silverPrice, OnConfirm onConfirm);
    void Confirm();
    void Exit();

private:
    enum ECoin { Gold, Silver, PerkPoint };
    void Ask(ECoin coin, int price, OnConfirm newOnConfirm);
    template <class V = CPurchaseConfirmVisualBase> V* Show(EPurchaseConfirmVisualId id);

    // authored
    Ref<Button> confirmBtn;
    Ref<Button> exitBtn;
    Ref<Text> title;
    Ref<Text> effect;
    Ref<Text> priceText;
    Ref<CMultiImage> coinIcon;
    std::vector<Ref<CPurchaseConfirmVisualBase>> visuals;

    OnConfirm onConfirm;
};
