/*
 * Defines the battle interface's widgets and menus as methods that can be called but change
 * nothing: the bodies are empty, and those with a result return a value-initialised one. The
 * exceptions are two menu Init overrides, which hand their arguments to CMenuIngameBase::Init. As
 * these bodies keep no state, their calls can come in any order, and a callback passed in is
 * destroyed without being run.
 */
#include "app/widgets/CUiSwitchableButton.h"
#include "hud/CPostProcessController.h"
#include "hud/CUiHealthBar.h"
#include "hud/CUiHealthBarController.h"
#include "hud/CUiHealthBarPlayer.h"
#include "hud/CUiHeroModeGraphics.h"
#include "hud/CUiHighlightEffectBase.h"
#include "hud/CUiHighlightEffectController.h"
#include "hud/CUiHud.h"
#include "hud/CUiIngameTutorialTooltip.h"
#include "hud/CUiPlayedBeforeGraphics.h"
#include "hud/CUiRoomCompletedGraphics.h"
#include "hud/CUiRoomCompletedGraphicsExtra.h"
#include "hud/CUiSuperItem.h"
#include "hud/CUiTimeLimitedGraphics.h"
#include "hud/CUiTrainingGraphics.h"
#include "hud/CUiTrophiesGraphics.h"
#include "hud/CUiWeapons.h"
#include "hud/CUiWeaponsFillBar.h"
#include "hud/CUiWeaponsReload.h"
#include "hud/CUiWeaponsShell.h"
#include "hud/CUiWeaponsShells.h"
#include "hud/CUiXpGainGraphics.h"
#include "hud/effects/CUiBloodFx.h"
#include "hud/effects/CUiNavigationDot.h"
#include "hud/effects/UiRoomChangeBlend.h"
#include "hud/menus/CMenuIngameBase.h"
#include "hud/menus/CMenuManagerIngame.h"
#include "hud/menus/CUiIngameAbilityIcon.h"
#include "hud/menus/CUiIngameAbilityRow.h"
#include "hud/menus/CUiMenuAirDrop.h"
#include "hud/menus/CUiMenuDeadPrepper.h"
#include "hud/menus/CUiMenuIngameCoach.h"
#include "hud/menus/CUiMenuIngameGift.h"
#include "hud/menus/CUiMenuLevelUp.h"
#include "hud/menus/CUiMenuLuckyWheel.h"
#pragma GCC diagnostic ignored "-Wunused-parameter"

// Init takes its three callbacks by value and keeps none, so Refresh never asks whenActive, and a
// click runs neither onSuccess nor onFail.
DESCRIBE(CUiSwitchableButton, CExtendedBehaviour)
END
void CUiSwitchableButton::Init(std::function<bool()> whenActive, std::string_view tooltipLangKey,
                               std::function<void()> onSuccess, std::function<void()> onFail) {}
void CUiSwitchableButton::Refresh() {}
// The event is passed by reference and not written to, so the caller finds it unchanged
// afterwards.
void CUiSwitchableButton::OnClick(PointerEvent& event) {}
void CUiSwitchableButton::OnEnable() {}

// Neither method touches the object, so SetActive may also come before Init.
DESCRIBE(CPostProcessController, CExtendedBehaviourBase)
END
void CPostProcessController::Init() {}
void CPostProcessController::SetActive(bool pState) {}

DESCRIBE(CUiHealthBar, CExtendedBehaviour)
END
void CUiHealthBar::Init() {}
// The target is not stored, so the bar makes no demand on how long it lives, and Disable needs no
// Enable before it.
void CUiHealthBar::Enable(IHealthBarTarget& target) {}
void CUiHealthBar::Disable() {}
// SetValue and SetValueRaw both ignore the fraction: 0, 1 and values outside that range have the
// same result.
void CUiHealthBar::SetValue(float fraction) {}
void CUiHealthBar::SetValueRaw(float fraction) {}
void CUiHealthBar::SetActive(bool state) {}
// The empty braces value-initialise a bool, so this version returns false for any dt, and a caller
// that branches on it takes its false path.
bool CUiHealthBar::CustomUpdate(float dt) { return {}; }
void CUiHealthBar::OnDestroy() {}

DESCRIBE(CUiHealthBarController, CExtendedBehaviour)
END
void CUiHealthBarController::Init(CPlayerInfo& playerInfo) {}
// SetActive and SetInactive keep no list of targets: the same one may be passed twice, or taken
// out without having been put in.
void CUiHealthBarController::SetActive(IHealthBarTarget& target) {}
void CUiHealthBarController::SetInactive(IHealthBarTarget& target) {}
void CUiHealthBarController::SetVisibleAll(bool state) {}
void CUiHealthBarController::OnLateUpdate() {}

// Both value setters replace those of CUiHealthBar without calling them, so a change to the base
// setters does not reach this class.
DESCRIBE(CUiHealthBarPlayer, CUiHealthBar)
END
void CUiHealthBarPlayer::SetValue(float fraction) {}
void CUiHealthBarPlayer::SetValueRaw(float fraction) {}

DESCRIBE(CUiHeroModeGraphics, CExtendedBehaviour)
END
void CUiHeroModeGraphics::OnStart() {}

DESCRIBE(CUiHighlightEffectBase, CExtendedBehaviourBase)
END
void CUiHighlightEffectBase::Init(Delegate<CUiHighlightEffectBase&> whenComplete) {}
// No argument is read, so a null target and an empty newText are accepted. Play has no end to
// report either, as the delegate given to Init is not kept.
void CUiHighlightEffectBase::Play(CAgent* target, std::string_view newText, EHighlightPosition newPosition,
                                  uint32_t soundId) {}
void CUiHighlightEffectBase::OnLateUpdate() {}

DESCRIBE(CUiHighlightEffectController, CExtendedBehaviourBase)
END
void CUiHighlightEffectController::Init() {}
// Neither this method nor AddToQueue stores an entry, so their relative order has no effect and
// OnDestroy has nothing to give back.
void CUiHighlightEffectController::AddImmediately(EHighlightEffectId id, CAgent* target, std::string_view text,
                                                  EHighlightPosition position, uint32_t soundId) {}
void CUiHighlightEffectController::AddToQueue(EHighlightEffectId id, CAgent* target, std::string_view text,
                                              EHighlightPosition position, uint32_t soundId) {}
void CUiHighlightEffectController::OnDestroy() {}

DESCRIBE(CUiHud, CExtendedBehaviour)
END
void CUiHud::Init(CPlayerInfo& playerInfo) {}
// SetCoinsText and SetCoinsValue hold no amount, so the second has no earlier value to count from.
void CUiHud::SetCoinsText(int value) {}
void CUiHud::SetCoinsValue(int target) {}
void CUiHud::HideCoinsHUD(EArenaEvent event) {}
void CUiHud::RefreshRoomData() {}
// The seconds are not remembered, so OnTimeLimitedEnd may come without a refresh before it, and
// may come twice.
void CUiHud::OnTimeLimitedRefresh(float seconds) {}
void CUiHud::OnTimeLimitedEnd() {}
void CUiHud::OnDamageChanged(int damage) {}
void CUiHud::button_OpenEscapeMenu() {}

DESCRIBE(CUiIngameTutorialTooltip, CExtendedBehaviour)
END
void CUiIngameTutorialTooltip::Init() {}
// langKey and clip are views and are not copied, so the strings behind them need to live only for
// this call.
void CUiIngameTutorialTooltip::SetActive(bool state, std::string_view langKey, std::string_view clip) {}
void CUiIngameTutorialTooltip::OnEnable() {}
void CUiIngameTutorialTooltip::OnDisable() {}

DESCRIBE(CUiPlayedBeforeGraphics, Component)
END
void CUiPlayedBeforeGraphics::button_Click() {}
void CUiPlayedBeforeGraphics::OnStart() {}

DESCRIBE(CUiRoomCompletedGraphics, CExtendedBehaviourBase)
END
void CUiRoomCompletedGraphics::Init() {}
// Amounts are neither added up nor kept: Set(5, 10) followed by Set(0, 0) leaves the same state as
// no call at all.
void CUiRoomCompletedGraphics::Set(int coins, int xp) {}
void CUiRoomCompletedGraphics::anim_PlayFinishSound() {}
void CUiRoomCompletedGraphics::OnStart() {}
void CUiRoomCompletedGraphics::OnUpdate() {}
void CUiRoomCompletedGraphics::OnPause(bool paused) {}
void CUiRoomCompletedGraphics::OnDestroy() {}

DESCRIBE(CUiRoomCompletedGraphicsExtra, CExtendedBehaviourBase)
END
void CUiRoomCompletedGraphicsExtra::Init() {}
void CUiRoomCompletedGraphicsExtra::Set(EAbilityId ability) {}
void CUiRoomCompletedGraphicsExtra::OnUpdate() {}

DESCRIBE(CUiSuperItem, CExtendedBehaviour)
END
void CUiSuperItem::Init(EItemId superItemId) {}
// SetCooldown and PlayDuration do not influence each other. Neither starts a timer, so a duration
// of zero or less is no special case.
void CUiSuperItem::SetCooldown(float charge) {}
void CUiSuperItem::PlayDuration(float seconds) {}
void CUiSuperItem::button_UseSuperItem() {}

DESCRIBE(CUiTimeLimitedGraphics, CExtendedBehaviour)
END
void CUiTimeLimitedGraphics::Init(EArenaEvent event) {}
// The time is not compared with zero here, so reaching the end does not lead to ShowEndGraphics;
// that takes a call of its own.
void CUiTimeLimitedGraphics::RefreshTime(float seconds) {}
void CUiTimeLimitedGraphics::ShowEndGraphics() {}

DESCRIBE(CUiTrainingGraphics, CExtendedBehaviour)
END
void CUiTrainingGraphics::Init(EArenaEvent event) {}
void CUiTrainingGraphics::UpdateAverageDamage(int damage) {}
void CUiTrainingGraphics::OnUpdate() {}

DESCRIBE(CUiTrophiesGraphics, CExtendedBehaviour)
END
void CUiTrophiesGraphics::Init(EArenaEvent event) {}

DESCRIBE(CUiWeapons, CExtendedBehaviour)
END
void CUiWeapons::Init() {}
void CUiWeapons::RefreshAmmo() {}
void CUiWeapons::OnLateUpdate() {}
void CUiWeapons::OnDestroy() {}

DESCRIBE(CUiWeaponsFillBar, CExtendedBehaviour)
END
void CUiWeaponsFillBar::Init() {}
void CUiWeaponsFillBar::SetFill(float value) {}

DESCRIBE(CUiWeaponsReload, CExtendedBehaviour)
END
void CUiWeaponsReload::SetActive(bool state) {}
// finishTime comes before startTime. Both are floats, so the compiler accepts them swapped: check
// the order at each call.
void CUiWeaponsReload::SetProgress(float finishTime, float startTime) {}

DESCRIBE(CUiWeaponsShell, CExtendedBehaviour)
END
void CUiWeaponsShell::SetIsFull(bool full, EWeaponShellIcon icon) {}

// Init makes no shells, so a count of zero or less has no effect and Refresh can be called before
// it.
DESCRIBE(CUiWeaponsShells, CExtendedBehaviour)
END
void CUiWeaponsShells::Init(int count) {}
void CUiWeaponsShells::SetActive(bool state) {}
void CUiWeaponsShells::Refresh(const CPlayerInfo& info) {}

DESCRIBE(CUiXpGainGraphics, CExtendedBehaviourBase)
END
void CUiXpGainGraphics::Init(CPlayerInfo& playerInfo) {}
// Returns nothing, so a caller cannot learn from it whether there was a gain to process.
void CUiXpGainGraphics::TryProcessXpGain() {}
void CUiXpGainGraphics::OnDestroy() {}

DESCRIBE(CUiBloodFx, CExtendedBehaviour)
END
void CUiBloodFx::Init(CGameController& pGm) {}
void CUiBloodFx::AddAlphaImpulse(float pImpulse) {}
void CUiBloodFx::SetLowHp(bool pState) {}
void CUiBloodFx::SetActive(bool pState) {}
// Returns 0 whatever was set before: after AddAlphaImpulse(0.5) and SetLowHp(true) the total is
// still 0, as neither call stores anything.
float CUiBloodFx::TotalAlpha() const { return {}; }
void CUiBloodFx::OnCreate() {}
void CUiBloodFx::OnUpdate() {}

DESCRIBE(CUiNavigationDot, CExtendedBehaviour)
END
void CUiNavigationDot::OnLateUpdate() {}

DESCRIBE(UiRoomChangeBlend, CExtendedBehaviourBase)
END
void UiRoomChangeBlend::Init() {}
// pOnFullBlend is not run, nor is pOnComplete in DoBlendOut, so a step that must follow a blend is
// not started by these calls.
void UiRoomChangeBlend::DoBlendIn(float pBlendDuration, std::function<void()> pOnFullBlend) {}
void UiRoomChangeBlend::DoBlendOut(float pBlendDuration, std::function<void()> pOnComplete) {}
// Returns false even right after DoBlendIn, so a loop that waits while the blend is active ends at
// once.
bool UiRoomChangeBlend::IsActive() const { return {}; }
void UiRoomChangeBlend::SetActiveCanvas(bool pState) {}
void UiRoomChangeBlend::SetPos(float pPercentagePos) {}
// Returns 0, so code that divides by this height has to handle zero first.
float UiRoomChangeBlend::TotalHeight() const { return {}; }

DESCRIBE(CMenuIngameBase, CMenuBase)
END

DESCRIBE(CMenuManagerIngame, CMenuManagerBase)
END
void CMenuManagerIngame::Init(CPlayerInfo& playerInfo) {}
// The request is not stored, so several calls in a row do not queue one menu per level.
void CMenuManagerIngame::ShowLevelUpMenu(CUiMenuLevelUp::EAbilitySource source, int level,
                                         EAbilityDropSource dropSource, int rowsCount) {}
// onComplete is not run, whatever isHero says, and ResetMenuEndTransition has nothing to undo.
void CMenuManagerIngame::PlayMenuEndTransition(std::function<void()> onComplete, bool isHero) {}
void CMenuManagerIngame::ResetMenuEndTransition() {}
void CMenuManagerIngame::OpenEscapeMenu() {}
void CMenuManagerIngame::OnUpdate() {}
void CMenuManagerIngame::OnFocus(bool hasFocus) {}
void CMenuManagerIngame::OnDestroy() {}

DESCRIBE(CUiIngameAbilityIcon, CExtendedBehaviourBase)
END
void CUiIngameAbilityIcon::SetAbility(EAbilityId newAbility) {}

DESCRIBE(CUiIngameAbilityRow, CExtendedBehaviourBase)
END
void CUiIngameAbilityRow::InitRow(CMenuBase& parentMenu, std::function<void()> whenAbilitySelected) {}
// The abilities come in a vector by value: a caller that passes its own variable pays for a copy
// unless it moves it in. The list may be empty.
void CUiIngameAbilityRow::Init(EAbilityId ability, std::vector<EAbilityId> otherPossibleAbilities,
                               std::function<void(EAbilityId)> whenSelected) {}
// Takes no list of alternatives, unlike Init. whenSelected is not kept, so a later OnClick reports
// no ability.
void CUiIngameAbilityRow::SetAbilityInstant(EAbilityId ability, std::function<void(EAbilityId)> whenSelected) {}
void CUiIngameAbilityRow::SetAbilityText(EAbilityId ability) {}
void CUiIngameAbilityRow::SetSelected(bool pressed) {}
void CUiIngameAbilityRow::SetActive(bool state) {}
void CUiIngameAbilityRow::OnPointerDown(PointerEvent& event) {}
void CUiIngameAbilityRow::OnPointerUp(PointerEvent& event) {}
void CUiIngameAbilityRow::OnClick(PointerEvent& event) {}

// InitOpening gives no sign through dismiss that the menu is done. The same holds for the dead
// prepper and coach menus below.
DESCRIBE(CUiMenuAirDrop, CMenuIngameBase)
END
void CUiMenuAirDrop::InitOpening(EAbilityDropSource source, std::function<void()> dismiss) {}

DESCRIBE(CUiMenuDeadPrepper, CMenuIngameBase)
END
void CUiMenuDeadPrepper::InitOpening(std::function<void()> dismiss) {}

DESCRIBE(CUiMenuIngameCoach, CMenuIngameBase)
END
void CUiMenuIngameCoach::InitOpening(ECoachRewardType reward, std::function<void()> dismiss) {}

DESCRIBE(CUiMenuIngameGift, CMenuIngameBase)
END
void CUiMenuIngameGift::InitOpening(EAbilityId ability, std::vector<EAbilityId> otherPossibleAbilities,
                                    std::function<void(EAbilityId)> chosen) {}
CMenuBase& CUiMenuIngameGift::Init(CMenuManagerBase& pManager, bool pIsResourceMenu) {
    // The class name before Init picks the base version. A plain Init call with these arguments
    // would come back to this override and recurse without end.
    return CMenuIngameBase::Init(pManager, pIsResourceMenu);
}
// The callback given to InitOpening was not kept, so selecting an ability reports it to nobody.
void CUiMenuIngameGift::SelectAbility(EAbilityId ability) {}
void CUiMenuIngameGift::OnRowClicked() {}
void CUiMenuIngameGift::MenuOpenStart() {}
void CUiMenuIngameGift::MenuCloseStart() {}
void CUiMenuIngameGift::MenuCloseEnd() {}

DESCRIBE(CUiMenuLevelUp, CMenuIngameBase)
END
CMenuBase& CUiMenuLevelUp::Init(CMenuManagerBase& pManager, bool pIsResourceMenu) {
    // The base version is named here for the same reason as in CUiMenuIngameGift::Init. The caller
    // gets whatever reference the base returns.
    return CMenuIngameBase::Init(pManager, pIsResourceMenu);
}
void CUiMenuLevelUp::SelectAbility(EAbilityId ability) {}
void CUiMenuLevelUp::OnRowClicked() {}
// Returns false for every combination, as no argument is read. isHero and isReshuffle are
// neighbours, and an int converts to bool silently, so arguments in the wrong order still compile.
bool CUiMenuLevelUp::CanUseTopAbility(EChapterId chapter, bool isHero, bool isReshuffle, int gamesPlayedInChapter,
                                      bool isChurnGame) {
    return {};
}
void CUiMenuLevelUp::button_Reshuffle() {}
void CUiMenuLevelUp::MenuOpenStart() {}
void CUiMenuLevelUp::MenuOpenEnd() {}
void CUiMenuLevelUp::MenuCloseStart() {}
void CUiMenuLevelUp::MenuCloseEnd() {}

// InitWheel picks and indexes no reward, so pRewards may be empty. pTurnWheel and isReroll are
// neighbouring bools that are easily swapped at a call.
DESCRIBE(CUiMenuLuckyWheel, CMenuIngameBase)
END
void CUiMenuLuckyWheel::InitWheel(std::vector<SLuckyWheelReward> pRewards, std::function<void()> pOnCoplete,
                                  bool pTurnWheel, bool isReroll) {}
