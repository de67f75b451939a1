#pragma once
#include <cstdint>
#include <string>

class RectTransform;
enum class EAbilityId : int32_t;

// Explains an ability in a tooltip beside its icon. `widthShare` is a fraction of the screen width.
void ShowAbilityTooltip(EAbilityId ability, const RectTransform& sign, float widthShare);
std::string AbilityMessage(EAbilityId ability); // title and effect
