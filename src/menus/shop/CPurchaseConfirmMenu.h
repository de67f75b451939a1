#pragma once
#include "data/ids/EBoosterId.h"
#include "data/ids/EPerkId.h"
#include "menus/main/EMenuMain.h"
#include "menus/shop/CPurchaseConfirmVisualBase.h"
#include "ui/menus/CMenuBase.h"

class Button;
class CMultiImage;
class Sprite;
enum class EItemId : int32_t;

// Asks before gold, silver or a perk point is spent. It spends nothing itself: what follows a yes is the caller's.
class CPurchaseConfirmMenu final : public CMenuBase {
    DESCRIBED(CPurchaseConfirmMenu)

public:
    using EPurchaseConfirmVisualId = ::EPurchaseConfirmVisualId;
    using OnConfirm = std::function<void()>;

    int GetMenuId() const override { return static_cast<int>(EMenuMain::PurchaseConfirm); }
    const EnumType& GetMenuEnumType() const override { return EnumOf<EMenuMain>(); }
    CMenuBase& Init(CMenuManagerBase& pManager, bool pIsResourceMenu) override;

    static CPurchaseConfirmMenu& Current(); // the main menu's

    // Each shows what is bought and opens the dialog. The larger price counts.
    void SetItem(int pGoldPrice, int pSilverPrice, OnConfirm pOnConfirm, int pAmount, EItemId pId);
    void SetShopItem(int pGoldPrice, int pSilverPrice, OnConfirm pOnConfirm, int pAmount, int pBackgroundType,
                     Sprite* pIcon);
    void SetChamp(int pGoldPrice, int pSilverPrice, OnConfirm pOnConfirm, int pAmount, Sprite* pIcon);
    void SetWheelSpins(int pGoldPrice, int pSilverPrice, OnConfirm pOnConfirm, int pAmount);
    void SetPerk(OnConfirm pOnConfirm, EPerkId pId, Sprite* pIcon);
    void SetBattlePassNextTier(OnConfirm pOnConfirm);
    void SetBooster(EBoosterId pId, int pPrice, OnConfirm pOnConfirm);

    void Set(int pGoldPrice, int pSilverPrice, OnConfirm pOnConfirm);
    void Confirm();
    void Exit();

private:
    enum ECoin { Gold, Silver, PerkPoint };
    void Ask(ECoin coin, int price, OnConfirm pOnConfirm);
    template <class V = CPurchaseConfirmVisualBase> V* Show(EPurchaseConfirmVisualId id);

    // authored
    Ref<Button> confirmBtn;
    Ref<Button> exitBtn;
    Ref<Text> priceText;
    Ref<CMultiImage> coinIcon;
    std::vector<Ref<CPurchaseConfirmVisualBase>> visuals;

    OnConfirm onConfirm;
};
