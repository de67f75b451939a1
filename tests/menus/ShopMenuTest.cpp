#include "app/widgets/CUiSwitchableButton.h"
#include "data/ids/EItemId.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/shop/CPurchaseConfirmMenu.h"
#include "menus/shop/CShopMenu.h"
#include "menus/shop/Offers.h"
#include "net/hits/CUserInfoRequest.h"
#include "platform/interface/PointerEvent.h"
#include "tests/menus/MenuStand.h"

namespace {
class ShopMenuTest : public MenuStand {
protected:
    void OpenShop() {
        Open();
        SignIn();
        Rest();
        Pages().Open(CMainTabs::EPage::Shop);
        world.Run(1);
    }
    // As a finger does, wherever the card lies.
    void Press(std::string_view card) {
        Transform* found = Menu().GetMenu<CShopMenu>()->GetTransform().Find("Roll/Page/" + std::string(card));
        ASSERT_TRUE(found) << card;
        PointerEvent click;
        found->GetObject().Get<CUiSwitchableButton>()->OnClick(click);
    }
    void Agree() {
        world.Run(0.5f);
        ASSERT_TRUE(Menu().MainMenuManager()->IsMenuActive(EMenuMain::PurchaseConfirm));
        CPurchaseConfirmMenu::Current().Confirm();
        CPurchaseConfirmMenu::Current().Confirm(); // a second tap while it closes
    }
    int ServerGold() {
        int gold = -1;
        CBaseGame::Instance()->ServerHits().UserInfoHit(
            [&](const CUserInfoResponse& answer) { gold = answer.userInfo.actualHardCurrency; }, [](EErrorState) {});
        world.WaitFor([&] { return gold >= 0; });
        Rest();
        return gold;
    }
};
} // namespace

TEST_F(ShopMenuTest, SellsSilverOnceHoweverOftenOnePresses) {
    OpenShop();
    const int gold = account.Gold(), silver = account.Silver();
    ASSERT_GE(gold, 50);
    Press("Silver/Small");
    Press("Silver/Small");
    Agree();
    EXPECT_EQ(account.Gold(), gold - 50);
    EXPECT_GT(account.Silver(), silver);
    world.Run(1);
    Rest();
    EXPECT_EQ(account.Gold(), gold - 50);
    EXPECT_EQ(ServerGold(), gold - 50);
}

TEST(OffersTest, GoToThoseWhoHaveComeFarEnoughAndLackThem) {
    using enum EProductId;
    const struct {
        EChapterId chapter;
        EItemId owned;
        std::vector<EProductId> guns;
        size_t hunters;
    } cases[] = {
        {EChapterId::Chapter2, EItemId::None, {PremiumWeaponCommandoPlasmaRifle}, 0},
        {EChapterId::Chapter2, EItemId::Weapon_CommandoPlasmaRifle, {}, 0},
        {EChapterId::Chapter5, EItemId::None, {PremiumWeaponDragonPlasmaRifle, PremiumWeaponWidowMakerLaserRifle}, 5},
        {EChapterId::Chapter5, EItemId::Weapon_DragonPlasmaRifle, {PremiumWeaponWidowMakerLaserRifle}, 5},
    };
    for (const auto& each : cases) {
        std::vector<int> guns, hunters;
        Offers::FindGuns(
            each.chapter, [&](EItemId id) { return id == each.owned; }, guns);
        Offers::FindHunters(
            each.chapter, [](EChampionId) { return false; }, hunters);
        std::vector<int> wanted;
        for (EProductId gun : each.guns)
            wanted.push_back(static_cast<int>(gun));
        EXPECT_EQ(guns, wanted) << EnumName(each.chapter);
        EXPECT_LE(hunters.size(), each.hunters) << EnumName(each.chapter);
    }
}
