/*
 * Shows one of three packs of skill and perk points for real money and starts its purchase.
 * Refresh picks the first pack that the account still offers and stores it in packId, on which
 * IsActive, the texts and Buy depend; with no pack left, the object is hidden. Init has to run
 * first, because it connects the button and stores the menu that hears of a validated purchase.
 */
#include "menus/skills/CSkillsPerksSpecialOffer.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CAccountRules.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/main/CMainMenu.h"
#include "menus/shop/Offers.h"
#include "menus/skills/CSkillsMenu.h"
#include "platform/animation/Sequence.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "platform/ui/Tweens.h"
#include "services/CShop.h"
#include "services/ECurrencyModificationSource.h"
#include "services/UiSounds.h"
#include <algorithm>

DESCRIBE(CSkillsPerksSpecialOffer, CExtendedBehaviour)
    FIELDS(price, skillPointsText, perkPointsText, number, skillIcon, perkIcon)
    ATTRIBUTES(NEEDED(price, skillPointsText, perkPointsText, number))
END

static constexpr EProductId packs[] = {EProductId::SkillsPerksSpecialPack1, EProductId::SkillsPerksSpecialPack2,
                                       EProductId::SkillsPerksSpecialPack3};

// Counts from 1.
static int NumberOf(EProductId pack) {
    // A pack that isn't in the list gives 4, because find then returns the end: 3 + 1.
    return static_cast<int>(std::ranges::find(packs, pack) - std::begin(packs)) + 1;
}

EProductId CSkillsPerksSpecialOffer::After(EProductId pack) {
    // Since numbers count from 1, a pack's number is also the index of its successor. The first
    // pack gives 1, so packs[1] follows; the last gives 3, which is out of range and becomes None.
    const auto next = static_cast<size_t>(NumberOf(pack));
    return next < std::size(packs) ? packs[next] : EProductId::None;
}

void CSkillsPerksSpecialOffer::Init(CSkillsMenu& menu) {
    parentMenu = &menu;
    CButtonDebugger::OnClickAddListener(CachedButton(), Bind<&CSkillsPerksSpecialOffer::Buy>(this));
}

void CSkillsPerksSpecialOffer::Refresh() {
    const auto pack =
        std::ranges::find_if(packs, [](EProductId one) { return Account().specialOffers.HasOfferAvailable(one); });
    // The order of packs decides: the second is offered once the first is no longer available.
    packId = pack == std::end(packs) ? EProductId::None : *pack;
    GetObject().SetActive(IsActive());
    if (!IsActive())
        return;
    const CAccountRules::SPoints points = CAccountRules::GetPointsOf(packId);
    skillPointsText->SetText(Format("+{0}", points.skill));
    perkPointsText->SetText(Format("+{0}", points.perk));
    number->SetText(Format("{0}/{1}", NumberOf(packId), std::size(packs)));
    const auto* product = dynamic_cast<const CProductStore*>(CConfigGameValues::store().GetProduct(packId));
    // The store may have no price yet, or the product may not be a store product. The offer stays
    // visible either way, with a placeholder as its price.
    if (!product || !Offers::ShowStorePrice(*price, product->productId))
        price->SetText("???");
}

float CSkillsPerksSpecialOffer::GetHeight() const { return CachedRectTransform()->GetRect().height + 16; }

// The icons of the points slide in from both sides.
void CSkillsPerksSpecialOffer::AnimateOpen() {
    if (!IsActive())
        return;
    constexpr float seconds = 0.5f;
    for (auto [icon, from] : {std::pair{skillIcon, -1000.0f}, {perkIcon, 1000.0f}}) {
        Tweens::Complete(icon.Get());
        // The target is read from where the icon stands now, so a slide that is still running has
        // to be completed first. Otherwise its halfway position would become the new resting
        // place.
        const Vec3 target = icon->LocalPosition();
        icon->SetLocalPosition(target + Vec3{from, 0, 0});
        Sequence()
            .Append(Tweens::Move(icon.Get(), target, seconds))
            .Append(Tweens::PunchScale(icon.Get(), {0.1f, 0.1f, 0}, 0.3f));
    }
}

// packId may change before the response.
void CSkillsPerksSpecialOffer::Buy() {
    CBaseGame::Instance()->Shop().BuyForRealMoney(
        packId, {.onStoreValidation = [] { CMainMenu::Instance()->PlaySound(UiSounds::loss); },
                 .onServerValidation =
                     [menu = parentMenu, pack = packId](const CValidatePurchaseResponse*) {
                         // The menu may be gone by the time the server responds.
                         if (menu)
                             menu->OnSpecialOfferBought(pack);
                     },
                 .source = ECurrencyModificationSource::SkillsPerksSpecialOffer,
                 .applyReward = false});
}
