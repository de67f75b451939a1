#include "menus/guidance/CTutorialHighlight.h"
#include "menus/guidance/Arrows.h"
#include "menus/main/CMainMenu.h"
#include "menus/main/EMenuMain.h"
#include "platform/device/Input.h"

DESCRIBE(CTutorialHighlight, CMenuBase)
    ORDER(80) // pages have moved
    FIELDS(arrow, highlightRect, gradientRect)
END

namespace {
constexpr float highlightSizeOffset = 200;
constexpr float arrowInset = 20; // of its tip, into the thing
} // namespace

int CTutorialHighlight::GetMenuId() const { return static_cast<int>(EMenuMain::TutorialHighlight); }
const EnumType& CTutorialHighlight::GetMenuEnumType() const { return EnumOf<EMenuMain>(); }

CMenuBase& CTutorialHighlight::Init(CMenuManagerBase& pManager, bool pIsResourceMenu) {
    SetCanCloseByEscape(false);
    return CMenuBase::Init(pManager, pIsResourceMenu);
}

void CTutorialHighlight::ZoomAt(RectTransform* pRect, float sizeOffset, bool pBlockRaycasts, bool pUseGradient,
                                EtutorialArrowRotation pArrowType, bool pShowHighlight) {
    arrowType = pArrowType;
    arrow->GetObject().SetActive(arrowType != EtutorialArrowRotation::None);
    highlightRect->GetObject().SetActive(pShowHighlight);
    if (pShowHighlight) {
        target = pRect;
        blockRays = pBlockRaycasts;
        margin = pUseGradient ? highlightSizeOffset * sizeOffset : 0;
        gradientRect->GetObject().SetActive(pUseGradient && pRect);
    }
    Follow();
}

void CTutorialHighlight::ShowArrowAt(RectTransform& pRect, EtutorialArrowRotation pArrowType) {
    target = &pRect;
    blockRays = false;
    arrowType = pArrowType;
    arrow->GetObject().SetActive(true);
    highlightRect->GetObject().SetActive(false);
    Follow();
}

void CTutorialHighlight::Follow() {
    if (!target) {
        highlightRect->SetSize({});
        return;
    }
    const std::array<Vec3, 4> corners = target->Corners(); // pixels
    const RectTransform& screen = *highlightRect->ParentRect();
    const Vec2 low = screen.ToLocal(Vec2{corners[0].x, corners[0].y});
    const Vec2 high = screen.ToLocal(Vec2{corners[2].x, corners[2].y});
    const Vec2 middle = (low + high) * 0.5f, size = high - low;
    highlightRect->SetLocalPosition({middle.x, middle.y, 0});
    highlightRect->SetSize(size + Vec2{margin, margin});
    const SArrow way = ArrowOf(arrowType);
    arrow->SetLocalEuler({0, 0, way.turn});
    arrow->SetLocalPosition(
        {middle.x + way.side.x * (size.x / 2 - arrowInset), middle.y + way.side.y * (size.y / 2 - arrowInset), 0});
}

void CTutorialHighlight::OnLateUpdate() {
    if (!IsActive())
        return;
    Follow();
    for (int i = 0; i < Input::TouchCount(); i++) {
        const Touch touch = Input::GetTouch(i);
        presses += touch.phase == TouchPhase::Ended && target && target->Contains(touch.position) ? 1 : 0;
    }
}

void CTutorialHighlight::MenuOpenEnd() {
    CMenuBase::MenuOpenEnd();
    if (disableClickBlock)
        CMainMenu::Instance()->ReleaseInput();
}

bool CTutorialHighlight::TakesPointer(Vec2 screenPoint) {
    return blockRays && (!target || !target->Contains(screenPoint));
}
