#pragma once
#include <cstdint>

class RectTransform;
enum class EAbilityId : int32_t;

// Explains an ability in a tooltip beside its icon. `widthShare` is a fraction of the screen width.
void ShowAbilityTooltip(EAbilityId ability, const RectTransform& sign, float widthShare);
void ShowAbilityMessage(EAbilityId ability); // title and effect, in the middle of the screen
