/*
 * Runs the page of one champion: shows his model, level, prices, stats and bonuses, and lets the
 * player upgrade, buy, select or try him. What it shows follows from currentChamp and the local
 * account, so Set stores the champion first and then calls the Show methods, and Redraw repeats
 * this without the model. Upgrades change the account at once, while their orders wait until the
 * player tries the champion or leaves the page. The model is borrowed from the gear page, and
 * Close has to give it back.
 */
#include "menus/champions/CChampionDetailMenu.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "app/widgets/CMultiImage.h"
#include "app/widgets/CUiSwitchableButton.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticChampion.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/records/CConfigAbility.h"
#include "data/records/CConfigChampion.h"
#include "data/records/CConfigRarity.h"
#include "engine/CExtension.h"
#include "engine/CTimerExtensionsForBehaviour.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "hud/menus/CUiMenuEscapeAbility.h"
#include "menus/champions/CChampionBonus.h"
#include "menus/champions/ChampionRules.h"
#include "menus/gear/CInventoryMenu.h"
#include "menus/gear/CItemDetailRow.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainMenuManager.h"
#include "menus/main/CMainTabs.h"
#include "menus/main/CStatusBar.h"
#include "menus/map/CBattleStarter.h"
#include "menus/models/CCustomizedCharacterBuilder.h"
#include "menus/models/CHeroRender.h"
#include "menus/shop/CPurchaseConfirmMenu.h"
#include "menus/shop/Offers.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/core/Log.h"
#include "platform/render/RenderTexture.h"
#include "platform/render/Sprite.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/Slider.h"
#include "platform/ui/Text.h"
#include "platform/ui/TextureImage.h"
#include "platform/ui/Tweens.h"
#include "services/CAnalytics.h"
#include "services/CShop.h"
#include "ui/widgets/CModelRotator.h"
#include "ui/widgets/CTweener.h"

DESCRIBE(CChampionDetailMenu, CVandTabContent)
    FIELDS(nameText, levelText, descriptionTop, descriptionBottom, buyCost, upgradeCostText, holyWaterText,
           abilityTitle, rarityText, levelToReachText, selectText, buyGold, buySilver, selectImage, upgradeButton,
           buyButton, selectButton, tryButton, maxLevelCG, notMaxLevelCG, buyOverlay, levelToReachCG, rays, burst,
           renderImage, rotator, levelSlider, healthRow, damageRow, specialAbility, bonuses, rarityBg, enoughColor,
           missingColor)
    ATTRIBUTES(NEEDED(nameText, levelText, descriptionTop, descriptionBottom, buyCost, upgradeCostText, holyWaterText,
                      abilityTitle, rarityText, levelToReachText, selectText, buyGold, buySilver, selectImage,
                      upgradeButton, buyButton, selectButton, tryButton, maxLevelCG, notMaxLevelCG, buyOverlay,
                      levelToReachCG, rays, burst, renderImage, rotator, levelSlider, healthRow, damageRow,
                      specialAbility, rarityBg))
END

using ChampionRules::ERefusal;
using ChampionRules::highestLevel;

static const std::string& TextOf(std::string_view key) { return CTranslation::Instance()->GetText(key); }
void CChampionDetailMenu::Init(CVandTabsMenu* menu, int index) {
    CVandTabContent::Init(menu, index);
    HeroRender().Init();
    Transform& champion = HeroRender().CharacterBuilder().GetTransform();
    // Taken before the player can turn the model, as EnableRotator later turns it back to this
    // rotation.
    defaultHeroRotation = champion.LocalEuler();
    rotator->SetObjectToRotate(&champion);
    rotator->SetEnabled(false);
    // The render can replace its texture at any time. A closed page ignores this, because Open
    // fetches the current texture itself.
    HeroRender().OnNewTexture.Add(Bind(this, [this] {
        if (IsOpened())
            renderImage->SetTexture(HeroRender().OutTexture());
    }));
    for (const auto& bonus : bonuses)
        bonus->Init();
    CButtonDebugger::OnClickAddListener(selectButton.Get(), Bind<&CChampionDetailMenu::OnSelect>(this));
    CButtonDebugger::OnClickAddListener(tryButton.Get(), Bind<&CChampionDetailMenu::OnTry>(this));
    // An upgrade can be refused for several reasons, so this button gets no fixed text and
    // OnCannotUpgrade picks one. The buy button below has a single text and needs no callback.
    upgradeButton->Init([this] { return CanUpgrade(); }, "", [this] { OnUpgrade(); }, [this] { OnCannotUpgrade(); });
    buyButton->Init([this] { return CanBuy(); }, "Menu.Champions.Buy.NotEnoughCoins", [this] { button_Buy(); },
                    nullptr);
    // An answer or a refresh from the server can change levels and currencies, so both lead to a
    // redraw.
    Account().upgradeOrders.OnAnswered += Bind<&CChampionDetailMenu::Redraw>(this);
    Account().OnServerRefresh += Bind<&CChampionDetailMenu::Redraw>(this);
}

const CChampionData& CChampionDetailMenu::Data() const { return *CConfigGameValues::champions()[currentChamp]; }

// Counts from 0, with -1 for a champion the player doesn't own. Displayed levels are one higher.
int CChampionDetailMenu::Level() const { return Account().champs[currentChamp]; }

// --- Display ---------------------------------------------------------------------------------------------------------

void CChampionDetailMenu::Set(EChampionId id, bool onlyUpgrade, EBackButtonBehaviour behaviour) {
    // A locked page doesn't open, so it would never return the model to the gear page.
    if (CMainMenu::IsNull() || ParentMenu()->IsLocked())
        return;
    // None keeps the back button as it is, which Redraw relies on. The cast requires this page to
    // sit in a CChampionsMenu.
    if (behaviour != EBackButtonBehaviour::None)
        static_cast<CChampionsMenu*>(ParentMenu())->SetBackButtonBehaviour(behaviour);
    // Must come before the calls below, which all read currentChamp. With onlyUpgrade the champion
    // stays the same, so his texts and model are left alone, and the stats and bonuses are told to
    // animate the change.
    if (!onlyUpgrade) {
        currentChamp = id;
        ShowChampion();
    }
    ShowLevel();
    ShowRarity();
    ShowPrices();
    ShowStats(onlyUpgrade);
}

// The page slides, or the one around it.
static bool IsSliding(const CVandTabContent& page) {
    const CVandTabsMenu& parent = *page.ParentMenu();
    return parent.IsSwitching() || parent.ParentMenu()->IsSwitching();
}

void CChampionDetailMenu::SetAndSwitchToThis(EChampionId id, EBackButtonBehaviour behaviour) {
    // A champion without data would break Data(), which dereferences the entry unchecked. During a
    // slide the request is dropped, not queued.
    if (!CConfigGameValues::champions()[id] || IsSliding(*this))
        return;
    Set(id, false, behaviour);
    SwitchToThis();
}

void CChampionDetailMenu::Redraw() {
    // A closed page has lent the model back and shows nothing, so it skips the update; Set fills
    // it anew before the next opening through SetAndSwitchToThis.
    if (IsOpened())
        Set(currentChamp, true, EBackButtonBehaviour::None);
}

void CChampionDetailMenu::ShowChampion() {
    // The enum's number makes the text key: champion 3 uses "Champion.3.DisplayName" and
    // "Champion.3.Description".
    const std::string key = "Champion." + ToText(CExtension::ToInt(currentChamp));
    nameText->SetText(TextOf(key + ".DisplayName"));

    const EAbilityId id = Data().Ability;
    // No ability and an ability without a config both end as null, which hides the ability's icon.
    const CConfigAbility* ability = id == EAbilityId::None ? nullptr : CResources::GetAbilityConfig(id);
    specialAbility->GetObject().SetActive(ability);
    if (ability) {
        specialAbility->Init(ability->GetSprite(0), id, nullptr);
        abilityTitle->SetText(TextOf(ability->titleLangKey()));
    }
    // The description moves to the top when there is no ability to show above it. The unused text
    // is emptied, since it may hold the words of the former champion.
    descriptionTop->SetText(ability ? "" : TextOf(key + ".Description"));
    descriptionBottom->SetText(ability ? TextOf(key + ".Description") : "");

    HeroRender().RenderChampWithDefaultEquip(currentChamp);
    HeroRender().SetActive(true);
    // Fetched after rendering. Close empties this image, so the texture has to be assigned again
    // for each champion shown.
    renderImage->SetTexture(HeroRender().OutTexture());
}

void CChampionDetailMenu::ShowLevel() {
    // A stored 4 with a cap of 10 shows as 5/10, and an unowned champion as 0/10. The cap sets the
    // slider and the text, whereas highestLevel decides below whether the champion is finished.
    const int level = Level() + 1, cap = ChampionRules::LevelCap();
    levelSlider->SetMax(static_cast<float>(cap));
    levelSlider->SetValue(static_cast<float>(level));
    levelText->SetText(Format("{0} {1}/{2}", TextOf("Menu.ChampionDetail.Bonus.UnlockLevel"), level, cap));
    CExtension::SetEnableCanvas(*maxLevelCG, level >= highestLevel);
    CExtension::SetEnableCanvas(*notMaxLevelCG, level < highestLevel);

    // A champion can't outgrow the player: level 5 at player level 5 waits and the text asks for
    // 6, while level 4 doesn't wait. At the highest level there is nothing left to wait for.
    const bool waitsForPlayer = level < highestLevel && level >= Account().playerLevel;
    CExtension::SetEnableCanvas(*levelToReachCG, waitsForPlayer);
    levelToReachCG->SetCatchesPointer(false); // taps reach the button below, which tells the reason
    levelToReachText->SetText(Format("{0} {1}", TextOf("Menu.Tooltip.ReachLevel"), level + 1));
}

void CChampionDetailMenu::ShowRarity() {
    const ERarity rarity = Data().rarity;
    rarityText->SetText(CConfigRarity::NameOf(rarity));
    // Without a config for the rarity the name still changes, but the colours stay as they were.
    if (const CConfigRarity* colors = CResources::GetRarity(rarity)) {
        colors->ModifyFontMaterial(*rarityText);
        rarityBg->SetColor(colors->PrimaryColor);
    }
}

void CChampionDetailMenu::ShowPrices() {
    CExtension::SetEnableCanvas(*buyOverlay, Level() < 0);
    // Premium champions are paid in the store and show neither currency icon. Otherwise 100 gold
    // and 0 silver shows gold, 0 gold and 500 silver shows silver, and equal sums count as gold.
    const CChampionPrice& price = Data().price;
    // A price in both currencies shows only the larger sum, but costs both.
    const bool isSilver = price.hardCurrency < price.softCurrency;
    buyGold->SetActive(!price.IsPremium() && !isSilver);
    buySilver->SetActive(!price.IsPremium() && isSilver);
    if (!price.IsPremium()) {
        buyCost->SetText(GroupDigits(isSilver ? price.softCurrency : price.hardCurrency));
    } else if (!Offers::ShowStorePrice(*buyCost, price.storeProductId)) {
        Log::Error("Product " + price.storeProductId + " was not found");
        // Overwrites whatever price the text held for the champion shown before.
        buyCost->SetText("???");
    }

    const SChampionUpgradeCost& cost = ChampionRules::NextLevelCost(currentChamp);
    const int water = Account().HolyWater();
    upgradeCostText->SetText(GroupDigits(cost.softCurrencyPrice));
    // Having exactly the price is enough: 500 silver for a cost of 500 keeps the normal colour.
    // Holy water below follows the same rule.
    upgradeCostText->SetColor(Account().Silver() < cost.softCurrencyPrice ? missingColor : enoughColor);
    holyWaterText->SetText(Format("{0}/{1}", water, cost.holyWaterPrice));
    holyWaterText->SetColor(water < cost.holyWaterPrice ? missingColor : enoughColor);
    ShowButtons();
}

// The buttons depend on the loadout, the level and the currencies, so they are refreshed whenever
// the prices are drawn.
void CChampionDetailMenu::ShowButtons() {
    const bool isChosen = Account().loadout.Champ == currentChamp;
    selectImage->SetImage(isChosen ? 1 : 0);
    selectText->SetText(TextOf(isChosen ? "Menu.ChampSelect.Selected" : "Menu.ChampDetail.Select"));
    upgradeButton->Refresh();
    buyButton->Refresh();
}

void CChampionDetailMenu::ShowStats(bool onlyUpgrade) {
    const CConfigChampion* config = CResources::GetChampionConfig(currentChamp);
    const int level = Level();
    // The level counts from 0 here. If highestLevel were 10, a stored 8 could still grow, but a
    // stored 9 is the last and gets an increase of 0. For the same reason the maximum in the rows
    // is taken at highestLevel - 1.
    const bool canGrow = level + 1 < highestLevel;
    using enum CItemDetailRow::RowType;
    if (config) {
        healthRow->Set(MaxHealth, config->GetHPByLevel(level), canGrow ? config->HealthIncreaseByLevel : 0,
                       config->GetHPByLevel(highestLevel - 1), onlyUpgrade);
        damageRow->Set(Damage, config->GetDamageByLevel(level), canGrow ? config->DamageIncreaseByLevel : 0,
                       config->GetDamageByLevel(highestLevel - 1), onlyUpgrade);
    }
    ShowBonuses(onlyUpgrade);
}

void CChampionDetailMenu::ShowBonuses(bool animate) {
    const std::vector<SChampionLevelBonus>& own = Data().levelBonuses;
    // The loop uses one index for both lists, so their sizes must match. On a mismatch the icons
    // keep their former bonuses.
    if (own.size() != bonuses.size())
        return Log::Error(Format("Champion {0} needs to have {1} bonuses defined", currentChamp, bonuses.size()), this);
    for (size_t i = 0; i < own.size(); i++)
        bonuses[i]->Set(own[i], Level(), animate);
}

// --- Upgrading -------------------------------------------------------------------------------------------------------

bool CChampionDetailMenu::CanUpgrade(EChampionId id) {
    // None is sorted out first, so the rules are asked about a real champion only. The champion
    // selection uses this check for its badge.
    return id != EChampionId::None && ChampionRules::CheckUpgrade(id) == ERefusal::None;
}

void CChampionDetailMenu::OnUpgrade() {
    // Asked again at the tap, because the account may have changed since the button was last
    // refreshed.
    if (!CanUpgrade())
        return;
    CLocalUserInfo& account = Account();
    // A copy, read before the level rises: afterwards the rules would name the cost of the level
    // after this one.
    const SChampionUpgradeCost cost = ChampionRules::NextLevelCost(currentChamp);
    // This is the new stored level, not the displayed one. A champion shown at 5 has a stored 4,
    // orders 5 and is shown at 6 afterwards.
    const int level = Level() + 1;
    account.upgradeOrders.Take(currentChamp, level); // first, so that an older response can't undo the payment
    CAnalytics::HeroUpgrade(currentChamp);
    CAnalytics::SpendHolyWater(cost.holyWaterPrice);
    account.SetHolyWater(account.HolyWater() - cost.holyWaterPrice);
    CMainMenu::Instance()->StatusBar()->IncreaseSilver(-cost.softCurrencyPrice, false,
                                                       ECurrencyModificationSource::UpgradeChampion);
    // Has to happen before Set below, which reads the level from the account to redraw the page.
    account.champs.AddOrReplace(currentChamp, level);
    account.GenerateInitialPlayerInfo();
    account.Cleanup(false, false);
    Set(currentChamp, true, EBackButtonBehaviour::None);
    burst->Stop(); // the one of the last upgrade may still play
    burst->Play();
}

void CChampionDetailMenu::OnCannotUpgrade() {
    const ERefusal refusal = ChampionRules::CheckUpgrade(currentChamp);
    // The tooltip names the displayed level that the player must reach. A stored 4 is shown as 5,
    // so the next one is 6, the same number as in ShowLevel. Other refusals have a text key, and
    // an empty key shows nothing.
    if (refusal == ERefusal::PlayerLevelTooLow)
        CMainMenu::Instance()->MainMenuManager()->ShowCustomTooltip(CMainMenuManager::ECustomTooltipId::HeroMaxedOut,
                                                                    ToText(Level() + 2));
    else if (const char* key = ChampionRules::TextKey(refusal); *key)
        Explain(key);
}

// --- Buying ----------------------------------------------------------------------------------------------------------

bool CChampionDetailMenu::CanBuy() const {
    return currentChamp != EChampionId::None && ChampionRules::CanPay(Data().price);
}

void CChampionDetailMenu::button_Buy() {
    // One purchase at a time, for the whole page and not per champion. The mark is set in Buy and
    // cleared by OnBought or by a failed order.
    if (purchaseInProgress != EChampionId::None || Account().champs.HasChamp(currentChamp))
        return;
    const CChampionPrice& price = Data().price;
    // The confirmation below deals in gold and silver, so a premium champion goes straight to the
    // store order.
    if (price.IsPremium())
        return Buy();
    const CConfigChampion* config = CResources::GetChampionConfig(currentChamp);
    CPurchaseConfirmMenu::Current().SetChamp(price.hardCurrency, price.softCurrency,
                                             Bind<&CChampionDetailMenu::Buy>(this), 1,
                                             config ? config->Portrait.Get() : nullptr);
}

// A champion paid with real money is selected immediately.
void CChampionDetailMenu::Buy() {
    // The answer may arrive when currentChamp is already another one, so the champion and the kind
    // of payment are fixed now and captured by the callback.
    const EChampionId champion = purchaseInProgress = currentChamp;
    const bool isPremium = Data().price.IsPremium();
    CShop::SOrder order{.onServerValidation = Bind(this,
                                                   [this, champion, isPremium](const CValidatePurchaseResponse*) {
                                                       if (isPremium) {
                                                           // Selected before OnBought, so that its redraw
                                                           // already shows him as chosen.
                                                           Account().loadout.SelectChamp(champion);
                                                           Account().loadout.SendToServer();
                                                       }
                                                       OnBought();
                                                   }),
                        .onFail = Bind(this, [this] { purchaseInProgress = EChampionId::None; }),
                        .source = ECurrencyModificationSource::BuyChampion};
    CShop& shop = CBaseGame::Instance()->Shop();
    if (isPremium)
        shop.BuyChampForRealMoney(champion, std::move(order));
    else
        shop.BuyChamp(champion, std::move(order));
}

// The player may have opened another champion's page meanwhile.
void CChampionDetailMenu::OnBought() {
    Account().GenerateInitialPlayerInfo();
    // Cleared before the check for a closed page. Otherwise leaving during a purchase would block
    // every later one.
    const EChampionId champion = std::exchange(purchaseInProgress, EChampionId::None);
    if (!IsOpened())
        return;
    Redraw();
    // The redraw suits whichever champion is shown now, but the celebration belongs to the bought
    // one alone.
    if (champion == currentChamp)
        BuyAnimation();
}

void CChampionDetailMenu::BuyAnimation() {
    constexpr float seconds = 3.533f;
    // Stops the player from turning the model and brings it back to the front for the animation.
    // The timer below hands control back after 3.533 seconds.
    EnableRotator(false);
    HeroRender().CharacterBuilder().PlayBuyAnimation();
    CExtension::SetEnableCanvas(*rays, true);
    // The handle is kept for OnCloseStart. Without the stop there, the timer could switch the
    // rotator on again after the page has closed.
    celebration = CTimerExtensionsForBehaviour::Timer(
        *this,
        [this] {
            CExtension::SetEnableCanvas(*rays, false);
            EnableRotator(true);
        },
        seconds);
}

// --- Selecting and trying --------------------------------------------------------------------------------------------

void CChampionDetailMenu::OnSelect() {
    CPlayerLoadout& loadout = Account().loadout;
    if (loadout.Champ == currentChamp)
        return Explain("Menu.ChampDetail.AlreadySelectedTooltip");
    // Two levels up are the main pages, among which the gear page lies; the direct parent holds
    // just the champion tabs.
    CVandTabsMenu* pages = ParentMenu()->ParentMenu();
    if (IsSliding(*this) || !Account().champs.HasChamp(currentChamp))
        return;
    loadout.SelectChamp(currentChamp);
    pages->SwitchTabs(static_cast<int>(CMainTabs::EPage::Gear), true);
    // Begins turning the model to its default rotation, as the gear page shows the same one.
    EnableRotator(false);
    // Change the model's clothes while the pages slide.
    CTimerExtensionsForBehaviour::Timer(HeroRender(),
                                        Bind(this,
                                             [this] {
                                                 // The player may have ended up elsewhere within the
                                                 // 0.08 seconds; then the model is left to Close.
                                                 if (!IsShownInGear())
                                                     return;
                                                 // None stands for no previewed champion and returns
                                                 // the model to the gear page's use.
                                                 HeroRender().RenderChampWithDefaultEquip(EChampionId::None);
                                                 HeroRender().CharacterBuilder().ResetAnimation();
                                             }),
                                        0.08f);
}

void CChampionDetailMenu::OnTry() {
    CLocalUserInfo& account = Account();
    // Pending upgrades and the loadout go out before the battle starts, since this path doesn't
    // wait for the page to close.
    account.upgradeOrders.Send();
    account.loadout.SendToServer();
    account.lastOpenMenu.SetChampFromDetail(currentChamp);
    CMainMenu::Instance()->BattleStarter().TryChamp(currentChamp);
}

// --- The champion's model, shared with the gear page -----------------------------------------------------------------

CHeroRender& CChampionDetailMenu::HeroRender() const {
    // The inventory menu owns the render, so that menu has to exist before Init or any display
    // method of this page runs.
    return CMainMenu::Instance()->GetMenu<CInventoryMenu>()->HeroRender();
}

bool CChampionDetailMenu::IsShownInGear() const { return CMainMenu::Instance()->GetMenu<CInventoryMenu>()->IsOpened(); }

void CChampionDetailMenu::EnableRotator(bool state) {
    rotator->Reset(CModelRotator::EControlAxis::None);
    rotator->SetEnabled(state);
    Transform& champion = HeroRender().CharacterBuilder().GetTransform();
    // Needed in both directions: a turn still running would pull against the player's drag or
    // against the new turn back.
    Tweens::Kill(&champion);
    if (!state)
        Tweens::Rotate(&champion, defaultHeroRotation, 0.3f);
}

// --- Opening and closing ---------------------------------------------------------------------------------------------

void CChampionDetailMenu::Open() {
    CVandTabContent::Open();
    // Textures created while the page was closed were ignored by the listener from Init, so the
    // current one is fetched here.
    renderImage->SetTexture(HeroRender().OutTexture());
    if (auto* tween = tryButton->Get<CTweener>())
        tween->Tween();
    EnableRotator(true);
    CMainMenu::Instance()->FadeFog(6, 19);
    CMainMenu::Instance()->HideTaskbar(true);
    // Stays off until Close switches it on again, so the two must remain paired.
    ParentMenu()->EnableSwipeForThisContent(false);
}

void CChampionDetailMenu::OnCloseStart() {
    CVandTabContent::OnCloseStart();
    // A page that wasn't open has neither hidden the taskbar nor taken the model, so it must not
    // undo either.
    if (!IsOpened())
        return;
    // Cuts a celebration short; its rays and the rotator are then put in order by the next two
    // lines instead of by the timer.
    CTimerExtensionsForBehaviour::StopTimer(*this, celebration);
    CExtension::SetEnableCanvas(*rays, false);
    EnableRotator(false);
    Account().upgradeOrders.Send();
    CMainMenu::Instance()->HideTaskbar(false);
}

void CChampionDetailMenu::Close() {
    // Read before the base class closes the page, as the answer may differ afterwards.
    const bool wasOpened = IsOpened();
    CVandTabContent::Close();
    if (!wasOpened)
        return;
    Account().upgradeOrders.Send(); // the button can be pressed until now
    if (auto* tween = tryButton->Get<CTweener>())
        tween->Stop();
    // Ends the preview before the check below, so that the gear page gets its model back even when
    // it is already open.
    HeroRender().RenderChampWithDefaultEquip(EChampionId::None);
    renderImage->SetTexture(nullptr);
    // An open gear page is showing the model, so it is reset and switched off only if that page
    // isn't open.
    if (!IsShownInGear()) {
        HeroRender().CharacterBuilder().ResetAnimation();
        HeroRender().SetActive(false);
    }
    ParentMenu()->EnableSwipeForThisContent(true);
}

constexpr float slideDistance = 2400;

// Opening and closing share axis and distance, so the page leaves along the path on which it came.
void CChampionDetailMenu::AnimateUpwardOpen() { PageSlide::In(*CachedRectTransform(), Axis::Y, slideDistance); }

void CChampionDetailMenu::AnimateUpwardClose(std::function<void()> onFinish) {
    PageSlide::Out(*CachedRectTransform(), Axis::Y, slideDistance, std::move(onFinish));
}
