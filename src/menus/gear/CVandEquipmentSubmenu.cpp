/*
 * Runs the page with the champion, his equipment slots, the armour toggle and the skills button
 * with its padlock. Init connects the listeners, and Refresh brings slots, model and button up to
 * date with the account. ResolveAnimations then plays the unlocks that are still due. A slot
 * choice starts in SelectionMode, which keeps the callback in onSelect, and ends in Select or
 * CancelSelection, which both clear it. areSkillsOpen decides what a press on the skills button
 * does.
 */
#include "menus/gear/CVandEquipmentSubmenu.h"
#include "account/CLocalUserInfo.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/ids/EItemId.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/gear/CEquipmentSlot.h"
#include "menus/guidance/CTutorialMenuStep.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/CMainTabs.h"
#include "menus/models/CCustomizedCharacterBuilder.h"
#include "menus/models/CHeroRender.h"
#include "menus/skills/SkillRules.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Text.h"
#include "platform/ui/Toggle.h"
#include "platform/ui/Tweens.h"

DESCRIBE(CVandEquipmentSubmenu, CExtendedBehaviour)
    FIELDS(slots, heroRender, onlyGunToggle, skillsPerksButton, skillsPerksButtonLocked, skillsPerksButtonLockedText,
           choosing)
    ATTRIBUTES(NEEDED(heroRender, onlyGunToggle, skillsPerksButton, skillsPerksButtonLocked,
                      skillsPerksButtonLockedText, choosing))
END

using ESelection = CEquipmentSlot::ESelectionMode;
// Account flag that limits the padlock animation to one showing.
static constexpr ECustomPlayerData skillsSeen = ECustomPlayerData::SkillsPerksButtonAnimateSeen;

void CVandEquipmentSubmenu::Init() {
    for (const auto& slot : slots)
        slot->Init(*this);
    heroRender->Init();
    CButtonDebugger::OnClickAddListener(skillsPerksButton.Get(), Bind<&CVandEquipmentSubmenu::PressSkills>(this));
    onlyGunToggle->SetOn(!Account().EquipJustGun);
    onlyGunToggle->changed.Add(Bind<&CVandEquipmentSubmenu::toggle_JustGun>(this));
    // Called by hand because the toggle was set before the listener was added. This carries the
    // stored choice to the loadout and the model.
    toggle_JustGun(onlyGunToggle->IsOn());
    OnLanguageChanged();
}

void CVandEquipmentSubmenu::OnLanguageChanged() {
    for (const auto& slot : slots)
        slot->OnLanguageChanged();
    SetSkillsPerksButtonActive(true);
}

void CVandEquipmentSubmenu::Refresh() {
    for (const auto& slot : slots)
        slot->Refresh();
    heroRender->SetChamp();
    SetSkillsPerksButtonActive(true);
    ShowOnlyGunToggle();
}

// Leaving the page drops a pending choice, so that its callback can't be called by a later Select.
void CVandEquipmentSubmenu::SetActive(bool state) {
    heroRender->SetActive(state);
    if (state)
        CMainMenu::Instance()->FadeFog(6, 19);
    else
        CancelSelection();
}

void CVandEquipmentSubmenu::ResolveAnimations() {
    for (const auto& slot : slots)
        slot->ResolveUnlock();
    CLocalUserInfo& account = Account();
    // Nothing to play while the skills are locked, or once the flag says that the animation was
    // shown.
    if (!SkillRules::AreUnlocked() || account.customFlags[skillsSeen])
        return;
    areSkillsOpen = true; // already while the padlock fades
    // Remembered before the fade starts, so a refresh during the fade already counts the skills as
    // open.
    account.customFlags.Remember(skillsSeen);
    // The final call passes false, which skips the test of the running tween and switches off the
    // padlock's canvas in any case.
    unlocking = Tweens::Fade(skillsPerksButtonLocked.Get(), 0, 0.45f) // ends when the tutorial highlights the button
                    .Delay(0.1f)
                    .Ease(EaseKind::InQuint) // late and fast, because its text covers others
                    .OnDone(Bind(this, [this] { SetSkillsPerksButtonActive(false); }));
}

// --- The champion's clothes and the skills button --------------------------------------------------------------------

void CVandEquipmentSubmenu::toggle_JustGun(bool state) {
    // The toggle means the opposite of EquipJustGun: switched on, it stores false there, true in
    // wearArmorToGame, and shows the armour on the model.
    Account().EquipJustGun = !state;
    Account().loadout.wearArmorToGame = state;
    heroRender->CharacterBuilder().JustGun(!state);
}

void CVandEquipmentSubmenu::ShowOnlyGunToggle() {
    CExtension::SetEnableCanvas(*onlyGunToggle->Get<CanvasGroup>(), !Account().loadout.WeaponOnly());
}

// refresh: the padlock stays until its unlock animation was shown.
void CVandEquipmentSubmenu::SetSkillsPerksButtonActive(bool refresh) {
    // Example: the level is reached but the flag isn't set. A refresh gives false and the padlock
    // stays; the call after the animation gives true.
    areSkillsOpen = SkillRules::AreUnlocked() && (!refresh || Account().customFlags[skillsSeen]);
    // A refresh must not touch the canvas during the fade, or the padlock would vanish at once.
    if (!refresh || !unlocking.IsRunning())
        CExtension::SetEnableCanvas(*skillsPerksButtonLocked, !areSkillsOpen);
    skillsPerksButtonLockedText->SetText(Format(
        "{0} {1}", CTranslation::Instance()->GetText("Menu.Skills.Locked.PlayerLevel"), SkillRules::unlockLevel));
}

void CVandEquipmentSubmenu::PressSkills() {
    // The locked button still takes presses, to tell the player which level he needs.
    if (!areSkillsOpen)
        return Explain("Menu.Tabs.PlayerLevelLocked", {SkillRules::unlockLevel});
    CMainMenu::Instance()->MainTabs()->Open(CMainTabs::EPage::Skills);
    if (auto* step = skillsPerksButton->Get<CTutorialMenuStep>(); step && step->IsActive())
        step->Complete(false); // the page continues the tutorial when it is open
}

// --- Choosing a slot -------------------------------------------------------------------------------------------------

void CVandEquipmentSubmenu::SelectionMode(OnSlot newOnSelect, std::span<const EEquipmentSlotId> options) {
    // Stored before the checks, because the immediate choice below also goes through Select, which
    // reads it. A callback that is still waiting is replaced without being called.
    onSelect = std::move(newOnSelect);
    std::vector<EEquipmentSlotId> open;
    for (EEquipmentSlotId option : options)
        if (Account().loadout.IsSlotOpen(option))
            open.push_back(option);
    if (open.empty()) {
        CancelSelection();
        return Explain("Menu.Equipment.NoAvailableSlot");
    }
    // Points to the first open slot without an item, or is null if all are filled. Example: with
    // Belt1 filled and Belt2 empty, Belt2 is taken at once; with both filled, the player must
    // choose.
    const auto* empty = FindIn(open, EItemId::None, [](EEquipmentSlotId slot) { return Account().loadout[slot]; });
    if (open.size() == 1 || empty)
        return Select(empty ? *empty : open.front());
    for (const auto& slot : slots)
        slot->SetSelectionMode(Contains(open, slot->SlotId()) ? ESelection::Selectable : ESelection::NonSelectable);
    FadeShade(*choosing, true);
}

void CVandEquipmentSubmenu::Select(EEquipmentSlotId selected) {
    // Taken out first, because CancelSelection clears onSelect. The callback runs last, so it can
    // start another selection that isn't cancelled straight away.
    const OnSlot chosen = std::exchange(onSelect, nullptr);
    CancelSelection();
    if (chosen)
        chosen(selected);
}

void CVandEquipmentSubmenu::CancelSelection() {
    onSelect = nullptr;
    FadeShade(*choosing, false);
    for (const auto& slot : slots)
        slot->SetSelectionMode(ESelection::None);
}

void CVandEquipmentSubmenu::FadeShade(CanvasGroup& shade, bool isShown) {
    // Ends an earlier fade of this shade, so that two tweens don't pull its opacity in different
    // directions.
    Tweens::Kill(&shade);
    Tweens::Fade(&shade, isShown ? 1 : 0, 0.2f);
}

CEquipmentSlot& CVandEquipmentSubmenu::GetSlot(EEquipmentSlotId id) const {
    const auto* slot = FindIn(slots, id, [](const auto& one) { return one->SlotId(); });
    // Each id that is asked for needs an authored slot. FindIn gives a pointer to the Ref, hence
    // the double dereference below.
    Require(slot, "Equipment slot not found");
    return **slot;
}
