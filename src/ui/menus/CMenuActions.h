// The requests in the queue of a menu manager.
#pragma once
#include "ui/menus/CMenuManagerBase.h"

// A request keeps a plain function pointer to its way back, so a holder who knows only this base
// can return it. Init must run before Return; the factory sees to that when it creates the object.
class CMenuManagerBase::CMenuActionBase {
public:
    virtual ~CMenuActionBase() = default;

    void Init(void (*newReturnAction)(CMenuActionBase&)) { returnAction = newReturnAction; }
    void BaseInit(OnResult onFail) { OnFail = std::move(onFail); }
    void Return() { returnAction(*this); }
    // Runs on the return to the pool and again before the next use. Overrides must call the base,
    // or OnFail survives.
    virtual void Reset() { OnFail = nullptr; }
    virtual std::string ToText() const;

    OnResult OnFail;

private:
    void (*returnAction)(CMenuActionBase&) = nullptr; // returns it to its pool
};

class CMenuManagerBase::CMenuAction : public CMenuActionBase {
public:
    void InitMenuAction(int menuId, OnMenu onComplete, OnResult onFail);
    void Reset() override;
    std::string ToText() const override;

    OnMenu OnComplete;
    int MenuId = 0;
};

class CMenuManagerBase::CMenuOpenAction final : public CMenuAction {
public:
    std::string ToText() const override;

    std::optional<int> StrategyId; // none: chosen at random
};

class CMenuManagerBase::CMenuCloseAction final : public CMenuAction {};

// Names no menu, hence derives from the base without id and OnComplete.
class CMenuManagerBase::CMenuCloseCurentAction final : public CMenuActionBase {};

// A pool of requests. Reuses the oldest unused one, or creates a new one.
template <class T> class CMenuManagerBase::CMenuActionFactory {
public:
    // The caller gets the bare pointer and owns the request until Return puts it back; the pool
    // keeps no record of it meanwhile.
    static T* Get() {
        std::unique_ptr<T> request;
        if (unusedActions.empty()) {
            request = std::make_unique<T>();
            request->Init(&Return);
        } else {
            // Return appends, so the front has waited longest. The emptied slot must be erased, or
            // a later call would take a null from it.
            request = std::move(unusedActions.front());
            unusedActions.erase(unusedActions.begin());
        }
        request->Reset();
        return request.release();
    }

private:
    static void Return(CMenuActionBase& request) {
        request.Reset();
        // The cast holds because Get installs this function only in objects of type T.
        unusedActions.emplace_back(static_cast<T*>(&request));
    }
    static inline std::vector<std::unique_ptr<T>> unusedActions;
};
