/*
 * Connects the offer of one bonus pack with its icon on the map and its menu. Init looks up the
 * icon; CBonusPackManager then calls Activate, which shows or hides it and runs a countdown that
 * writes the time left on both the icon and the menu. When the offer ends or changes, the
 * countdown calls Refresh, which leads through SetPacks of the manager back to Activate. Opening
 * the menu marks the pack as seen, and a validated purchase closes it and refreshes the icons.
 */
#include "menus/packs/CBonusPackMenuBase.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/widgets/CButtonDebugger.h"
#include "app/widgets/CMultiImage.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/CValueFormatter.h"
#include "data/RewardVisuals.h"
#include "data/ids/ECurrencyType.h"
#include "engine/CPlayerPrefsX.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/crates/CCrateInfoButton.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/map/CMapMenu.h"
#include "menus/packs/CBonusPackManager.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/rewards/RewardLook.h"
#include "menus/shop/Offers.h"
#include "net/client/CServerHits.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/animation/Tweens.h"
#include "platform/core/Log.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"
#include "services/CAnalytics.h"
#include "services/CShop.h"
#include "ui/screens/CMenuSourceMarker.h"
#include "ui/screens/CTrayIcon.h"
#include "ui/screens/CTrayIconBar.h"

DESCRIBE(CBonusPackMenuBase::SRewardDisplay)
    FIELDS(Row, Icon, CoinIcon, Title, crateInfoButton)
END
DESCRIBE(CBonusPackMenuBase, CMenuBase)
    FIELDS(menuId, productId, trayIconId, seenFlag, price, timer, openAnimation, goldParticleStartPoint,
           silverParticleStartPoint)
    ATTRIBUTES(NEEDED(price, timer, openAnimation))
    HANDLERS(button_Buy, button_Exit)
END

constexpr int64_t pulseBelow = 300, pulseInterval = 5; // seconds

// --- Contents --------------------------------------------------------------------------------------------------------

void CBonusPackMenuBase::SRewardDisplay::Set(const std::string& title, Sprite* sprite, int coin) const {
    Icon->SetSprite(sprite);
    Title->SetText(title);
    // A negative coin means that there is none: the icon is hidden and its image left as it was. 0
    // is a valid image.
    CoinIcon->GetObject().SetActive(coin >= 0);
    if (coin >= 0)
        CoinIcon->SetImage(coin);
    crateInfoButton->SetVisible(false);
}

void CBonusPackMenuBase::SRewardDisplay::SetCrate(ERewardId reward) const {
    Set(VisualToTitle(RewardLook::VisualOf(reward)), RewardLook::CrateIcon(RewardLook::VisualOf(reward)), -1);
    crateInfoButton->reward = reward;
    // Must follow Set, which hides this button for rewards that aren't crates.
    crateInfoButton->SetVisible(true);
}

const CProductStore& CBonusPackMenuBase::Product() const { return Offers::PackOf(productId); }

void CBonusPackMenuBase::SetAppearance() {
    if (!Offers::ShowStorePrice(*price, Product().productId))
        Log::Error("Product metadata not found", this);
}

// --- Icon on the map -------------------------------------------------------------------------------------------------

CMenuBase& CBonusPackMenuBase::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    // Without a tray bar or a matching icon, trayIcon stays null. The menu can still open, but
    // Activate then only stops the countdown.
    const CTrayIconBar* tray = CMainMenu::Instance()->TrayIconBar();
    trayIcon = tray ? tray->GetIcon(trayIconId) : nullptr;
    if (trayIcon) {
        marker = trayIcon->InChildren<CMenuSourceMarker>(true);
        // The icon needs a child with a Text at exactly this path, so renaming either object in
        // the scene breaks the timer.
        buttonTimer = trayIcon->GetTransform().Find("Tag/Label")->Get<Text>();
        CButtonDebugger::OnClickAddListener(trayIcon->Get<Button>(), Bind<&CBonusPackMenuBase::button_Open>(this));
        // Stays hidden until Activate is called for a running offer.
        trayIcon->SetActive(false);
    }
    // A closed menu can be skipped, because MenuOpenStart sets the price again.
    CTranslation::Instance()->OnLanguageChanged += Bind(this, [this](CTranslation&) {
        if (IsActive())
            SetAppearance();
    });
    return CMenuBase::Init(manager, isResourceMenu);
}

void CBonusPackMenuBase::Activate(bool state) {
    // Comes before every return, so that an ended offer has no countdown left and repeated calls
    // don't run two.
    countdown.Stop();
    if (!trayIcon)
        return;
    marker->SetValue(Account().customFlags[seenFlag] ? 0 : 1);
    trayIcon->SetActive(state);
    if (!state)
        return;
    // At needs an existing offer. A true state guarantees it, since IsOffered has checked for one.
    const int64_t end = Account().specialOffers.offers.At(productId).expirationTime;
    // Counting starts from the present time, so a countdown that begins below 300 seconds doesn't
    // pulse on its first tick.
    leftAtPulse = end - ServerNow();
    // On the icon, because the menu is inactive while it is closed.
    countdown.Start(*trayIcon, {.end = end,
                                .margin = 0,
                                .onTick = Bind(this,
                                               [this, end](int64_t left) {
                                                   // The captured end belongs to this countdown. If the
                                                   // product is offered again with another end, the
                                                   // times differ, and Refresh starts a new countdown
                                                   // instead of showing the old time.
                                                   const auto* offer = Account().specialOffers.offers.Find(productId);
                                                   if (offer && offer->expirationTime == end)
                                                       ShowTime(left);
                                                   else
                                                       Refresh(); // bought, or offered again
                                               }),
                                .onExpired = Bind(this, [this] { Refresh(); })});
}

// Below 300 seconds the icon pulses whenever more than 5 seconds have passed since leftAtPulse. If
// that was 1000, a tick at 299 pulses and stores 299; at 294 the difference is exactly 5, which
// isn't enough, and at 293 it pulses again. If the countdown starts at 200, the first pulse comes
// at 194. Only the countdown calls this, and it runs only with a trayIcon, so neither the icon nor
// its label is checked.
void CBonusPackMenuBase::ShowTime(int64_t left) {
    const std::string remaining = CValueFormatter::FormatTime(left);
    timer->SetText(remaining);
    buttonTimer->SetText(remaining);
    if (left >= pulseBelow || leftAtPulse - left <= pulseInterval)
        return;
    leftAtPulse = left;
    Tweens::PunchScale(&trayIcon->GetTransform(), {0.2f, 0.2f, 0}, 0.5f);
}

// Goes through the manager and not straight to Activate, because the manager knows whether the
// offer still runs. This also updates the other packs and may start the pop-up of one that is
// ready.
void CBonusPackMenuBase::Refresh() {
    if (const auto* map = CMainMenu::Instance()->GetMenu<CMapMenu>())
        map->BonusPacks()->SetPacks();
}

// --- Opening and buying ----------------------------------------------------------------------------------------------

void CBonusPackMenuBase::PopUp() {
    // Stores the time of this pop-up under a key of its own for each product. button_Open passes
    // no such callback, so opening the menu from the icon leaves that time alone.
    Manager()->OpenMenu(
        menuId,
        [product = productId](CMenuBase&) { CPlayerPrefsX::SetLong("LastPopUpTime" + EnumName(product), ServerNow()); },
        [](EMenuResult why) { Log::Warning(Format("POPUP FAILED BECAUSE: {0}", why)); }, true);
}

void CBonusPackMenuBase::button_Open() {
    Manager()->OpenMenu(
        menuId, nullptr, [](EMenuResult why) { Log::Warning(Format("FAILED BECAUSE: {0}", why)); }, true);
}

// Sets the flag once; later openings return early. The marker goes out at once, without waiting
// for an answer, and is null if Init found no icon.
void CBonusPackMenuBase::ConfirmSeen() {
    if (Account().customFlags[seenFlag])
        return;
    Account().customFlags.Remember(seenFlag, &CServerHits::ShowError);
    if (marker)
        marker->SetValue(0);
}

void CBonusPackMenuBase::MenuOpenStart() {
    CMenuBase::MenuOpenStart();
    SetAppearance();
    ConfirmSeen();
    // Stopped first, so that an opening always plays from the start.
    openAnimation->Stop();
    openAnimation->Play();
    // The second clip follows the first one. With a single clip there is nothing to add, and index
    // 1 wouldn't exist.
    if (openAnimation->States().size() > 1)
        openAnimation->PlayAfter(openAnimation->States()[1].clip->ShortName());
    CAnalytics::ShowPopupOffer(EnumName(productId));
    CMainMenu::Instance()->PlaySound(OpenSound());
}

void CBonusPackMenuBase::MenuCloseEnd() {
    CMenuBase::MenuCloseEnd();
    openAnimation->Stop();
    // Runs after closing, so that SetPacks can bring up the next ready pack.
    Refresh();
}

void CBonusPackMenuBase::button_Buy() {
    // While a crate is on its way, a press does nothing, so no second purchase starts before it
    // has arrived.
    if (CRewardClaims::IsCrateComing())
        return;
    SRewardStarts starts;
    starts.currencies[ECurrencyType::Gold] = goldParticleStartPoint;
    starts.currencies[ECurrencyType::Silver] = silverParticleStartPoint;
    // The menu closes on the server's validation and not on the press, so it stays open until
    // then. The response isn't read here: Refresh takes the state of the offer from the account.
    CBaseGame::Instance()->Shop().BuyForRealMoney(productId,
                                                  {.onServerValidation = Bind(this,
                                                                              [this](const CValidatePurchaseResponse*) {
                                                                                  QueuCloseThisMenu();
                                                                                  Refresh();
                                                                              }),
                                                   .source = ECurrencyModificationSource::BonusPack,
                                                   .starts = starts});
}
