#include "battle/input/CVirtualJoystick.h"
#include "agents/CAgent.h"
#include "app/IBattleHost.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/input/CInput.h"
#include "data/ids/EChapterId.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/core/Log.h"
#include "platform/device/Input.h"
#include "platform/device/Screen.h"
#include "platform/scene/Time.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/PointerEvent.h"
#include "platform/ui/PointerInput.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(CVirtualJoystick, CExtendedBehaviour)
    ORDER(-110) // before CInputController reads it
    FIELDS(backgroundRect, pinRect, doubleTapDelay, maxClickPosDistance)
    ATTRIBUTES(NEEDED(pinRect))
END

constexpr float graphicsDelay = 0.15f;
constexpr float unmoved = 0.001f; // much less than a pixel: rounding errors of a thumb that hasn't moved

static bool IsNear(Vec2 a, Vec2 b) { return SqrLength(a - b) < 9.9999994e-11f; }

static bool IsHeroDown() { return CurrentBattle::Hero() && CurrentBattle::Hero()->IsDead(); }

void CVirtualJoystick::OnStart() {
    canvas = InParents<Canvas>(true);
    UpdateMaxClickPosDistance();
    defaultPosition = backgroundRect->Position();
    SetActiveInputRect(false);
    BattleHost().OnAdOpened += Bind<&CVirtualJoystick::DoReset>(this);
    if (!IsNear(CachedRectTransform()->Pivot(), {0, 0}) || !IsNear(backgroundRect->Pivot(), {0.5f, 0.5f}))
        Log::Error("Hod si pivot root obejtu na 0,0 a background rectu na 0.5, 0.5 at se me to lip počítá ;-) jinak ti "
                   "to nepojede");
}

void CVirtualJoystick::OnDisable() { DoReset(); }

void CVirtualJoystick::OnPause(bool) { DoReset(); }

void CVirtualJoystick::OnFocus(bool focused) {
    if (!focused)
        DoReset();
}

void CVirtualJoystick::UpdateMaxClickPosDistance() {
    float distance = maxClickPosDistance * canvas->ScaleFactor();
    maxClickPosDistanceSqrt = distance * distance;
    screen = Screen::Current();
}

void CVirtualJoystick::DoReset() {
    lastTouchId.reset();
    ReleaseStick();
    Input::HoldMousePointer(false);
}

void CVirtualJoystick::ReleaseStick() {
    InputVector = {};
    SetActiveInputRect(false);
}

// The tutorial always shows the stick.
static bool IsAlwaysShown() { return !CGameController::IsNull() && Game().ChapterId() == EChapterId::Tutorial; }

void CVirtualJoystick::SetActiveInputRect(bool state) {
    if (!backgroundRect) // its canvas is being destroyed
        return;
    if (IsAlwaysShown()) {
        if (!state) {
            backgroundRect->SetPosition(defaultPosition);
            pinRect->SetAnchoredPosition(Vec2{});
        }
        return;
    }
    backgroundRect->GetObject().SetActive(state);
    if (!state)
        showGraphicsTime.reset();
}

void CVirtualJoystick::OnUpdate() {
    if (Screen::Current() != screen)
        UpdateMaxClickPosDistance();
    // The thumb may touch the screen before a room change or a menu is over: it steers as soon as nothing covers the
    // stick.
    if (!lastTouchId && CInput::IsMobile())
        PointerInput::PressWithHeldFinger(GetObject());
    if (IsHeroDown()) {
        // Hide the stick while the hero is dead. It reappears after a revival if the thumb is still down.
        backgroundRect->GetObject().SetActive(IsAlwaysShown());
    } else if (showGraphicsTime && Time::SinceLevelLoad() >= *showGraphicsTime &&
               !backgroundRect->GetObject().IsActive()) {
        SetActiveInputRect(true);
    }
}

void CVirtualJoystick::OnPointerDown(PointerEvent& event) {
    if (!CanBegin(event))
        return;
    if (Time::Scale() > 0) // not while a menu closes
        ReloadOnDoubleTap(event.position);
    Begin(event);
}

void CVirtualJoystick::OnPotentialDrag(PointerEvent& event) { event.usesThreshold = false; }

void CVirtualJoystick::OnBeginDrag(PointerEvent& event) {
    if (CanBegin(event))
        Begin(event);
}

void CVirtualJoystick::OnDrag(PointerEvent& event) {
    if (lastTouchId == event.finger)
        UpdateInput(event);
}

void CVirtualJoystick::OnEndDrag(PointerEvent& event) {
    if (lastTouchId == event.finger)
        ReleaseStick();
}

void CVirtualJoystick::OnPointerUp(PointerEvent& event) {
    constexpr float longestTap = 0.03f; // of the screen's width; a thumb that moves further steers
    if (lastTouchId != event.finger)
        return;
    if (event.farthest > longestTap * static_cast<float>(Screen::Current().width))
        lastClickTime = 0;
    DoReset();
}

bool CVirtualJoystick::CanBegin(const PointerEvent& event) const {
    if (!CInput::IsMobile() || (lastTouchId && lastTouchId != event.finger))
        return false;
    float part = event.pressPosition.x / static_cast<float>(Screen::Current().width);
    return part > INGORE_TOUCH_BORDER_PERCENTAGE && part < 1 - INGORE_TOUCH_BORDER_PERCENTAGE;
}

void CVirtualJoystick::Begin(const PointerEvent& event) {
    lastTouchId = event.finger;
    backgroundRect->SetPosition({event.pressPosition.x, event.pressPosition.y, 0});
    beyondEdge = {};
    UpdateInput(event);
    showGraphicsTime = Time::SinceLevelLoad() + graphicsDelay;
}

static bool IsAtScreenEdge(Vec2 position) {
    const Vec2 part{position.x / static_cast<float>(Screen::Current().width),
                    position.y / static_cast<float>(Screen::Current().height)};
    return std::max(std::abs(part.x - 0.5f), std::abs(part.y - 0.5f)) > 0.49f;
}

void CVirtualJoystick::UpdateInput(const PointerEvent& event) {
    const Touch thumb = Input::LatestOf({event.finger, event.position}); // or the hero would react a frame later
    if (IsOver(thumb.phase)) // the touch itself ends in one of the next frames
        return ReleaseStick();
    const Vec2 position = thumb.position - beyondEdge;
    Vec2 local = backgroundRect->ToLocal(position);
    Rect rect = backgroundRect->GetRect();
    InputVector = {local.x / (rect.width / 2), local.y / (rect.height / 2)};
    float length = Length(InputVector);
    if (length < unmoved) // ignored, because any direction means full speed
        InputVector = {};
    Vec2 shown = length > 1 ? InputVector / length : InputVector;
    const bool isMouse = Input::IsMouseHeld();
    if (isMouse && (length > 1 || IsAtScreenEdge(thumb.position)))
        Input::HoldMousePointer(true); // the next press is where this one was, not outside the window
    // A mouse moves much further than a thumb. It would have to return as far before the hero turns around, so the
    // distance beyond the stick's edge doesn't count.
    if (isMouse && length > 1) {
        const Vec3 middle = backgroundRect->Position();
        beyondEdge += (position - Vec2{middle.x, middle.y}) * (1 - 1 / length);
        InputVector = shown;
    }
    pinRect->SetAnchoredPosition(shown * (rect.width / 2.5f));
}

void CVirtualJoystick::ReloadOnDoubleTap(Vec2 position) {
    const float now = Time::SinceLevelLoad(), pause = now - lastClickTime;
    const bool isQuick = pause < doubleTapDelay && SqrLength(position - lastClickPos) < maxClickPosDistanceSqrt;
    const bool isMouse = Input::IsMouseHeld();
    if (isQuick)
        quickTaps++;
    else if (!isMouse || pause >= 2 * doubleTapDelay)
        quickTaps = 0;
    lastClickTime = now;
    lastClickPos = position;
    // With a mouse, many players click to shoot, as in other games. These clicks reload only once.
    if (isQuick && (isMouse ? quickTaps == 1 : quickTaps % 2 == 1))
        CInput::SetKeyDown(EInputKey::Reload);
}
