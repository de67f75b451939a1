/*
 * Keeps a hole in the dark area and an arrow on an element of the menu, and filters the touches
 * around it. ZoomAt and ShowArrowAt store what to show and place it at once through Follow;
 * OnLateUpdate then calls Follow each frame until the menu is closed. The highlighted element and
 * the one the arrow points at are stored separately: the first decides the hole, the touch filter
 * and the counted presses, the second just the arrow.
 */
#include "menus/guidance/CTutorialHighlight.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/main/CMainMenu.h"
#include "platform/device/Input.h"

DESCRIBE(CTutorialHighlight, CMenuBase)
    ORDER(80) // after the pages have moved
    FIELDS(arrow, highlightRect, gradientRect)
    ATTRIBUTES(NEEDED(arrow, highlightRect, gradientRect))
END

namespace {
constexpr float highlightSizeOffset = 200;
constexpr float arrowInset = 20; // distance from the target's edge to the arrow's tip inside it
} // namespace

CMenuBase& CTutorialHighlight::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    SetCanCloseByEscape(false);
    return CMenuBase::Init(manager, isResourceMenu);
}

void CTutorialHighlight::ZoomAt(RectTransform* rect, float sizeOffset, bool blockRaycasts, bool useGradient,
                                EtutorialArrowRotation newArrowType, bool showHighlight) {
    pointed = rect;
    arrowType = newArrowType;
    arrow->GetObject().SetActive(arrowType != EtutorialArrowRotation::None);
    highlightRect->GetObject().SetActive(showHighlight);
    // Without a highlight, `target`, `blockRays` and `margin` keep the values of the previous
    // call.
    if (showHighlight) {
        target = rect;
        blockRays = blockRaycasts;
        // The margin is added to the whole width and height, so half of it lies on each side: a
        // `sizeOffset` of 0.5 gives 100, which is 50 per side.
        margin = useGradient ? highlightSizeOffset * sizeOffset : 0;
        gradientRect->GetObject().SetActive(useGradient && rect);
    }
    Follow();
}

void CTutorialHighlight::ShowArrowAt(RectTransform& rect, EtutorialArrowRotation newArrowType) {
    pointed = &rect;
    blockRays = false; // without a visible highlight the player wouldn't see what is blocked
    arrowType = newArrowType;
    arrow->GetObject().SetActive(true);
    highlightRect->GetObject().SetActive(false);
    Follow();
}

static Rect RectOn(const RectTransform& screen, const RectTransform& element) {
    // Corners 0 and 2 are opposite each other, so together they give the position and the size.
    const std::array<Vec3, 4> corners = element.Corners(); // pixels
    const Vec2 low = screen.ToLocal(Vec2{corners[0].x, corners[0].y});
    const Vec2 high = screen.ToLocal(Vec2{corners[2].x, corners[2].y});
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

void CTutorialHighlight::Follow() {
    const RectTransform& screen = *highlightRect->ParentRect();
    if (target) {
        const Rect rect = RectOn(screen, *target);
        highlightRect->SetLocalPosition({rect.Center().x, rect.Center().y, 0});
        highlightRect->SetSize({rect.width + margin, rect.height + margin});
    } else {
        // Size zero closes the hole.
        highlightRect->SetSize({});
    }
    if (pointed) {
        const Rect rect = RectOn(screen, *pointed);
        const SArrow direction = ArrowOf(arrowType);
        arrow->SetLocalEuler({0, 0, direction.turn});
        // For an element 100 high and an arrow on its upper side, the tip is 100 / 2 - 20 = 30
        // above the centre. Below a height of 40 the tip passes the centre.
        arrow->SetLocalPosition({rect.Center().x + direction.side.x * (rect.width / 2 - arrowInset),
                                 rect.Center().y + direction.side.y * (rect.height / 2 - arrowInset), 0});
    }
}

void CTutorialHighlight::OnLateUpdate() {
    if (MenuState() == EMenuState::Closed)
        return;
    Follow(); // also while it disappears: the press may have moved the page
    if (MenuState() != EMenuState::Opened)
        return; // input is blocked until then
    for (int i = 0; i < Input::TouchCount(); i++) {
        const Touch touch = Input::GetTouch(i);
        // A touch counts when it ends on the element, wherever it began.
        presses += touch.phase == TouchPhase::Ended && target && target->Contains(touch.position) ? 1 : 0;
    }
}

void CTutorialHighlight::MenuOpenEnd() {
    CMenuBase::MenuOpenEnd();
    if (disableClickBlock)
        CMainMenu::Instance()->ReleaseInput();
}

bool CTutorialHighlight::TakesPointer(Vec2 screenPoint) {
    // Taking the pointer keeps it from what lies below. Inside the hole it is let through, so the
    // element itself gets the press.
    return blockRays && (!target || !target->Contains(screenPoint));
}
