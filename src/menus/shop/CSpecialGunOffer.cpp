/*
 * Shows one premium weapon offer at a time and lets the player buy it or try it in battle. Find
 * lists the offers for the base class and Draw fills the card for one of them; offers travel as
 * ints cast from product ids. After a purchase, RemoveSoldGun animates the card away and refreshes
 * the shop page, which calls RefreshAfterReturn here to bring up what is left. The same method
 * returns to a weapon that was just tried.
 */
#include "menus/shop/CSpecialGunOffer.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/bundles/CBundleManager.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/CResources.h"
#include "data/ids/EItemId.h"
#include "data/records/CConfigItemWeapon.h"
#include "data/records/CConfigRarity.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/main/CMainMenu.h"
#include "menus/map/CBattleStarter.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/shop/CShopMenu.h"
#include "platform/animation/Clip.h"
#include "platform/render/Sprite.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "platform/ui/Tweens.h"

DESCRIBE(CSpecialGunOffer, COfferCardBase)
    FIELDS(buyButton, tryButton, background, gun, rarityBg, title, rarityText, power, amount, price, attack,
           attackSpeed, reloadSpeed, magazineSize, magazineSizeCG, offerCanvasGroup, particlesBgContainer,
           particlesFgContainer)
    ATTRIBUTES(NEEDED(buyButton, tryButton, background, gun, rarityBg, title, rarityText, power, amount, price, attack,
                      attackSpeed, reloadSpeed, magazineSize, magazineSizeCG, offerCanvasGroup, particlesBgContainer,
                      particlesFgContainer))
END

static const CProductStore& Product(int offer) { return Offers::PackOf(static_cast<EProductId>(offer)); }

void CSpecialGunOffer::Init() {
    COfferCardBase::Init();
    CButtonDebugger::OnClickAddListener(buyButton.Get(), Bind<&CSpecialGunOffer::BuyGun>(this));
    CButtonDebugger::OnClickAddListener(tryButton.Get(), Bind<&CSpecialGunOffer::Try>(this));
}

void CSpecialGunOffer::RefreshAfterReturn() {
    Refresh();
    // Read and cleared in one step, so that the switch to the tried weapon happens once. Later
    // refreshes also pass through here and would otherwise keep pulling the card back to it.
    EProductId& tried = Account().lastOpenMenu.PremiumGun;
    SwitchTo(static_cast<int>(std::exchange(tried, EProductId::None)));
}

void CSpecialGunOffer::Find(std::vector<int>& offers) const {
    const CLocalUserInfo& account = Account();
    // The predicate tells which weapons the player owns: an item without an entry in the account
    // counts as not owned.
    Offers::FindGuns(
        account.MaxReachedChapter(), [&account](EItemId id) { return account.items[id] != nullptr; }, offers);
}

void CSpecialGunOffer::Draw(int offer) {
    // A refresh with the same offer ends here. Anything that changes with the account would go
    // stale if it were drawn below.
    if (!shown.Changes(offer))
        return;
    const auto guaranteed = Offers::GunOf(Product(offer));
    const CConfigItemWeapon* weapon = CResources::GetItemConfig<CConfigItemWeapon>(guaranteed.item);
    const CConfigStaticItem& items = CConfigGameValues::items();
    const ERarity rarity = items.GetRarityItem(guaranteed.item);
    Require(weapon, "A premium weapon has no record");
    title->SetText(weapon->DisplayName());
    gun->SetSprite(weapon->premiumVisual.Gun.Get());
    if (Sprite* own = weapon->premiumVisual.Background.Get())
        background->SetSprite(own);
    ShowParticles(particlesBg, *particlesBgContainer, guaranteed.item, false);
    ShowParticles(particlesFg, *particlesFgContainer, guaranteed.item, true);

    // The highest level depends on the rarity, so it is looked up by rarity and not taken from the
    // player's own progress.
    power->SetText(GroupDigits(weapon->GetPower(items.GetMaxLevelItem(rarity))));
    amount->SetText(ToText(guaranteed.count) + "x");
    rarityText->SetText(CConfigRarity::NameOf(rarity));
    if (const CConfigRarity* colors = CResources::GetRarity(rarity)) {
        // The colour is used twice: as recorded for the rarity's plate, then with an alpha of 0.7
        // as the tint of the background.
        Color light = colors->PrimaryColor;
        rarityBg->SetColor(light);
        light.a = 0.7f;
        background->SetColor(light);
    }
    // Chargeable weapons have no magazine to show, so that line is hidden and the reload line
    // gives the charge duration instead.
    const bool charges = weapon->weaponType == EPlayerWeaponType::Chargeable;
    magazineSizeCG->SetActive(!charges);
    magazineSize->SetText(ToText(weapon->maxAmmo));
    attack->SetText(GroupDigits(ToText(weapon->GetDamageForMaxLevel())));
    attackSpeed->SetText(ToText(weapon->attackSpeed) + "s");
    reloadSpeed->SetText(ToText(charges ? weapon->GetChargeDuration() : weapon->reloadDuration) + "s");
    Offers::ShowStorePrice(*price, Product(offer).productId);
}

void CSpecialGunOffer::ShowParticles(Effects& particles, Transform& container, EItemId id, bool isFront) {
    // Effects are created once for each weapon and then kept. A weapon without a template gets a
    // null entry, so it is not looked up again. The weapon's record is used unchecked here,
    // because Draw has already required it.
    if (!particles.contains(id)) {
        const auto& look = CResources::GetItemConfig<CConfigItemWeapon>(id)->premiumVisual;
        const SBundleLink& link = isFront ? look.particlesForegroundTemplate : look.particlesBackgroundTemplate;
        particles[id] = link.Object.fileName.empty()
                            ? nullptr
                            : CBaseGame::Instance()->BundleManager()->Instantiate<SceneObject>(link, &container);
    }
    // Leaves one weapon's effect on: with A and B created, showing B turns A off. Null entries are
    // skipped.
    for (const auto& [own, effect] : particles)
        if (effect)
            effect->SetActive(own == id);
}

void CSpecialGunOffer::BuyGun() {
    // Ignores taps while the sold card is still animating away, and when there is no offer to buy.
    if (isLeaving || Current() == 0)
        return;
    // Taken now and captured by value, because the callbacks run later, when Current() may be
    // another offer.
    const auto bought = Offers::GunOf(Product(Current()));
    Buy({.onStoreValidation = Bind(this,
                                   [this, bought] {
                                       constexpr uint32_t gunSound = 2352529746;
                                       CRewardClaims::FlyParts(bought.item, bought.count, &background->GetTransform());
                                       CMainMenu::Instance()->PlaySound(gunSound);
                                   }),
         .source = ECurrencyModificationSource::ShopBuyGun},
        [this](const CValidatePurchaseResponse*) { RemoveSoldGun(); });
}

// The sold weapon shrinks away, and the next one slides in.
void CSpecialGunOffer::RemoveSoldGun() {
    // Blocks BuyGun until the callback below clears it.
    isLeaving = true;
    RectTransform& card = Card();
    // The card shrinks for 0.4 seconds. The fade starts halfway, at 0.2, and ends at 0.5.
    Sequence()
        .Append(Tweens::Scale(&card, {}, 0.4f))
        .Insert(0.2f, Tweens::Fade(offerCanvasGroup.Get(), 0, 0.3f))
        .Call(Bind(this,
                   [this] {
                       // Prepares the invisible card for its next entrance: off to the side, at
                       // full size and opaque again. The last tween then only has to move it along
                       // X.
                       Card().SetAnchoredPosition({OfferSlide::distance, Card().AnchoredPosition().y});
                       Card().SetLocalScale({1, 1, 1});
                       offerCanvasGroup->SetAlpha(1);
                       isLeaving = false;
                       // The purchase ends before the refresh, which comes back to
                       // RefreshAfterReturn and looks for the next weapon while the card is still
                       // at the side.
                       EndPurchase();
                       if (auto* shop = CMainMenu::Instance()->GetMenu<CShopMenu>())
                           shop->Refresh();
                   }))
        .Append(Tweens::MoveAnchored(&card, {}, OfferSlide::seconds, Axes::X).Ease(EaseKind::OutCubic))
        .RealTime();
}

void CSpecialGunOffer::Try() {
    // Remembered before the battle starts, so that RefreshAfterReturn can find the product once
    // the shop is drawn again.
    Account().lastOpenMenu.SetGunFromShop(static_cast<EProductId>(Current()));
    CMainMenu::Instance()->BattleStarter().TryGun(Offers::GunOf(Product(Current())).item);
}
