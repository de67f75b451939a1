/*
 * Shows a text bubble beside a point on the screen, with an arrow towards that point. ShowAt
 * activates the object and calls ShowUp, at once or after the old content has faded out. ShowUp
 * sets width and text before it places the bubble, because the position depends on the size. A
 * click or the back key leads to Hide, which deactivates the object after the fade. Init must run
 * first, since it fetches the canvas and the group.
 */
#include "app/menus/CUiScreenTooltip.h"
#include "app/menus/BackKey.h"
#include "app/menus/BubbleFade.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "platform/device/Screen.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Text.h"

DESCRIBE(CUiScreenTooltip, CExtendedBehaviourBase)
    FIELDS(text, childContentHolder, pinArrow)
    ATTRIBUTES(NEEDED(text, childContentHolder, pinArrow))
END

constexpr float arrowInset = 8; // distance of the arrow from the bubble's edge

void CUiScreenTooltip::Init() {
    SetActive(false);
    canvasGroup = Get<CanvasGroup>();
    canvas = Get<Canvas>();
    canvasGroup->SetAlpha(0);
}

void CUiScreenTooltip::SetActive(bool state) { GetObject().SetActive(state); }

void CUiScreenTooltip::ShowAtLocalized(Vec3 position, std::string_view contentLangKey, float width, float offset) {
    ShowAt(position, CTranslation::Instance()->GetText(contentLangKey), width, offset);
}

void CUiScreenTooltip::ShowAt(Vec3 position, std::string_view text, float width, float offset) {
    SetActive(true);
    // A bubble that is still partly visible fades out first, so that its text and place don't
    // change in view.
    if (canvasGroup->Alpha() <= 0)
        return ShowUp(position, text, width, offset);
    // Copies the text, because the view may no longer be valid when the fade ends.
    BubbleFade::Out(*canvasGroup, [=, this, content = std::string(text)] { ShowUp(position, content, width, offset); });
}

void CUiScreenTooltip::Hide() {
    BubbleFade::Out(*canvasGroup, [this] { SetActive(false); });
}

void CUiScreenTooltip::ShowUp(Vec3 position, std::string_view content, float width, float offset) {
    childContentHolder->SetLength(Axis::X, width);
    text->SetText(content);
    ClampToWindow(position, offset);
    BubbleFade::In(*canvasGroup);
}

// Opens towards the centre of the screen, and stays completely visible.
void CUiScreenTooltip::ClampToWindow(Vec3 point, float offset) {
    RectTransform& bubble = *childContentHolder;
    // Without this, the rectangle could still have the size of the previous text.
    Layout::RebuildNow(bubble);
    const Size screen = Screen::Current();
    const float width = static_cast<float>(screen.width), height = static_cast<float>(screen.height);
    const float scale = canvas->ScaleFactor();
    // Converts canvas units to pixels: a width of 150 at a scale of 2 covers 300 pixels.
    const Vec2 size{bubble.GetRect().width * scale, bubble.GetRect().height * scale};
    const bool opensLeft = point.x > width / 2;
    const Vec2 pivot{opensLeft ? 1.0f : 0.0f, 0.5f};
    // Unlike std::clamp, this also accepts a high below low and then returns low. A bubble wider
    // than the screen thus starts at the left edge.
    auto within = [](float value, float low, float high) { return std::max(low, std::min(value, high)); };

    bubble.SetPivot(pivot);
    // On a screen 1000 pixels wide, a point at 900 with offset 20 and a bubble of 300 opens to the
    // left: the pivot is the right edge, which lands at 880, and the bubble covers 580 to 880.
    const Vec2 position{
        within(point.x + (opensLeft ? -offset : offset), size.x * pivot.x, width - size.x * (1 - pivot.x)),
        within(point.y, size.y / 2, height - size.y / 2)};
    bubble.SetPosition({position.x, position.y, point.z});

    const float left = position.x - size.x * pivot.x, inset = arrowInset * scale;
    // The arrow stays inside the bubble even if the point doesn't: with a bubble from 580 to 880
    // and a scale of 1, a point at 900 puts it at 872.
    pinArrow->SetPosition({within(point.x, left + inset, left + size.x - inset),
                           within(point.y, position.y - size.y / 2, position.y + size.y / 2), point.z});
    pinArrow->SetLocalScale({1, opensLeft ? 1.0f : -1.0f, 1});
}

void CUiScreenTooltip::OnClick(PointerEvent&) { Hide(); }

void CUiScreenTooltip::OnUpdate() {
    if (BackKey::IsPressed())
        Hide();
}
