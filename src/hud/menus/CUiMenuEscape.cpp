/*
 * Runs the pause menu: it lists the player's current stats and abilities and leads back to the
 * game, to the settings or out of the run. Init builds the rows once, and each opening refreshes
 * their values, adds ability cards gained since and refits the panel. Resuming and leaving both
 * pass through AskForAd; leaving can then ask for confirmation before EndBattle ends the run and
 * OnBattleEnded loads the main menu. From the start of leaving until the player decides to stay,
 * goToMenuPressed blocks Escape and both of these buttons.
 */
#include "hud/menus/CUiMenuEscape.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "agents/player/CPlayerWeaponController.h"
#include "app/IBattleHost.h"
#include "app/menus/EMenuPersistent.h"
#include "app/widgets/CUiGridBasedScrollRect.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include "battle/rooms/CRoomControllerBase.h"
#include "data/CBattleIncome.h"
#include "data/CResources.h"
#include "data/CValueFormatter.h"
#include "data/ids/EAbilityId.h"
#include "data/records/CConfigAbility.h"
#include "data/records/CConfigItemWeapon.h"
#include "engine/scene/NeededAttribute.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "hud/menus/CUiMenuEscapeAbility.h"
#include "hud/menus/CUiMenuEscapeStatsRow.h"
#include "platform/render/Sprite.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/FitContent.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"
#include "run/CPlayerInfo.h"
#include "services/CAnalytics.h"
#include "services/CSoundEngine.h"
#include "services/EAdSources.h"
#include "services/UiSounds.h"
#include "ui/menus/CMenuConfirmDialog.h"
#include "ui/widgets/CButton.h"

DESCRIBE(CUiMenuEscape::CStastRowsData)
    FIELDS(type, sprite, langKey)
END

DESCRIBE(CUiMenuEscape::CBoostersHeader)
    FIELDS(boostersWrapper, softCurrency, xpBoosters, scrapBoost)
END

DESCRIBE(CUiMenuEscape, CMenuIngameBase)
    FIELDS(statRows, scrapRow, statsRowTemplate, abilityTemplate, abilitiesWrapper, abilitiesList, goMainMenuButton,
           settingsButton, majorContentSizeFitter, boostersHeader, sheet)
    ATTRIBUTES(NEEDED(scrapRow, statsRowTemplate, abilityTemplate, abilitiesWrapper, abilitiesList, goMainMenuButton,
                      settingsButton, sheet))
    HANDLERS(button_Settings, button_BackToGame, button_GoMainMenu)
END

EMenuResult CUiMenuEscape::CanOpen() {
    EMenuResult result = CMenuIngameBase::CanOpen();
    // Game() is not reached once the battle is over. The base result stands unless it is Success
    // and the menu manager wants this menu to wait.
    const CMenuManagerIngame* menus = CurrentBattle::IsOver() ? nullptr : Game().MenuManager();
    return result == EMenuResult::Success && menus && menus->MustWait(EMenuIngame::Escape) ? EMenuResult::Denied
                                                                                           : result;
}

EMenuResult CUiMenuEscape::CanCloseByEscape() {
    // Once leaving has begun, Escape must not resume the run behind the confirmation.
    return goToMenuPressed ? EMenuResult::Denied : CMenuIngameBase::CanCloseByEscape();
}

// --- Initialization --------------------------------------------------------------------------------------------------

CMenuBase& CUiMenuEscape::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    InitRows();
    InitBoosters();
    abilityTemplate->GetObject().SetActive(false);
    abilitiesList->Init();
    // Taken before FitPanel first shrinks the sheet, since FitPanel measures from this size on
    // each opening.
    panelSize = RectTransform::Of(sheet.Get())->GetSize();
    return CMenuIngameBase::Init(manager, isResourceMenu);
}

static bool Charges(const CConfigItemWeapon* weapon) {
    return weapon && weapon->weaponType == EPlayerWeaponType::Chargeable;
}

void CUiMenuEscape::InitRows() {
    const int boost = CBattleIncome::GetScrapBoost(Run().ScrapBoost(), Run().IsHeroMode());
    // A factor of 1 gets no suffix, while a factor of 3 adds (3x) to the label.
    scrapRow->Init(nullptr, "Ingame.EscapeMenu.ScrapLabel", boost < 2 ? "" : Format(" ({0}x)", boost));
    statsRowTemplate->GetObject().SetActive(false);
    for (const CStastRowsData& data : statRows) {
        auto* row = Instantiate(statsRowTemplate.Get(), statsRowTemplate->GetTransform().Parent());
        // Decided once, from the weapon held when the menu is initialized. A chargeable weapon
        // gets the charge label, which goes with the charge time that ValueOf returns for it.
        const bool isCharge =
            data.type == EEscapeMenuStatsRow::ReloadTime && Charges(CResources::GetWeaponConfig(Run().CurrentWeapon()));
        row->Init(data.sprite.Get(), isCharge ? "Ingame.EscapeMenu.Charge" : data.langKey, "");
        statsRowsDb.Set(data.type, row);
    }
}

void CUiMenuEscape::InitBoosters() {
    const CPlayerInfo& run = Run();
    // Labels are optional, and a booster of zero still reads 0%; the wrapper is hidden only if
    // none is above zero. A value of 0.25 reads 25%.
    struct SBooster {
        Ref<Text> label;
        float value;
    } boosters[] = {{boostersHeader.softCurrency, run.GetBoosterValue(EBoosterEffectType::SoftCurrencyBonus)},
                    {boostersHeader.xpBoosters, run.GetBoosterValue(EBoosterEffectType::XpBonus)},
                    {boostersHeader.scrapBoost, run.GetBoosterValue(EBoosterEffectType::ScrapBonus)}};
    bool hasAny = std::ranges::any_of(boosters, [](const SBooster& one) { return one.value > 0; });
    if (boostersHeader.boostersWrapper)
        boostersHeader.boostersWrapper->SetActive(hasAny);
    for (const SBooster& one : boosters)
        if (one.label)
            one.label->SetText(Format("{0}%", RoundHalfEven(one.value * 100)));
}

// --- Opening and closing ---------------------------------------------------------------------------------------------

void CUiMenuEscape::MenuOpenStart() {
    CMenuIngameBase::MenuOpenStart();
    // MenuCloseStart switches this off, so a reopened menu has to take pointer input back.
    CachedCanvasGroup()->SetCatchesPointer(true);
    isAskingForAd = false;
    scrapRow->SetValue(ToText(Run().Scrap()));
    for (auto& [type, row] : statsRowsDb)
        if (row)
            row->SetValue(GroupDigits(ValueOf(type)));
    AddAbilities();
    // The tutorial cannot be left for the main menu from here.
    goMainMenuButton->SetInteractable(Level().ChapterId() != EChapterId::Tutorial);
    settingsButton->SetActive(BattleHost().PersistentMenus().HasMenu(EMenuPersistent::Settings));
    CSoundEngine::PlaySound(UiSounds::menuOpens, &GetObject());
}

// It closes slowly. Meanwhile the buttons behind it already work.
void CUiMenuEscape::MenuCloseStart() {
    CMenuIngameBase::MenuCloseStart();
    CachedCanvasGroup()->SetCatchesPointer(false);
}

std::string CUiMenuEscape::ValueOf(EEscapeMenuStatsRow row) const {
    const CPlayerInfo& run = Run();
    const CPlayer& hero = *Game().PlayerReference().Player;
    // Rounds to two decimals before scaling, so 0.126 becomes 0.13 and then 13%.
    auto percentage = [](float chance) { return ToText(RoundHalfEven(RoundHalfEven(chance, 2) * 100)) + "%"; };
    auto seconds = [](float time) { return CValueFormatter::GetValue(CValueFormatter::EValueType::TimeInSecs, time); };
    switch (row) {
    case EEscapeMenuStatsRow::Damage:
        return ToText(RoundHalfEven(hero.GetDamageRageBonus() * run.Damage));
    case EEscapeMenuStatsRow::MaxHp:
        return ToText(RoundHalfEven(run.MaxHealth()));
    case EEscapeMenuStatsRow::AttackSpeed:
        return seconds(hero.GetAttackSpeedRageBonus() * hero.WeaponController()->GetFireRate());
    case EEscapeMenuStatsRow::CriticalStrike:
        return percentage(run.CriticalChance);
    case EEscapeMenuStatsRow::Dodge:
        return percentage(hero.GetDodgeRageBonus() + run.DodgeChance);
    case EEscapeMenuStatsRow::Dps: {
        // Extra bullets reduce the damage of each one, so the damage of a single bullet would suggest a loss.
        const int bullets = (1 + run.GetActiveAbilitiesCount(EAbilityId::Multishot)) *
                            (1 + run.GetActiveAbilitiesCount(EAbilityId::FrontBulletPlusOne));
        // FireRate divides because it is the time between shots. Two Multishot and one
        // FrontBulletPlusOne give 3 * 2 = 6 bullets, so 50 damage every 0.5 seconds reads 600.
        return ToText(Floor(static_cast<float>(bullets) * run.Damage / run.FireRate));
    }
    case EEscapeMenuStatsRow::ReloadTime: {
        const CConfigItemWeapon* weapon = CResources::GetWeaponConfig(run.CurrentWeapon());
        if (Charges(weapon)) // its charge time depends on abilities, not on equipment
            return seconds(weapon->GetChargeDuration(run.ReloadSpeedModificator));
        return seconds(weapon ? weapon->reloadDuration * run.ReloadSpeedModificator * run.ReloadShare() : 0);
    }
    case EEscapeMenuStatsRow::None:
        break;
    }
    // None, and any value outside the cases, ends here, so a row authored with it fails when the
    // menu opens.
    throw OutOfRange("row", "The pause menu has no such stat");
}

// Only adds new ones: a run never loses an ability.
void CUiMenuEscape::AddAbilities() {
    std::vector<CActiveAbilityInfo> abilities;
    for (auto& [id, info] : Run().ActiveAbilities)
        abilities.push_back(info);
    // Stable, so abilities with equal sortOrder keep the order in which the run lists them.
    std::ranges::stable_sort(
        abilities, [](const CActiveAbilityInfo& x, const CActiveAbilityInfo& y) { return x.sortOrder < y.sortOrder; });
    for (const CActiveAbilityInfo& info : abilities) {
        const CConfigAbility* config = CResources::GetAbilityConfig(info.id);
        int* known = currentInstancedAbilities.Find(info.id);
        // This refers to the count stored in the map, so the loop's increments are remembered
        // until the next opening. With 1 card made and a count of 3, the loop adds the cards with
        // indexes 1 and 2.
        int& made = known ? *known : currentInstancedAbilities.Add(info.id, 0);
        // Without a config nothing is made and the stored count stays as it is, so a later opening
        // tries again.
        for (int count = Run().GetActiveAbilitiesCount(info.id); config && made < count; made++)
            Instantiate(abilityTemplate.Get(), abilityTemplate->GetTransform().Parent())
                ->Init(config->GetSprite(made), info.id, this, made);
    }
    abilitiesWrapper->SetActive(!abilities.empty());
    // New cards change the content height, which FitPanel reads, so the layouts are rebuilt first.
    // Recalculate follows once the panel has its final size.
    for (const Ref<FitContent>& layout : majorContentSizeFitter)
        if (RectTransform* rect = layout ? RectTransform::Of(&layout->GetTransform()) : nullptr)
            Layout::RebuildNow(*rect);
    FitPanel();
    abilitiesList->Recalculate();
}

// Shrinks the panel to the height of its list.
void CUiMenuEscape::FitPanel() {
    if (majorContentSizeFitter.empty())
        return;
    RectTransform& panel = *RectTransform::Of(sheet.Get());
    // Back to full size first; otherwise a panel shrunk on an earlier opening would hide the room
    // that new abilities need.
    panel.SetSize(panelSize);
    auto height = [](Component& part) { return RectTransform::Of(&part.GetTransform())->GetRect().height; };
    // A list 900 high with content of 600 takes 300 off the panel. Longer content gives a negative
    // spare, which is held at 0 and leaves the panel at full size.
    float spare = height(*abilitiesList) - height(*majorContentSizeFitter.back());
    panel.SetSize(panelSize - Vec2{0, std::max(spare, 0.0f)});
}

// --- Resuming and leaving --------------------------------------------------------------------------------------------

void CUiMenuEscape::button_Settings() { BattleHost().PersistentMenus().OpenMenu(EMenuPersistent::Settings); }

// The callback runs once, and only while the menu is open.
void CUiMenuEscape::AskForAd(EAdSources source, void (CUiMenuEscape::*then)()) {
    if (isAskingForAd || goToMenuPressed || !IsActive())
        return;
    isAskingForAd = true;
    const auto answered = Bind(this, [this, then] {
        // The exchange lets one answer through and frees the flag even if the menu has closed
        // meanwhile, so the next request is not blocked.
        if (std::exchange(isAskingForAd, false) && IsActive())
            (this->*then)();
    });
    BattleHost().TryPlayInterstitial(source, answered);
}

void CUiMenuEscape::button_BackToGame() {
    AskForAd(EAdSources::GoGameFromEscapeMenu, &CUiMenuEscape::QueuCloseThisMenu);
}
void CUiMenuEscape::button_GoMainMenu() { AskForAd(EAdSources::GoMainMenuFromEscapeMenu, &CUiMenuEscape::Leave); }

void CUiMenuEscape::Leave() {
    goToMenuPressed = true;
    // In the first two rounds the run ends without a confirmation.
    if (Run().CurrentRound() <= 2)
        return EndBattle();
    const auto leave = Bind<&CUiMenuEscape::EndBattle>(this);
    // Serves both the dialog's negative button and the callback that receives an EMenuResult, so
    // that either one unlocks this menu again.
    const auto stay = Bind(this, [this] { goToMenuPressed = false; });
    BattleHost().PersistentMenus().OpenMenu(
        EMenuPersistent::Dialog,
        [leave, stay](CMenuBase& menu) {
            static_cast<CMenuConfirmDialog&>(menu)
                .InitAsTwoButtons(leave, "Dialog.Error.ReturnToMenuContant")
                .SetHeaderText("Dialog.Error.ReturnToMenuTitle")
                .SetNegativeAction(stay)
                .SetPositiveDangerous();
        },
        [stay](EMenuResult) { stay(); });
}

void CUiMenuEscape::EndBattle() {
    // No ad has multiplied anything here, so all three reward flags are false.
    Game().DoEndBattle("escape menu", false, false, false, Bind<&CUiMenuEscape::OnBattleEnded>(this));
}

void CUiMenuEscape::OnBattleEnded() {
    CLevelController& level = Level();
    // Hero mode runs send no quit event, but they still send the game-end analytics below.
    if (Run().HeroModeLevel() == 0)
        CAnalytics::MissionQuit(level.ChapterId(), level.CurrentRoom ? level.CurrentRoom->RoomId() : "",
                                level.ActiveSpawnId(0));
    Unpause();
    level.SendGameEndAnalytics();
    CMenuManagerIngame* menus = Game().MenuManager();
    if (!menus)
        return;
    // The main menu is loaded only when the transition calls back, and this callback is handed to
    // the loading so that the transition can be reset afterwards.
    const auto covered = Bind<&CMenuManagerIngame::ResetMenuEndTransition>(menus);
    menus->PlayMenuEndTransition([covered] { BattleHost().LoadMainMenu(covered); }, Run().IsHeroMode());
}
