#pragma once
#include <cstdint>

class RectTransform;
enum class EAbilityId : int32_t;

// Explains an ability in a bubble that ends beside its sign. Its width is a share of the screen's.
void ShowAbilityTooltip(EAbilityId ability, const RectTransform& sign, float widthShare);
