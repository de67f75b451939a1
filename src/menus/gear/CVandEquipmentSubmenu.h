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

// The hunter, and around him what he wears.
class CVandEquipmentSubmenu final : public CExtendedBehaviour {
    DESCRIBED(CVandEquipmentSubmenu)

public:
    using OnSlot = std::function<void(EEquipmentSlotId)>;

    void Init();
    void Refresh();
    void SetActive(bool state);
    void OnLanguageChanged();
    void ResolveAnimations(); // what has opened since he was last here

    // Lets the player choose one of these places. An empty one is taken at once, and so is the only open one.
    void SelectionMode(OnSlot newOnSelect, std::span<const EEquipmentSlotId> options);
    void Select(EEquipmentSlotId selected);
    void CancelSelection();
    bool IsSelecting() const { return onSelect != nullptr; }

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
    Ref<Toggle> onlyGunToggle; // on: he wears his armour, also in battle
    Ref<Button> skillsPerksButton;
    Ref<CanvasGroup> skillsPerksButtonLocked;
    Ref<Text> skillsPerksButtonLockedText;
    Ref<SceneObject> choosing; // darkens the hunter meanwhile

    OnSlot onSelect;
    bool areSkillsOpen = false;
    Tween unlocking;
};
