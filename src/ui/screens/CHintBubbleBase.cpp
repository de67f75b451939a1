#include "ui/screens/CHintBubbleBase.h"
#include "app/menus/BackKey.h"
#include "app/menus/BubbleFade.h"
#include "platform/device/Screen.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/PointerEvent.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(CHintBubbleBase, CExtendedBehaviourBase)
    FIELDS(childContentHolder, pinArrow)
END

constexpr float arrowInset = 8; // distance of the arrow from the bubble's edges
constexpr float margin = 16;    // distance of the bubble from the screen's edges, in canvas units

void CHintBubbleBase::Init() {
    canvasGroup = Get<CanvasGroup>();
    canvas = Get<Canvas>();
    canvasGroup->SetAlpha(0);
    SetActive(false);
}

void CHintBubbleBase::SetActive(bool state) {
    canvasGroup->SetInteractable(state);
    canvasGroup->SetCatchesPointer(state);
}

void CHintBubbleBase::ShowAt(Vec3 pos, float offset) {
    SetActive(true);
    if (canvasGroup->Alpha() > 0)
        BubbleFade::Out(*canvasGroup, [=, this] { ShowUp(pos, offset); });
    else
        ShowUp(pos, offset);
}

void CHintBubbleBase::ShowUp(Vec3 pos, float offset) {
    childContentHolder->SetPosition(pos);
    ClampToWindow(offset);
    BubbleFade::In(*canvasGroup);
}

void CHintBubbleBase::Hide() {
    BubbleFade::Out(*canvasGroup, [this] { SetActive(false); });
}

void CHintBubbleBase::OnPointerClick(PointerEvent&) { Hide(); }

void CHintBubbleBase::OnBeginDrag(PointerEvent& event) {
    event.dragged = nullptr; // or a sideways swipe would also change the page that contains the bubble
    Hide();
}

void CHintBubbleBase::OnUpdate() {
    if (canvasGroup && BackKey::IsPressed())
        Hide();
}

// Places the bubble towards the screen's centre and keeps it completely visible.
void CHintBubbleBase::ClampToWindow(float offset) {
    RectTransform& bubble = *childContentHolder;
    Layout::RebuildNow(bubble);
    const Vec3 point = bubble.Position();
    const Size screen = Screen::Current();
    const float width = static_cast<float>(screen.width), height = static_cast<float>(screen.height);
    const float scale = canvas->ScaleFactor(), edge = margin * scale;
    const Vec2 size = Vec2{bubble.GetRect().width, bubble.GetRect().height} * scale;
    const bool hangs = point.y > height / 2;
    const Vec2 pivot{0.5f, hangs ? 1.0f : 0.0f};
    // If the bubble is larger than the screen, its upper or left edge stays visible.
    auto within = [](float value, float low, float high) { return std::max(low, std::min(value, high)); };

    const float x = within(point.x, edge + size.x * pivot.x, width - edge - size.x * (1 - pivot.x));
    const float y = within(point.y + (hangs ? -offset : offset) * scale, edge + size.y * pivot.y,
                           height - edge - size.y * (1 - pivot.y));
    bubble.SetPivot(pivot);
    bubble.SetPosition({x, y, point.z});

    const float left = x - size.x * pivot.x, bottom = y - size.y * pivot.y, inset = arrowInset * scale;
    pinArrow->SetPosition(
        {within(point.x, left, left + size.x), within(point.y, bottom + inset, bottom + size.y - inset), point.z});
    pinArrow->SetLocalScale({1, hangs ? 1.0f : -1.0f, 1});
}
