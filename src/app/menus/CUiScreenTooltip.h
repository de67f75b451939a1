#pragma once
#include "engine/CExtendedBehaviourBase.h"
#include "platform/maths/Maths.h"
#include <string_view>

class Canvas;
class CanvasGroup;
class RectTransform;
class Text;

// A bubble beside a point of the screen, with an arrow towards it. It explains until it is tapped or one goes back,
// also while game time stands still.
class CUiScreenTooltip final : public CExtendedBehaviourBase {
    DESCRIBED(CUiScreenTooltip)

public:
    void Init();
    // The point in pixels, and how far from it the bubble begins; its width in units of the canvas.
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
    Ref<RectTransform> pinArrow;           // points to the right; upside down it points to the left

    Ref<CanvasGroup> canvasGroup;
    Ref<Canvas> canvas;
};
