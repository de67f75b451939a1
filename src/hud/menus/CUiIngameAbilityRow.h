#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include <functional>
#include <vector>

class CMenuBase;
class CUiIngameAbilityIcon;
class Image;
class LayoutGroup;
class Mask;
class Text;
enum class EAbilityId : int32_t;

// An offered ability: its reel spins like a slot machine and stops, then a tap selects it.
class CUiIngameAbilityRow final : public CExtendedBehaviourBase {
    DESCRIBED(CUiIngameAbilityRow)

public:
    void InitRow(CMenuBase& parentMenu, std::function<void()> whenAbilitySelected); // call once
    void Init(EAbilityId ability, std::vector<EAbilityId> otherPossibleAbilities,
              std::function<void(EAbilityId)> whenSelected);
    void SetAbilityInstant(EAbilityId ability, std::function<void(EAbilityId)> whenSelected);
    void SetAbilityText(EAbilityId ability);
    void SetSelected(bool pressed);
    void SetActive(bool state);
    void SetClickLocked(bool state) { clickLocked = state; }
    void IgnoreTapsWhile(std::function<bool()> state) { ignoresTaps = std::move(state); }
    EAbilityId CurrentAbilityId() const { return currentAbilityId; }
    bool IsClickLocked() const { return clickLocked || isSpinning; }

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnClick(PointerEvent& event) override;

private:
    Routine DoAnimateIn(EAbilityId final, std::vector<EAbilityId> others);
    void MoveLastToFront();
    void SetScroll(int padding);
    void OnMenuOpen(CMenuBase& menu);
    void OnMenuClosed(CMenuBase& menu);

    // authored
    Ref<CUiIngameAbilityIcon> iconTemplate;
    Ref<LayoutGroup> layout;
    Ref<Text> title;
    Ref<Text> infoContent;
    Curve scrollAnimCurve; // speed over the distance; must never reach 0, or the reel never stops
    Ref<Mask> mask;
    Ref<Image> bgImage;

    EAbilityId currentAbilityId = {};
    bool clickLocked = true; // set by the menu after a selection
    bool isSpinning = false;
    std::function<void(EAbilityId)> onSelected;
    std::function<void()> onAbilitySelected;
    std::function<bool()> ignoresTaps;
    float cellIconHeight = 0;
    std::vector<Ref<CUiIngameAbilityIcon>> icons; // from top to bottom
    RoutineHandle spinning;
};
