#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include "platform/maths/Maths.h"
#include <string_view>

class Canvas;
class CanvasGroup;
class RectTransform;
class Text;

// A tooltip with an arrow to a point of the screen. Stays until a tap or the back key closes it, also during a pause.
class CUiScreenTooltip final : public CExtendedBehaviourBase {
    DESCRIBED(CUiScreenTooltip)

public:
    void Init();
    // `position` and `offset`, the distance of the bubble from it, are in pixels; `width` is in canvas units.
    void ShowAt(Vec3 position, std::string_view text, float width, float offset);
    void ShowAtLocalized(Vec3 position, std::string_view contentLangKey, float width, float offset);
    void Hide();
    void SetActive(bool state);

protected:
    void OnUpdate() override;
    void OnClick(PointerEvent& event) override;

private:
    void ShowUp(Vec3 position, std::string_view content, float width, float offset);
    void ClampToWindow(Vec3 point, float offset);

    // authored
    Ref<Text> text;
    Ref<RectTransform> childContentHolder; // the bubble
    Ref<RectTransform> pinArrow;           // points to the right; turned by 180 degrees it points to the left

    Ref<CanvasGroup> canvasGroup;
    Ref<Canvas> canvas;
};
