#pragma once
#include "data/ids/EEquipmentSlotId.h"
#include "engine/CExtendedBehaviour.h"
#include "platform/animation/Tween.h"
#include <functional>
#include <span>

class CEquipmentSlot;
class CHeroRender;
class Text;
class Toggle;

// The champion and his equipment slots.
class CVandEquipmentSubmenu final : public CExtendedBehaviour {
    DESCRIBED(CVandEquipmentSubmenu)

public:
    using OnSlot = std::function<void(EEquipmentSlotId)>;

    void Init();
    void Refresh();
    void SetActive(bool state);
    void OnLanguageChanged();
    void ResolveAnimations(); // plays the unlock animations that are due

    // Lets the player choose one of these slots. An empty slot, or the only unlocked one, is taken immediately.
    void SelectionMode(OnSlot newOnSelect, std::span<const EEquipmentSlotId> options);
    void Select(EEquipmentSlotId selected);
    void CancelSelection();
    bool IsSelecting() const { return onSelect != nullptr; }
    static void FadeShade(CanvasGroup& shade, bool isShown); // darkens what can't be chosen, or lights it again

    CEquipmentSlot& GetSlot(EEquipmentSlotId id) const;
    CHeroRender& HeroRender() const { return *heroRender; }

private:
    void toggle_JustGun(bool state);
    void ShowOnlyGunToggle();
    void SetSkillsPerksButtonActive(bool refresh);
    void PressSkills();

    // authored
    std::vector<Ref<CEquipmentSlot>> slots;
    Ref<CHeroRender> heroRender;
    Ref<Toggle> onlyGunToggle; // on: the champion wears his armour, also in battle
    Ref<Button> skillsPerksButton;
    Ref<CanvasGroup> skillsPerksButtonLocked;
    Ref<Text> skillsPerksButtonLockedText;
    Ref<CanvasGroup> choosing; // darkens the champion during the choice

    OnSlot onSelect;
    bool areSkillsOpen = false;
    Tween unlocking;
};
