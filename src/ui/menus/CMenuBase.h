#pragma once
#include "engine/CExtendedBehaviour.h"
#include "ui/menus/EMenuResult.h"
#include "ui/menus/EMenuState.h"
#include <functional>
#include <optional>
#include <span>

class BuildContext;
class CMenuManagerBase;
class CMenuStrategyBase;
class IMenuPart;
class PointerRaycaster;

// A screen, dialog or popup that its manager opens and closes.
//
// Derived menus define GetMenuId, can refuse in CanOpen and CanClose, and override hooks such as MenuOpenStart. Each
// override must call the base, which notifies the menu's parts and listeners.
class CMenuBase : public CExtendedBehaviour {
    DESCRIBED(CMenuBase)

public:
    CMenuBase();
    ~CMenuBase() override;

    // CanClose and CanOpen also notify listeners of the attempt.
    virtual EMenuResult CanClose();
    virtual EMenuResult CanCloseByEscape();
    virtual EMenuResult CanOpen();
    virtual int GetMenuId() const = 0;
    virtual const EnumType& GetMenuEnumType() const = 0; // the enumeration of this manager's menus

    virtual CMenuBase& Init(CMenuManagerBase& newManager, bool newIsResourceMenu);
    // Only for the manager: all others call its OpenMenu and CloseMenu.
    virtual void EnableMenu(std::optional<int> strategyId = {});
    virtual void EnableMenuRaw();
    void DisableMenu();

    void QueuCloseThisMenu();
    void SetCanCloseByEscape(bool state) { canCloseByEscape = state; }
    void SetMenuActive(bool state);
    void SetCanvasActive(bool state);

    EMenuState MenuState() const { return menuState; }
    void SetMenuState(EMenuState state) { menuState = state; }
    bool IsActive() const { return menuState == EMenuState::Opened || menuState == EMenuState::Opening; }
    bool SetLastSibling() const { return setLastSibling; }
    bool SingeInstanceOnly() const { return singeInstanceOnly; }
    bool IsOverlayMenu() const { return isOverlayMenu; }
    CMenuManagerBase* Manager() const { return manager.Get(); }

    // A listener added twice runs twice.
    using Listener = Delegate<CMenuBase&>;
    void AddOnMenuOpenStart(Listener listener) { onMenuOpenStart.Add(std::move(listener)); }
    void RemoveOnMenuOpenStart(const Listener& listener) { onMenuOpenStart.Remove(listener); }
    void AddOnMenuOpenEnd(Listener listener) { onMenuOpenEnd.Add(std::move(listener)); }
    void RemoveOnMenuOpenEnd(const Listener& listener) { onMenuOpenEnd.Remove(listener); }
    void AddOnMenuCloseStart(Listener listener) { onMenuCloseStart.Add(std::move(listener)); }
    void RemoveOnMenuCloseStart(const Listener& listener) { onMenuCloseStart.Remove(listener); }
    void AddOnMenuCloseEnd(Listener listener) { onMenuCloseEnd.Add(std::move(listener)); }
    void RemoveOnMenuCloseEnd(const Listener& listener) { onMenuCloseEnd.Remove(listener); }
    void AddOnCloseAttempt(Listener listener) { onCloseAttempt.Add(std::move(listener)); }
    void RemoveOnCloseAttempt(const Listener& listener) { onCloseAttempt.Remove(listener); }
    void AddOnOpenAttempt(Listener listener) { onOpenAttempt.Add(std::move(listener)); }
    void RemoveOnOpenAttempt(const Listener& listener) { onOpenAttempt.Remove(listener); }

    // An element of a menu with its own animation to appear and disappear.
    class IAnimatedElement {
    public:
        virtual ~IAnimatedElement() = default;
        virtual bool IsActive() const = 0;
        virtual void Show(Component& host, std::string_view animation, std::optional<float> normalizedTime) = 0;
        virtual void Hide(Component& host, std::string_view animation) = 0;
        virtual void Stop() = 0;
    };
    using AnimatedElements = std::span<IAnimatedElement* const>;
    // Shows or hides all elements together. onEnd runs when the last one has finished. The caller stores `routine`.
    static void PlayAnim(RoutineHandle& routine, Component& host, const std::function<void()>& onStart,
                         std::function<void()> onEnd, AnimatedElements elements, bool positive,
                         std::string_view animation, std::optional<float> normalizedTime = {});
    static void StopAnim(RoutineHandle& routine, Component& host, AnimatedElements elements);
    static bool IsAnimPlaying(AnimatedElements elements);

    std::string GetValidMessage() const; // the first error, or an empty text
    void OnBuild(BuildContext& context);

protected:
    void OnCreate() override;
    void OnDisable() override;

    virtual void OnClose();
    virtual void ReportClosed(); // so that the manager can process the next request
    virtual void OnOpen();
    virtual void MenuOpenAttempt();
    virtual void MenuOpenStart();
    virtual void MenuOpenEnd();
    virtual void MenuCloseAttempt();
    virtual void MenuCloseStart();
    virtual void MenuCloseEnd();
    // While the menu opens or closes, presses do nothing: the player can't have meant what he hasn't seen yet.
    virtual void SetPressable(bool state);

private:
    void BaseInit();
    void NotifyParts(void (IMenuPart::*hook)());
    CMenuStrategyBase* ChooseStrategy(std::optional<int> index) const;
    void Animate(Routine steps);
    Routine Open();
    Routine Close();
    void FinishOpening();
    void FinishClosing();
    static Routine DoPlayAnim(std::function<void()> onEnd, std::vector<Ref<IAnimatedElement>> elements);

    // authored
    bool useSetActive = true; // false: only hides the canvas and keeps the object active
    bool setLastSibling = false;
    std::vector<Ref<CMenuStrategyBase>> strategies; // one is chosen at random for each opening
    bool singeInstanceOnly = true;
    bool isOverlayMenu = false;
    bool streachToFullscreen = false;

    Ref<CMenuManagerBase> manager;
    RoutineHandle currentRoutine;
    CMenuStrategyBase* currentStrategy = nullptr; // one of strategiesInstances
    std::vector<std::unique_ptr<CMenuStrategyBase>> strategiesInstances;
    bool canCloseByEscape = true;
    std::vector<Ref<IMenuPart>> menuParts;
    bool isResourceMenu = false; // loaded at its first opening, see CMenuResource
    Ref<Canvas> canvas;
    Ref<CanvasGroup> canvasGroup;
    Ref<PointerRaycaster> graphicRaycaster;
    float defaultCanvasGroupAlpha = 1;
    bool baseInited = false;
    bool isCreated = false;
    EMenuState menuState = EMenuState::Closed;

    Listeners<CMenuBase&> onMenuOpenStart;
    Listeners<CMenuBase&> onMenuOpenEnd;
    Listeners<CMenuBase&> onMenuCloseStart;
    Listeners<CMenuBase&> onMenuCloseEnd;
    Listeners<CMenuBase&> onCloseAttempt;
    Listeners<CMenuBase&> onOpenAttempt;
};
