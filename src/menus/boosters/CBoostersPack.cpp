/*
 * Fills the card of a purchasable pack from the configured product and its reward, keeps the books
 * on it moving while the menu is open, and starts the purchase. Init has to run before a tap, as
 * it stores the menu that gets refreshed after the sale. OnParentMenuOpen starts and stops the
 * animation loop, whose handle is the card's only running state.
 */
#include "menus/boosters/CBoostersPack.h"
#include "app/CBaseGame.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticRewards.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/CResources.h"
#include "data/ids/ECurrencyType.h"
#include "data/records/CConfigBooster.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/boosters/CBoostersMenu.h"
#include "menus/shop/Offers.h"
#include "platform/animation/Tweens.h"
#include "platform/core/Log.h"
#include "platform/core/OrderedMap.h"
#include "platform/text/Text.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "services/CShop.h"

DESCRIBE(CBoostersPackBookVisual, CExtendedBehaviour)
    FIELDS(icon, text, textHolder)
    ATTRIBUTES(NEEDED(icon, text))
END
DESCRIBE(CBoostersPack, CExtendedBehaviour)
    FIELDS(price, gold, totalBooks, books, goldStart, booksParticleStart)
    ATTRIBUTES(NEEDED(price, gold, totalBooks))
    HANDLERS(OnButton)
END

void CBoostersPackBookVisual::Set(EBoosterId id, int amount) {
    // An id without a config leaves the former icon in place, while the amount below is still
    // updated.
    if (const CConfigBooster* look = CResources::GetBooster(id))
        icon->SetSprite(look->SmallIcon.Get());
    text->SetText(ToText(amount) + "x");
}

void CBoostersPack::Init(CBoostersMenu& newParentMenu) {
    parentMenu = &newParentMenu;
    SetAppearance();
}

void CBoostersPack::SetAppearance() {
    const CProductStore& product = Offers::PackOf(EProductId::BoostersPack);
    if (!Offers::ShowStorePrice(*price, product.productId))
        Log::Error("Product data not found", this);
    // A cast to a reference throws if the type doesn't match, so the product's first reward has to
    // be the constant one with gold and boosters.
    const auto& reward = dynamic_cast<const CConfigStaticRewards::CRewardConstant&>(
        CConfigGameValues::rewards()[product.rewards.front()]);
    gold->SetText(GroupDigits(reward.hardCurrency));
    totalBooks->SetText(ToText(reward.boosters.size()) + "x");
    // The reward lists one id per book, so equal ids are counted here: A, A, B becomes A 2 and B 1
    // and fills two visuals.
    OrderedMap<EBoosterId, int> counts;
    for (EBoosterId id : reward.boosters)
        counts.Set(id, counts.Has(id) ? counts.At(id) + 1 : 1);
    // Has to precede the loop below, which indexes books without a check. Fewer kinds than visuals
    // is accepted, and the remaining visuals stay as they were.
    Require(counts.Size() <= books.size(), "The pack holds more kinds of books than its card can show");
    size_t index = 0;
    for (const auto& [id, count] : counts)
        books[index++]->Set(id, count);
}

// The running test keeps a repeated open from starting a second loop, whose start would overwrite
// the one handle that can stop the first.
void CBoostersPack::OnParentMenuOpen(bool state) {
    if (!state)
        StopRoutine(idle);
    else if (!idle.IsRunning())
        idle = StartRoutine(Idle());
}

// The books hop one after another, then their amounts pulse.
Routine CBoostersPack::Idle() {
    for (;;) {
        co_await Seconds(1);
        for (const Ref<CBoostersPackBookVisual>& book : books) {
            Tweens::PunchMove(&book->GetTransform(), {0, 20, 0}, 0.5f);
            // Shorter than the hop of 0.5 seconds, so neighbouring hops overlap. The last one has
            // 0.3 seconds left here, which the following pause of 0.6 covers.
            co_await Seconds(0.2f);
        }
        co_await Seconds(0.6f);
        for (const Ref<CBoostersPackBookVisual>& book : books)
            Tweens::PunchScale(book->TextHolder(), {0.1f, 0.1f, 0}, 0.35f);
        co_await Seconds(2.2f);
    }
}

void CBoostersPack::OnButton() {
    SRewardStarts starts;
    starts.currencies[ECurrencyType::Gold] = goldStart;
    starts.boosters = booksParticleStart;
    // Refresh after the books have arrived.
    auto sold = [menu = parentMenu](const CValidatePurchaseResponse*) {
        // The callback holds a Ref to the menu instead of this card and does nothing if that Ref
        // is empty by then.
        if (menu)
            menu->RefreshIn(2);
    };
    CBaseGame::Instance()->Shop().BuyForRealMoney(EProductId::BoostersPack,
                                                  {.onServerValidation = std::move(sold),
                                                   .source = ECurrencyModificationSource::BuyBoosterPack,
                                                   .starts = starts});
}
