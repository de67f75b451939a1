/*
 * Fills a shop card from its product and keeps the button in step with what the player can pay.
 * Init has to run first, because Refresh goes through the switchable button that it fetches.
 * SetAppearance redraws the texts and the bonus only when the chapter, the doubling or the
 * language changes, but refreshes the button after each check, since gold can change without any
 * of these. Derived cards replace SwitchFunc, and the button's callback reaches their version
 * through the virtual call.
 */
#include "menus/shop/CVandStoreButton.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/widgets/CUiSwitchableButton.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/RewardVisuals.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/crates/CCrateInfoButton.h"
#include "menus/rewards/RewardLook.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/render/Sprite.h"
#include "platform/text/Text.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"
#include "services/CPurchasing.h"

DESCRIBE(CVandStoreButton, CExtendedBehaviour)
    FIELDS(icon, Price, Title, ChapterVariant, coinIcon, crateInfo, bonusCG, bonusAmount, bonusAnim, ProductId)
    ATTRIBUTES(NEEDED(icon, Price, Title))
END

Sprite* CVandStoreButton::Icon() const { return icon->GetSprite(); }

void CVandStoreButton::Init(std::string_view tooltipLangKey, std::function<void()> onSuccess) {
    switchableButton = Get<CUiSwitchableButton>();
    switchableButton->Init([this] { return SwitchFunc(); }, tooltipLangKey, std::move(onSuccess), nullptr);
    const CProductBase* product = CConfigGameValues::store().GetProduct(ProductId);
    // An unknown product, or a first reward without a crate icon, leaves the authored icon in
    // place.
    if (Sprite* crate = product ? RewardLook::CrateIcon(RewardLook::VisualOf(product->rewards.front())) : nullptr) {
        icon->SetSprite(crate);
        RewardLook::SetInfo(crateInfo.Get(), product->rewards.front());
    }
}

void CVandStoreButton::Refresh() { switchableButton->Refresh(); }

bool CVandStoreButton::SwitchFunc() const {
    const auto* product = dynamic_cast<const CProductInternalStore*>(CConfigGameValues::store().GetProduct(ProductId));
    // The cast also gives null for an unknown product and for one that isn't sold for gold, so
    // both count as payable here. A price equal to the balance is enough.
    return !product || product->hardCurrency <= Account().Gold();
}

void CVandStoreButton::SetAppearance() {
    const CProductBase* product = CConfigGameValues::store().GetProduct(ProductId);
    // Nothing is remembered on this way out, so a later call still draws the card once purchasing
    // is ready.
    if (!product || !CBaseGame::Instance()->Purchasing().IsInited())
        return;
    const SProductState state{Account().MaxReachedChapter(), Offers::IsDoubled(ProductId)};
    if (shown.Changes(state))
        Draw(*product, state);
    Refresh();
}

void CVandStoreButton::Draw(const CProductBase& product, const SProductState& state) {
    if (ChapterVariant)
        ChapterVariant->SetText(Offers::ChapterText(state.chapter));
    const auto* sold = dynamic_cast<const CProductStore*>(&product);
    if (coinIcon)
        coinIcon->GetObject().SetActive(!sold);
    // A product that isn't a CProductStore must be a CProductInternalStore, because the reference
    // cast throws for another kind.
    if (sold)
        Offers::ShowStorePrice(*Price, sold->productId);
    else
        Price->SetText(GroupDigits(dynamic_cast<const CProductInternalStore&>(product).hardCurrency));

    // Taken once, not doubled: the title shows the plain amount and the bonus the same amount
    // again, so 500 coins appear as 500 and +500.
    const Offers::SContent once = Offers::ContentOf(product, state.chapter);
    if (once.crate != ERewardId::None)
        Title->SetText(VisualToTitle(RewardLook::VisualOf(once.crate)));
    else
        Title->SetText(once.gains.energy > 0 ? Offers::TitleOf(ProductId) : GroupDigits(once.Coins()));
    ShowBonus(state.isDoubled ? once.Coins() : 0);
}

void CVandStoreButton::ShowBonus(int coins) {
    if (!bonusCG)
        return;
    if (coins > 0)
        bonusAmount->SetText("+" + GroupDigits(coins));
    // hasBonus still tells what the previous draw showed. A card that is drawn without a bonus
    // from the start is therefore just hidden, without the animation.
    if (coins == 0 && hasBonus) // it was just used up
        StartRoutine(TakeBonusAway());
    else
        CExtension::SetEnableCanvas(*bonusCG, coins > 0);
    hasBonus = coins > 0;
}

Routine CVandStoreButton::TakeBonusAway() {
    bonusAnim->Play();
    co_await RealSeconds(bonusAnim->State().length);
    // Read after the wait, so a bonus that has come back in the meantime stays visible.
    CExtension::SetEnableCanvas(*bonusCG, hasBonus);
}
