#pragma once
#include "platform/maths/Maths.h"

class RectTransform;
enum class EAbilityId : int32_t;

// Explains an ability beside its card. `place` is where the bubble points, its width a share of the screen's.
void ShowAbilityTooltip(EAbilityId ability, const RectTransform& card, const Vec3& place, float widthShare);
