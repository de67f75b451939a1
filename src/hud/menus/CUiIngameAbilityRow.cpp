/*
 * Runs one slot-machine reel of ability icons and reports the ability that is tapped. InitRow
 * builds the icons once; after that Init spins to an ability, while SetAbilityInstant shows one
 * without a spin. The spin reuses the same few icons by moving the bottom one to the top, and the
 * texts follow the icon that the reel names. Taps count only when neither the spin nor clickLocked
 * blocks them.
 */
#include "hud/menus/CUiIngameAbilityRow.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/records/CConfigAbility.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "hud/menus/AbilityReel.h"
#include "hud/menus/CUiIngameAbilityIcon.h"
#include "platform/maths/Random.h"
#include "platform/scene/Time.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/LayoutGroup.h"
#include "platform/ui/Mask.h"
#include "platform/ui/Text.h"
#include "services/CSoundEngine.h"
#include "services/UiSounds.h"
#include "ui/menus/CMenuBase.h"

DESCRIBE(CUiIngameAbilityRow, CExtendedBehaviourBase)
    FIELDS(iconTemplate, layout, title, infoContent, scrollAnimCurve, mask, bgImage)
    ATTRIBUTES(NEEDED(iconTemplate, layout, title, infoContent, mask, bgImage))
END

constexpr uint32_t rowSound = 1671708128, stopSound = 419204876;
constexpr float pressedGrey = 217 / 255.0f, pressedScale = 0.95f;

void CUiIngameAbilityRow::InitRow(CMenuBase& parentMenu, std::function<void()> whenAbilitySelected) {
    // The template is cloned and measured before it is destroyed below, so a second call would
    // have nothing to clone.
    for (int i = 0; i < AbilityReel::SCROLLING_CELLS_COUNT; i++)
        icons.push_back(Instantiate(iconTemplate.Get(), iconTemplate->GetTransform().Parent()));
    onAbilitySelected = std::move(whenAbilitySelected);
    cellIconHeight = RectTransform::Of(&iconTemplate->GetTransform())->GetRect().height;
    Destroy(&iconTemplate->GetObject());
    parentMenu.AddOnMenuCloseEnd(Bind<&CUiIngameAbilityRow::OnMenuClosed>(this));
    parentMenu.AddOnMenuOpenStart(Bind<&CUiIngameAbilityRow::OnMenuOpen>(this));
}

void CUiIngameAbilityRow::OnMenuOpen(CMenuBase&) { mask->SetEnabled(true); }
void CUiIngameAbilityRow::OnMenuClosed(CMenuBase&) { mask->SetEnabled(false); }

void CUiIngameAbilityRow::Init(EAbilityId ability, std::vector<EAbilityId> otherPossibleAbilities,
                               std::function<void(EAbilityId)> whenSelected) {
    // An earlier spin must end first, or two routines would rotate the same icons.
    StopRoutine(spinning);
    onSelected = std::move(whenSelected);
    SetSelected(false);
    SetActive(true);
    spinning = StartRoutine(DoAnimateIn(ability, std::move(otherPossibleAbilities)));
}

void CUiIngameAbilityRow::SetAbilityInstant(EAbilityId ability, std::function<void(EAbilityId)> whenSelected) {
    StopRoutine(spinning);
    onSelected = std::move(whenSelected);
    SetAbilityText(ability);
    for (auto& icon : icons)
        icon->SetAbility(ability);
    SetScroll(0);
    // A routine stopped halfway never reaches the line that clears isSpinning, so it is cleared
    // here, or the row would refuse taps.
    clickLocked = isSpinning = false;
}

void CUiIngameAbilityRow::SetAbilityText(EAbilityId ability) {
    // Set even without a config, because OnClick passes on this id; only the texts then stay as
    // they were.
    currentAbilityId = ability;
    auto* config = CResources::GetAbilityConfig(ability);
    if (!config)
        return;
    title->SetText(CTranslation::Instance()->GetText(config->titleLangKey()));
    infoContent->SetText(config->Info());
}

Routine CUiIngameAbilityRow::DoAnimateIn(EAbilityId final, std::vector<EAbilityId> others) {
    clickLocked = false;
    isSpinning = true;
    CSoundEngine::PlaySound(rowSound, &GetObject());
    int steps = Random::Range(6, 8);
    AbilityReel::Cells order = AbilityReel::Order(steps, final, others);
    for (size_t i = 0; i < icons.size(); i++)
        icons[i]->SetAbility(order[i]);

    AbilityReel reel(steps, cellIconHeight);
    for (int read = -1; !reel.HasStopped();) {
        // A long frame can pass several cells, and each needs its own move. The moves come before
        // the label is read, since LabelCell is an index into the new order of icons.
        for (int turns = reel.Turn(Time::RealDelta(), scrollAnimCurve); turns > 0; turns--)
            MoveLastToFront();
        // The texts change only when the reel reaches another step, not in each frame.
        if (reel.LabelStep() != read)
            SetAbilityText(icons[static_cast<size_t>(reel.LabelCell())]->AbilityId());
        read = reel.LabelStep();
        SetScroll(reel.Padding());
        co_await NextFrame();
    }
    CSoundEngine::PlaySound(stopSound, &GetObject());
    isSpinning = false;
}

void CUiIngameAbilityRow::MoveLastToFront() {
    // [A, B, C] becomes [C, A, B]. The scene order must change with it, because the layout places
    // the icons by that order and the vector has to match it from top to bottom.
    std::rotate(icons.begin(), icons.end() - 1, icons.end());
    icons.front()->GetTransform().SetFirst();
}

void CUiIngameAbilityRow::SetScroll(int padding) {
    Margins margins = layout->Padding();
    margins.top = padding;
    layout->SetPadding(margins);
    // Applies the new padding at once, so that the moved icons and the scroll change in the same
    // frame.
    Layout::RebuildNow(*RectTransform::Of(&layout->GetTransform()));
}

void CUiIngameAbilityRow::SetSelected(bool pressed) {
    float grey = pressed ? pressedGrey : 1, scale = pressed ? pressedScale : 1;
    bgImage->SetColor({grey, grey, grey, 1});
    GetTransform().SetLocalScale({scale, scale, scale});
}

void CUiIngameAbilityRow::SetActive(bool state) { GetObject().SetActive(state); }

void CUiIngameAbilityRow::OnPointerDown(PointerEvent&) { SetSelected(true); }
void CUiIngameAbilityRow::OnPointerUp(PointerEvent&) { SetSelected(false); }

void CUiIngameAbilityRow::OnClick(PointerEvent&) {
    // ignoresTaps is optional and is asked only if it has been set.
    if (IsClickLocked() || (ignoresTaps && ignoresTaps()) || !CanvasGroup::AllowsPress(*this))
        return;
    // The general callback runs before the one that receives the ability.
    if (onAbilitySelected)
        onAbilitySelected();
    if (onSelected)
        onSelected(currentAbilityId);
    CSoundEngine::PlaySound(UiSounds::press, &GetObject());
    // Blocks further taps until SetClickLocked, a new spin or SetAbilityInstant clears it.
    clickLocked = true;
}
