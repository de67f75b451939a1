/*
 * Takes a menu through Closed, Opening, Opened and Closing. EnableMenu and DisableMenu begin a
 * change, the chosen strategy animates it frame by frame in a routine, and FinishOpening or
 * FinishClosing ends it, runs the hooks and tells the manager. Init has to come first, since it
 * sets the manager and copies the strategies. Without a strategy, or under an inactive parent, the
 * change completes within the call. The static functions at the end animate single elements for
 * any component, and the content build checks the strategies.
 */
#include "ui/menus/CMenuBase.h"
#include "engine/CEngineDebug.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Log.h"
#include "platform/maths/Random.h"
#include "platform/text/Format.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/PointerRaycaster.h"
#include "platform/ui/RectTransform.h"
#include "ui/menus/CMenuManagerBase.h"
#include "ui/menus/CMenuStrategyBase.h"
#include "ui/menus/IMenuPart.h"

DESCRIBE(CMenuBase, CExtendedBehaviour)
    FIELDS(useSetActive, setLastSibling, strategies, singeInstanceOnly, isOverlayMenu, streachToFullscreen)
END

// An exception in a hook must not leave the menu half open: it would cover the screen and never close.
static void RunHook(CMenuBase& menu, void (CMenuBase::*hook)()) {
    try {
        (menu.*hook)();
    } catch (...) {
        Log::Exception(std::current_exception(), &menu);
    }
}

CMenuBase::CMenuBase() = default;
CMenuBase::~CMenuBase() = default;

void CMenuBase::OnCreate() {
    isCreated = true;
    BaseInit();
    // A menu that was saved as inactive is created by its first opening, which must not close it again.
    if (isResourceMenu || menuState != EMenuState::Closed)
        return;
    // Only the parts are told, so that they start out closed. Hooks and listeners stay silent,
    // because nothing was open.
    NotifyParts(&IMenuPart::OnMenuCloseStart);
    NotifyParts(&IMenuPart::OnMenuCloseEnd);
    SetMenuActive(false);
}

// If the menu is hidden or destroyed during its animation, finish immediately, so that the manager doesn't wait for it.
void CMenuBase::OnDisable() {
    const EMenuState state = menuState;
    // Hiding the object at the end of a normal close can lead here too, but FinishClosing has
    // already set Closed, so nothing runs twice.
    if (state != EMenuState::Opening && state != EMenuState::Closing)
        return;
    if (!IsAlive()) {
        // A destroyed menu runs no more hooks or strategy steps; only the manager still hears of
        // it.
        menuState = EMenuState::Closed;
        return ReportClosed();
    }
    if (state == EMenuState::Closing)
        return FinishClosing();
    // OpenRaw stands in for the rest of the animation.
    if (currentStrategy)
        currentStrategy->OpenRaw(*this);
    FinishOpening();
}

void CMenuBase::BaseInit() {
    // Both OnCreate and Init call this, whichever comes first. A second pass would list each part
    // twice.
    if (baseInited)
        return;
    baseInited = true;
    canvas = Get<Canvas>();
    canvasGroup = Get<CanvasGroup>();
    // SetCanvasActive hides with alpha 0, so the authored value is kept here: a menu authored at
    // 0.8 returns to 0.8, not to 1.
    if (canvasGroup)
        defaultCanvasGroupAlpha = canvasGroup->Alpha();
    for (IMenuPart* part : AllInChildren<IMenuPart>(true))
        menuParts.push_back(part);
    NotifyParts(&IMenuPart::InitMenuPart);
    graphicRaycaster = Get<PointerRaycaster>();
}

CMenuBase& CMenuBase::Init(CMenuManagerBase& newManager, bool newIsResourceMenu) {
    if (!newIsResourceMenu && !isCreated && !GetObject().IsActiveInTree())
        CEngineDebug::LogError(Format("Menu {0} je defaultně vypnuté!", Name()), this);
    if (RectTransform* rect = streachToFullscreen ? RectTransform::Of(&GetTransform()) : nullptr) {
        // Anchors in opposite corners tie the rectangle to the whole area of its parent.
        rect->SetAnchorMin({0, 0});
        rect->SetAnchorMax({1, 1});
        rect->SetPivot({0.5f, 0.5f});
        rect->SetLocalScale({1, 1, 1});
    }
    manager = &newManager;
    isResourceMenu = newIsResourceMenu;
    menuState = EMenuState::Closed;
    // It points into strategiesInstances, so it is cleared before the list frees its objects.
    currentStrategy = nullptr;
    strategiesInstances.clear();
    // The menu animates with its own copies. Null entries are reported and left out, which shifts
    // the indexes: of A, null, B, the strategy B gets index 1.
    for (const Ref<CMenuStrategyBase>& strategy : strategies)
        if (strategy)
            strategiesInstances.emplace_back(Copy(strategy.Get()));
        else
            CEngineDebug::LogError("Strategie je null", this);
    BaseInit();
    return *this;
}

void CMenuBase::SetMenuActive(bool state) {
    if (useSetActive)
        GetObject().SetActive(state);
    else
        SetCanvasActive(state);
}

void CMenuBase::SetPressable(bool state) {
    if (canvasGroup)
        canvasGroup->SetInteractable(state);
}

void CMenuBase::SetCanvasActive(bool state) {
    if (canvasGroup) {
        canvasGroup->SetAlpha(state ? defaultCanvasGroupAlpha : 0);
        canvasGroup->SetCatchesPointer(state);
        if (graphicRaycaster)
            graphicRaycaster->SetEnabled(state);
    }
    if (canvas)
        canvas->SetEnabled(state);
}

// Opening and closing

CMenuStrategyBase* CMenuBase::ChooseStrategy(std::optional<int> index) const {
    // Needs at least one strategy; the callers test that first. With two strategies, 0 and 1 are
    // taken as given, while -1 or 2 is logged and replaced by a random choice.
    int count = static_cast<int>(strategiesInstances.size());
    if (index && (*index < 0 || *index >= count)) {
        CEngineDebug::LogError(Format("Menu {0} nemá strategii {1}", Name(), *index), this);
        index.reset();
    }
    return strategiesInstances[static_cast<size_t>(index ? *index : Random::Range(0, count))].get();
}

void CMenuBase::Animate(Routine steps) {
    // Stops the previous animation first, so that an opening and a closing don't move the menu at
    // the same time.
    StopRoutine(currentRoutine);
    RoutineHandle started = StartRoutine(std::move(steps));
    // The routine may have ended in its first step and already started the next one.
    if (started.IsRunning())
        currentRoutine = started;
}

void CMenuBase::EnableMenu(std::optional<int> strategyId) {
    if (manager)
        manager->OnMenuOpenStart(*this);
    // Must precede SetMenuActive: activating the object can run OnCreate, which hides a menu whose
    // state is still Closed.
    menuState = EMenuState::Opening;
    if (setLastSibling)
        GetTransform().SetLast();
    SetMenuActive(true);
    SetPressable(false);
    RunHook(*this, &CMenuBase::MenuOpenStart);
    // Without strategies currentStrategy stays null, and the menu is open before this call
    // returns.
    if (strategiesInstances.empty())
        return FinishOpening();
    currentStrategy = ChooseStrategy(strategyId);
    // Under an inactive parent no routine runs.
    if (GetObject().IsActiveInTree())
        return Animate(Open());
    currentStrategy->OpenRaw(*this);
    FinishOpening();
}

// IsOpened is asked before each update, so a strategy that is open at once gets its start and stop
// calls but no update.
Routine CMenuBase::Open() {
    currentStrategy->OnStartOpening(*this);
    while (!currentStrategy->IsOpened()) {
        currentStrategy->OnUpdateOpening(*this);
        co_await NextFrame();
    }
    currentStrategy->OnStopOpening(*this);
    FinishOpening();
}

void CMenuBase::FinishOpening() {
    // Cleared before the hooks and the manager run, since they may start the next animation, whose
    // handle must not be lost afterwards.
    currentRoutine = {};
    menuState = EMenuState::Opened;
    SetPressable(true);
    OnOpen();
}

void CMenuBase::OnOpen() {
    RunHook(*this, &CMenuBase::MenuOpenEnd);
    // The manager comes last, so parts and listeners have seen the opening before it reacts.
    if (manager)
        manager->OnMenuOpen(*this);
}

void CMenuBase::DisableMenu() {
    menuState = EMenuState::Closing;
    SetPressable(false);
    RunHook(*this, &CMenuBase::MenuCloseStart);
    // The menu may still be opening; that animation must not go on and set Opened later.
    StopRoutine(currentRoutine);
    // An animated close needs both a strategy and an active object. Otherwise the menu is closed
    // and reported within this call.
    if (currentStrategy && GetObject().IsActiveInTree())
        Animate(Close());
    else
        FinishClosing();
}

// Uses the strategy picked at the opening, so a menu leaves in the same style in which it came.
Routine CMenuBase::Close() {
    currentStrategy->OnStartClosing(*this);
    while (!currentStrategy->IsClosed()) {
        currentStrategy->OnUpdateClosing(*this);
        co_await NextFrame();
    }
    currentStrategy->OnStopClosing(*this);
    FinishClosing();
}

void CMenuBase::FinishClosing() {
    currentRoutine = {};
    menuState = EMenuState::Closed;
    OnClose();
}

// MenuCloseEnd runs while the object is still active. The report comes last, so the manager's next
// request finds this menu hidden.
void CMenuBase::OnClose() {
    RunHook(*this, &CMenuBase::MenuCloseEnd);
    SetMenuActive(false);
    ReportClosed();
}

void CMenuBase::ReportClosed() {
    if (manager)
        manager->OnMenuClose(*this);
}

// Opens in one step, with no routine and no call to the manager. The strategy is remembered, so
// DisableMenu can still animate the close.
void CMenuBase::EnableMenuRaw() {
    menuState = EMenuState::Opened;
    if (setLastSibling)
        GetTransform().SetLast();
    SetMenuActive(true);
    SetPressable(true);
    RunHook(*this, &CMenuBase::MenuOpenStart);
    if (strategiesInstances.empty())
        return;
    currentStrategy = ChooseStrategy({});
    currentStrategy->OpenRaw(*this);
}

// Asks the manager instead of calling DisableMenu, so the close takes its turn among the other
// requests.
void CMenuBase::QueuCloseThisMenu() {
    if (manager)
        manager->CloseMenu(GetMenuId());
}

// Listeners hear of the attempt even if the menu is already open, and before the state is read. A
// menu that is still closing counts as inactive and gets Success.
EMenuResult CMenuBase::CanOpen() {
    MenuOpenAttempt();
    return IsActive() ? EMenuResult::MenuAlreadyOpened : EMenuResult::Success;
}
EMenuResult CMenuBase::CanClose() {
    MenuCloseAttempt();
    return EMenuResult::Success;
}
EMenuResult CMenuBase::CanCloseByEscape() { return canCloseByEscape ? EMenuResult::Success : EMenuResult::Denied; }

// Hooks: first the menu's parts, then the listeners

void CMenuBase::NotifyParts(void (IMenuPart::*hook)()) {
    for (size_t i = 0; i < menuParts.size(); i++)
        if (IMenuPart* part = menuParts[i].Get())
            (part->*hook)();
}

void CMenuBase::MenuOpenStart() {
    NotifyParts(&IMenuPart::OnMenuOpenStart);
    onMenuOpenStart(*this);
}
void CMenuBase::MenuOpenEnd() {
    NotifyParts(&IMenuPart::OnMenuOpenEnd);
    onMenuOpenEnd(*this);
}
void CMenuBase::MenuCloseStart() {
    NotifyParts(&IMenuPart::OnMenuCloseStart);
    onMenuCloseStart(*this);
}
void CMenuBase::MenuCloseEnd() {
    NotifyParts(&IMenuPart::OnMenuCloseEnd);
    onMenuCloseEnd(*this);
}
void CMenuBase::MenuOpenAttempt() { onOpenAttempt(*this); }
void CMenuBase::MenuCloseAttempt() { onCloseAttempt(*this); }

// Animated elements

void CMenuBase::PlayAnim(RoutineHandle& routine, Component& host, const std::function<void()>& onStart,
                         std::function<void()> onEnd, AnimatedElements elements, bool positive,
                         std::string_view animation, std::optional<float> normalizedTime) {
    if (onStart)
        onStart();
    // The routine outlives this call, so it gets its own list instead of the caller's span, with
    // references that notice when an element is destroyed.
    std::vector<Ref<IAnimatedElement>> playing;
    for (IAnimatedElement* element : elements) {
        playing.push_back(element);
        // normalizedTime matters only for showing; Hide doesn't receive it.
        if (positive)
            element->Show(host, animation, normalizedTime);
        else
            element->Hide(host, animation);
    }
    // The stopped routine never reaches its onEnd, so an interrupted animation doesn't report its
    // end.
    host.StopRoutine(routine);
    RoutineHandle started = host.StartRoutine(DoPlayAnim(std::move(onEnd), std::move(playing)));
    // With no active element, onEnd has already run inside StartRoutine and may have stored a
    // newer routine, which must stay.
    if (started.IsRunning())
        routine = started;
}

Routine CMenuBase::DoPlayAnim(std::function<void()> onEnd, std::vector<Ref<IAnimatedElement>> elements) {
    // Waiting for one after another takes as long as the slowest: with 1, 3 and 2 seconds, onEnd
    // runs after about 3. A destroyed element counts as finished.
    for (const Ref<IAnimatedElement>& element : elements)
        while (element && element->IsActive())
            co_await NextFrame();
    if (onEnd)
        onEnd();
}

// Stops the elements and the waiting routine, so the onEnd given to PlayAnim is not called.
void CMenuBase::StopAnim(RoutineHandle& routine, Component& host, AnimatedElements elements) {
    for (IAnimatedElement* element : elements)
        element->Stop();
    host.StopRoutine(routine);
}

bool CMenuBase::IsAnimPlaying(AnimatedElements elements) {
    return std::ranges::any_of(elements, [](const IAnimatedElement* element) { return element->IsActive(); });
}

// Content build

std::string CMenuBase::GetValidMessage() const {
    // An empty message means valid. The search ends at the first problem, and a null entry is one.
    for (const Ref<CMenuStrategyBase>& strategy : strategies) {
        std::string message = strategy ? strategy->IsValid(*this) : "Strategie je null";
        if (!message.empty())
            return message;
    }
    return "";
}

void CMenuBase::OnBuild(BuildContext& context) {
    // Validate runs on the strategies before any message is read, so the check sees the menu as
    // they left it.
    for (const Ref<CMenuStrategyBase>& strategy : strategies)
        if (strategy)
            strategy->Validate(*this);
    if (std::string message = GetValidMessage(); !message.empty())
        context.Error(message, this);
}
