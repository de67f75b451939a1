/*
 * Runs requests to open and close menus one at a time, and shows popups from a separate queue by
 * priority. OpenMenu and CloseMenu append requests, and ProcessQueuedActions takes them from the
 * front while currentProcessingMenu is empty. An opening or closing that is still under way holds
 * that slot until the menu reports through OnMenuOpen or OnMenuClose, which frees it and continues
 * the queue. Popups work alike with currentProcessingPopup and OnPopupClose. Init has to run
 * first, since it fills the maps in which menus are found by id.
 */
#include "ui/menus/CMenuManagerBase.h"
#include "engine/CEngineDebug.h"
#include "platform/content/BuildContext.h"
#include "platform/core/Log.h"
#include "platform/scene/Transform.h"
#include "platform/text/Format.h"
#include "ui/menus/CMenuActions.h"
#include "ui/menus/CPopupBase.h"

DESCRIBE(CMenuManagerBase::CMenuReference)
    FIELDS(Menu, OverrideParent)
END

DESCRIBE(CMenuManagerBase, CExtendedBehaviour)
    FIELDS(inGameMenus, menuTemplates, resourcesMenus, popupTemplates, resourcesPopups, menuParent)
END

namespace {
// Capacity reserved in advance, not a limit: both lists may grow beyond it.
constexpr size_t usualCount = 10;

void LogEmpty(std::string_view list, size_t index, const Object* about) {
    CEngineDebug::LogError(Format("Polozka {0} v {1} menumanageru není vyplněná !", index, list), about);
}
void LogDoubled(int id, const Object* about) {
    CEngineDebug::LogError(Format("Menu s id {0} je již v databázi", id), about);
}

// An exception in a callback must not block the queue.
template <class... A> void Call(const std::function<void(A...)>& callback, std::type_identity_t<A>... arguments) {
    if (!callback)
        return;
    try {
        // The argument types come from the callback alone, as type_identity_t excludes the
        // arguments from deduction. A menu is thus passed on as a reference and not copied.
        callback(arguments...);
    } catch (...) {
        Log::Exception(std::current_exception(), nullptr);
    }
}
} // namespace

CMenuManagerBase::CMenuManagerBase() {
    openedMenus.reserve(usualCount);
    queuedActions.reserve(usualCount);
}
CMenuManagerBase::~CMenuManagerBase() = default;

void CMenuManagerBase::Init() {
    // Has to be settled before the menus are made, because MakeMenu uses it for templates without
    // a parent of their own.
    if (!menuParent)
        menuParent = &GetTransform();
    InitMenus();
    InitPopups();
}

// The map keeps pointers to the elements of entries, so that vector must not grow, shrink or be
// reordered afterwards. An entry without a path or with a known id is logged and left out, and the
// loop goes on with the next one.
void CMenuManagerBase::AddResources(std::vector<CMenuResource>& entries, std::map<int, CMenuResource*>& db) {
    for (size_t i = 0; i < entries.size(); i++) {
        CMenuResource& entry = entries[i];
        if (entry.menuPath.empty())
            LogEmpty("prefabs", i, this);
        else if (!db.emplace(entry.menuId, &entry).second)
            LogDoubled(entry.menuId, this);
        else
            entry.Init(*this);
    }
}

void CMenuManagerBase::InitMenus() {
    AddResources(resourcesMenus, resourceMenusDb);
    for (size_t i = 0; i < inGameMenus.size(); i++) {
        CMenuBase* menu = inGameMenus[i].Get();
        if (!menu) {
            LogEmpty("ingame menus", i, this);
            continue;
        }
        // The first menu with an id keeps it. A second one ends the whole method, so the menus
        // after it and the templates are not registered.
        if (!menusDb.emplace(menu->GetMenuId(), menu).second)
            return LogDoubled(menu->GetMenuId(), this);
        menu->Init(*this, false);
    }
    MakeMenus(menuTemplates, menusDb);
}

// Popups have their own maps, so a popup and a menu may share an id.
void CMenuManagerBase::InitPopups() {
    AddResources(resourcesPopups, resourcePopupsDb);
    MakeMenus(popupTemplates, popupsDb);
}

template <class T>
void CMenuManagerBase::MakeMenus(const std::vector<CMenuReference>& templates, std::map<int, Ref<T>>& db) {
    for (size_t i = 0; i < templates.size(); i++) {
        const CMenuBase* original = templates[i].Menu.Get();
        if (!original) {
            LogEmpty("prefabs", i, this);
            continue;
        }
        // The id is read from the template, so a doubled one is noticed before an instance is
        // created.
        int id = original->GetMenuId();
        if (db.contains(id))
            return LogDoubled(id, this);
        // The cast matters for popups, where a template may hold a menu that is not a CPopupBase.
        // For T = CMenuBase it accepts every created menu.
        if (T* menu = dynamic_cast<T*>(MakeMenu(templates[i]))) {
            // Registered before its Init, so the menu can already be found by id while it
            // initialises.
            db[id] = menu;
            menu->Init(*this, false);
        } else {
            CEngineDebug::LogError(Format("Menu s id {0} není popup!", id), this);
        }
    }
}

CMenuBase* CMenuManagerBase::MakeMenu(const CMenuReference& reference) {
    return Instantiate(reference.Menu.Get(),
                       reference.OverrideParent ? reference.OverrideParent.Get() : menuParent.Get());
}

// Finding menus

bool CMenuManagerBase::HasMenu(CMenuId id) const { return menusDb.contains(id) || resourceMenusDb.contains(id); }

// A menu from the scene or from a template wins over a path entry with the same id. Because the
// second lookup may load the menu, even a mere check such as CanQueueMenuOpen can cause loading.
CMenuBase* CMenuManagerBase::GetMenu(CMenuId id) {
    if (auto known = menusDb.find(id); known != menusDb.end())
        return known->second.Get();
    auto resource = resourceMenusDb.find(id);
    return resource != resourceMenusDb.end() ? resource->second->Menu() : nullptr;
}

CPopupBase* CMenuManagerBase::GetPopupMenu(CMenuId id) {
    auto known = popupsDb.find(id);
    return known != popupsDb.end() ? known->second.Get() : nullptr;
}

CMenuBase* CMenuManagerBase::TopMenu() const {
    // Goes from the end, where the topmost menu is, and skips empty references, which stay in the
    // list until the next OnMenuClose. With three entries it visits 2, 1, 0; with none the loop
    // does not start.
    for (size_t i = openedMenus.size(); i-- > 0;)
        if (CMenuBase* menu = openedMenus[i].Get())
            return menu;
    return nullptr;
}

bool CMenuManagerBase::IsOnStack(int id) const {
    return std::ranges::any_of(openedMenus,
                               [id](const Ref<CMenuBase>& menu) { return menu && menu->GetMenuId() == id; });
}

// A menu counts from the start of its opening until OnMenuClose removes it, so also while it is
// closing. A request that still waits in the queue does not count.
bool CMenuManagerBase::IsMenuActive(CMenuId id) const {
    auto* opening = dynamic_cast<const CMenuOpenAction*>(currentProcessingMenu.get());
    return (opening && opening->MenuId == id) || IsOnStack(id);
}

bool CMenuManagerBase::IsActive() const { return TopMenu() || currentProcessingMenu; }

// Looks only at the stack, unlike IsActive: a menu that is still opening for the first time is not
// counted yet.
bool CMenuManagerBase::IsActiveExceptOverlay() const {
    return std::ranges::any_of(openedMenus, [](const Ref<CMenuBase>& menu) { return menu && !menu->IsOverlayMenu(); });
}

bool CMenuManagerBase::IsPopupActive() const { return currentProcessingPopup || !queuedPopups.empty(); }

void CMenuManagerBase::OpenMenuRaw(CMenuId id) {
    if (CMenuBase* menu = GetMenu(id))
        menu->EnableMenuRaw();
    else
        CEngineDebug::LogError(Format("Menu s id {0} není v databázi", id), this);
}

void CMenuManagerBase::PreloadMenu(CMenuId id) {
    if (resourceMenusDb.contains(id))
        StartRoutine(Preload(id));
    else
        CEngineDebug::LogError(Format("Menu s id {0} není v databázi, ktaže nemůže být preloadnuto", id), this);
}

Routine CMenuManagerBase::Preload(int id) {
    CMenuResource* resource = resourceMenusDb.at(id);
    LoadRequest<CMenuBase> load = Content::LoadAsync<CMenuBase>(resource->menuPath);
    co_await load;
    // GetMenu may have made the menu while the load was running. The loaded template is then
    // dropped, so that no second instance appears.
    if (resource->Made())
        co_return;
    resource->MenuTemplate = load.Result();
    resource->Make();
}

void CMenuManagerBase::UnloadMenu(CMenuId id) {
    auto known = resourceMenusDb.find(id);
    if (known == resourceMenusDb.end())
        return Log::Info(Format("Menu s id {0} není v databázi, ktaže nemůže být unloadnuto", id), this);
    // Made is used instead of Menu, which could load the menu just to unload it again.
    CMenuBase* menu = known->second->Made();
    if (!menu)
        return;
    if (menu->MenuState() != EMenuState::Closed)
        return CEngineDebug::LogError(Format("Menu s id {0} není zavřené, takže nemůže být unloadnuto", id), this);
    known->second->Unload();
}

// Requests

void CMenuManagerBase::SetCurrentProcessingMenu(Request request) { currentProcessingMenu = std::move(request); }

// A menu that allows several instances passes at once. For a single one the stack, the running
// request and the queue are searched in this order, and the result tells where the id was found.
// For example, with an open request for 5 waiting behind another one, asking for 5 again gives
// MenuAlreadyInQueue.
EMenuResult CMenuManagerBase::CanQueueMenuOpen(int id) {
    const CMenuBase* menu = GetMenu(id);
    if (!menu)
        return EMenuResult::Denied;
    if (!menu->SingeInstanceOnly())
        return EMenuResult::Success;
    if (IsOnStack(id))
        return EMenuResult::MenuAlreadyOpened;
    auto opens = [id](const Request& request) {
        auto* opening = dynamic_cast<const CMenuOpenAction*>(request.get());
        return opening && opening->MenuId == id;
    };
    if (opens(currentProcessingMenu))
        return EMenuResult::MenuAlreadyOpening;
    return std::ranges::any_of(queuedActions, opens) ? EMenuResult::MenuAlreadyInQueue : EMenuResult::Success;
}

void CMenuManagerBase::OpenMenu(CMenuId id, OnMenu onSuccess, OnResult onFail, bool closeCurrent,
                                std::optional<int> strategy) {
    // Only logs. For an unknown id the check below yields Denied, which ends the method and
    // informs the caller through onFail.
    if (!GetMenu(id))
        CEngineDebug::LogError(Format("Menu s id {0} není v databázi", id), this);
    if (EMenuResult result = CanQueueMenuOpen(id); result != EMenuResult::Success)
        return Call(onFail, result);
    // Reached only after the check above, so a rejected request leaves the current menu open. The
    // close goes into the queue ahead of the open.
    if (closeCurrent) {
        auto* close = CMenuActionFactory<CMenuCloseCurentAction>::Get();
        // Not moved, because the open request below needs the same callback.
        close->BaseInit(onFail);
        Append(Request(close));
    }
    // The factory gives a plain pointer; wrapping it in a Request makes the queue its owner and
    // lets it return to the pool.
    auto* open = CMenuActionFactory<CMenuOpenAction>::Get();
    open->InitMenuAction(id, std::move(onSuccess), std::move(onFail));
    open->StrategyId = strategy;
    Append(Request(open));
    ProcessQueuedActions();
}

void CMenuManagerBase::CloseMenu(CMenuId id, OnMenu onComplete, OnResult onFail) {
    auto* close = CMenuActionFactory<CMenuCloseAction>::Get();
    close->InitMenuAction(id, std::move(onComplete), std::move(onFail));
    Append(Request(close));
    ProcessQueuedActions();
}

// Success means that a close was requested, and its outcome comes later through the callbacks. The
// other results are only returned, without calling onFail. A popup on screen also blocks Escape,
// because IsProcessing covers both slots.
EMenuResult CMenuManagerBase::TryEscapeCurrentMenu(OnMenu onComplete, OnResult onFail) {
    if (IsProcessing())
        return EMenuResult::AnotherMenuIsProcessing;
    CMenuBase* top = TopMenu();
    if (!top)
        return EMenuResult::NoMenusToClose;
    if (EMenuResult result = top->CanCloseByEscape(); result != EMenuResult::Success)
        return result;
    CloseMenu(top->GetMenuId(), std::move(onComplete), std::move(onFail));
    return EMenuResult::Success;
}

void CMenuManagerBase::CloseAllMenus() {
    // The ids are collected first, because CloseMenu may change openedMenus during the loop. If 4
    // is opening above 1 and 2, closes for 4, 1 and 2 are queued and wait until 4 has opened.
    std::vector<int> ids;
    if (auto* opening = dynamic_cast<const CMenuOpenAction*>(currentProcessingMenu.get()))
        ids.push_back(opening->MenuId);
    for (const Ref<CMenuBase>& menu : openedMenus)
        if (menu)
            ids.push_back(menu->GetMenuId());
    for (int id : ids)
        CloseMenu(id);
}

void CMenuManagerBase::Append(Request request) { queuedActions.push_back(std::move(request)); }

void CMenuManagerBase::ProcessQueuedActions() {
    while (!currentProcessingMenu && !queuedActions.empty()) {
        // Taken out before it runs: its callbacks may call OpenMenu, which appends to the same
        // vector and may enter this loop again. The request would otherwise move in memory or be
        // executed twice.
        Request request = std::move(queuedActions.front());
        queuedActions.erase(queuedActions.begin());
        // False means there is nothing to wait for, either because the request failed or because
        // it is already finished, so the next one follows at once.
        if (!TryExecuteAction(*request))
            continue;
        bool isOpening = dynamic_cast<const CMenuOpenAction*>(request.get());
        bool isClosing = dynamic_cast<const CMenuCloseAction*>(request.get());
        // Both events depend on the queue being empty behind this request, not on the number of
        // open menus. Of two waiting opens, only the second can raise the event.
        if (queuedActions.empty() && isOpening)
            OnFirstMenuOpenStart();
        if (queuedActions.empty() && isClosing)
            OnLastMenuCloseStart();
        if (isOpening || isClosing)
            currentProcessingMenu = std::move(request); // replaces a request that a callback may have started meanwhile
    }
}

bool CMenuManagerBase::TryExecuteAction(CMenuActionBase& request) {
    if (auto* open = dynamic_cast<CMenuOpenAction*>(&request))
        return TryOpen(*open);
    if (auto* close = dynamic_cast<CMenuCloseAction*>(&request))
        return TryClose(*close);
    // A new kind of request needs its own branch before this line.
    Require(dynamic_cast<CMenuCloseCurentAction*>(&request), "Unknown kind of menu action");
    return TryCloseCurrentMenu() == EMenuResult::Success;
}

// Returns true if the menu is now opening; the request then ends together with the animation.
bool CMenuManagerBase::TryOpen(CMenuOpenAction& request) {
    // Held as a Ref and tested again after each step, since the callback or the opening may
    // destroy the menu.
    Ref<CMenuBase> menu = GetMenu(request.MenuId);
    EMenuResult result = menu ? menu->CanOpen() : EMenuResult::Denied;
    if (result != EMenuResult::Success) {
        Call(request.OnFail, result);
        return false;
    }
    Call(request.OnComplete, *menu);
    if (menu)
        menu->EnableMenu(request.StrategyId);
    // Read after EnableMenu: a menu that is no longer in the Opening state must not take the slot,
    // as the queue would wait for a report that has already been made.
    return menu && menu->MenuState() == EMenuState::Opening;
}

bool CMenuManagerBase::TryClose(CMenuCloseAction& request) {
    if (TryCloseSpecificMenu(request.MenuId) != EMenuResult::Success) {
        Call(request.OnFail, EMenuResult::None);
        return false;
    }
    // Success may also mean that only a waiting open request was removed. OnComplete still runs
    // then, but the state is not Closing, so the slot stays free.
    Ref<CMenuBase> menu = GetMenu(request.MenuId);
    if (menu)
        Call(request.OnComplete, *menu);
    return menu && menu->MenuState() == EMenuState::Closing;
}

EMenuResult CMenuManagerBase::TryCloseCurrentMenu() {
    if (IsProcessing())
        return EMenuResult::AnotherMenuIsProcessing;
    CMenuBase* top = TopMenu();
    if (!top)
        return EMenuResult::NoMenusToClose;
    EMenuResult result = top->CanClose();
    if (result == EMenuResult::Success)
        top->DisableMenu();
    return result;
}

EMenuResult CMenuManagerBase::TryCloseSpecificMenu(int id) {
    // Checks only the slot of menus, so a popup on screen does not block this close, while it does
    // block TryCloseCurrentMenu.
    if (currentProcessingMenu)
        return EMenuResult::AnotherMenuIsProcessing;
    // From the top, so that of several instances with one id the uppermost is closed. If it
    // refuses, the lower ones are not tried.
    for (size_t i = openedMenus.size(); i-- > 0;) {
        CMenuBase* menu = openedMenus[i].Get();
        if (!menu || menu->GetMenuId() != id)
            continue;
        EMenuResult result = menu->CanClose();
        if (result == EMenuResult::Success)
            menu->DisableMenu();
        return result;
    }
    // The menu is not open, but its opening may still be waiting; then that request is cancelled.
    // With opens for 3 and 7 in the queue, closing 7 leaves just the one for 3.
    auto waiting = std::ranges::find_if(queuedActions, [id](const Request& request) {
        auto* open = dynamic_cast<const CMenuOpenAction*>(request.get());
        return open && open->MenuId == id;
    });
    if (waiting == queuedActions.end())
        return EMenuResult::NoMenusToClose;
    queuedActions.erase(waiting);
    return EMenuResult::Success;
}

void CMenuManagerBase::EndRequest() {
    if (currentProcessingMenu) {
        // The slot has to be empty before the queue continues, because the loop there runs only
        // without a current request. The assignment also returns the finished request to its pool.
        currentProcessingMenu = nullptr;
        ProcessQueuedActions();
    }
}

void CMenuManagerBase::OnMenuOpen(CMenuBase& menu) {
    // A menu reopened while it was closing is already in the list.
    std::erase(openedMenus, Ref<CMenuBase>(&menu));
    openedMenus.push_back(&menu);
    // Comes after the change of the stack, because the next request starts inside this call and
    // has to see the new top menu.
    EndRequest();
}

void CMenuManagerBase::OnMenuClose(CMenuBase& menu) {
    std::erase_if(openedMenus, [&](const Ref<CMenuBase>& opened) { return !opened || opened == &menu; });
    EndRequest();
    // Asked after EndRequest, which may have started the next opening. When menu 2 replaces menu 1
    // that way, the slot is taken again and the event is not raised.
    if (!IsActive())
        OnLastMenuCloseEnd();
}

// Popups

std::string CMenuManagerBase::SQueuedPopup::ToText() const {
    return Format("{0} {1}", Strategy ? ::ToText(*Strategy) : "", Popup ? Popup->Name() : "");
}

int CMenuManagerBase::CPopupPriorityComparer::Compare(const SQueuedPopup& x, const SQueuedPopup& y) {
    // Higher priority goes first. Equal priorities give 1 in both directions, which the sort reads
    // as neither being first, so they keep their order of arrival: 5, 5, 8 becomes 8 and then the
    // two fives as requested. Both popups must exist.
    return x.Popup->Priority() > y.Popup->Priority() ? -1 : 1;
}

void CMenuManagerBase::OpenPopup(CMenuId popupId, std::optional<int> strategy) {
    CPopupBase* popup = GetPopupMenu(popupId);
    if (!popup)
        return CEngineDebug::LogError(Format("Popup s id {0} nebyl nalezen v databázi", popupId), this);
    // There is no check for duplicates: the same popup may be queued repeatedly and is then shown
    // again.
    queuedPopups.push_back({strategy, popup});
    ProcessQueuedPopups();
}

void CMenuManagerBase::ProcessQueuedPopups() {
    for (;;) {
        // Has to precede the sort, because Compare uses the popups without a null check.
        std::erase_if(queuedPopups, [](const SQueuedPopup& queued) { return !queued.Popup; });
        if (queuedPopups.empty())
            return OnAllPopupsClosed();
        if (currentProcessingPopup)
            return;
        if (queuedPopups.size() == 1)
            OnFirstPopupsOpen();
        std::ranges::stable_sort(queuedPopups, [](const SQueuedPopup& x, const SQueuedPopup& y) {
            return CPopupPriorityComparer::Compare(x, y) < 0;
        });
        SQueuedPopup next = queuedPopups.front();
        queuedPopups.erase(queuedPopups.begin());
        // A popup that refuses is dropped, not put back, and the loop tries the next one. If it
        // was the last, OnAllPopupsClosed follows.
        if (next.Popup->CanOpen() != EMenuResult::Success)
            continue;
        // Set before EnableMenu, so that a popup requested during the opening waits, and a close
        // reported from within it finds the slot to clear.
        currentProcessingPopup = next;
        return next.Popup->EnableMenu(next.Strategy);
    }
}

bool CMenuManagerBase::CloseCurrentPopup() {
    if (!currentProcessingPopup)
        return false;
    // Only asks the popup to close. The slot is freed by OnPopupClose, and the next popup does not
    // start before that.
    if (currentProcessingPopup->Popup)
        currentProcessingPopup->Popup->DisableMenu();
    return true;
}

void CMenuManagerBase::OnPopupClose(CPopupBase&) {
    // Emptied first, or ProcessQueuedPopups would return without showing the next popup.
    currentProcessingPopup.reset();
    ProcessQueuedPopups();
}

void CMenuManagerBase::OnDestroy() {
    menusDb.clear();
    // These entries point into resourcesMenus and do not own anything, so clearing the map
    // destroys no menu.
    resourceMenusDb.clear();
    popupsDb.clear();
    resourcePopupsDb.clear();
    openedMenus.clear();
    queuedActions.clear();
    queuedPopups.clear();
}

void CMenuManagerBase::OnBuild(BuildContext& context) {
    std::map<int, int> menus, popups;
    auto take = [&](const CMenuBase* menu, std::map<int, int>& ids) {
        // The counter is read before it is raised: the first menu with an id reads 0 and passes,
        // the second reads 1 and is reported, and so is each further one.
        if (menu && ids[menu->GetMenuId()]++)
            context.Error(Format("two menus have the id {0}", menu->GetMenuId()), this);
    };
    auto complete = [&](std::vector<CMenuResource>& entries, std::map<int, int>& ids) {
        for (CMenuResource& entry : entries) {
            const CMenuBase* original = Content::Load<CMenuBase>(entry.menuPath);
            if (!original)
                context.Error("there is no menu '" + entry.menuPath + "'", this);
            else
                entry.menuId = original->GetMenuId();
            take(original, ids);
        }
    };
    // Menus from paths, the scene and templates are counted together, so an id shared between
    // these lists is reported here, although Init keeps path entries in a map of their own.
    complete(resourcesMenus, menus);
    complete(resourcesPopups, popups);
    for (const Ref<CMenuBase>& menu : inGameMenus)
        take(menu.Get(), menus);
    for (const CMenuReference& reference : menuTemplates)
        take(reference.Menu.Get(), menus);
    for (const CMenuReference& reference : popupTemplates)
        take(reference.Menu.Get(), popups);
}
