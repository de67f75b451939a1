#pragma once
#include "engine/CExtendedBehaviour.h"
#include "ui/menus/CMenuResource.h"
#include "ui/menus/EMenuResult.h"
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <type_traits>

class BuildContext;
class CMenuBase;
class CPopupBase;

// The id of a menu. Each kind of manager has its own enumeration of ids.
class CMenuId {
public:
    constexpr CMenuId(int id) : id(id) {}
    template <class E>
    requires std::is_enum_v<E>
    constexpr CMenuId(E id) : id(static_cast<int>(id)) {}
    constexpr operator int() const { return id; }
    std::string ToText() const { return std::to_string(id); }

private:
    int id;
};

// Manages all menus of one layer of the screen: processes requests to open and close them one after another, keeps the
// stack of open menus, and shows popups by priority.
class CMenuManagerBase : public CExtendedBehaviour {
    DESCRIBED(CMenuManagerBase)

public:
    using OnMenu = std::function<void(CMenuBase&)>;
    using OnResult = std::function<void(EMenuResult)>;

    CMenuManagerBase();
    ~CMenuManagerBase() override;

    // Called by the owner of the scene.
    virtual void Init();

    // onSuccess runs before the menu opens, to set its content.
    virtual void OpenMenu(CMenuId id, OnMenu onSuccess = nullptr, OnResult onFail = nullptr, bool closeCurrent = false,
                          std::optional<int> strategy = {});
    void ReplaceMenu(CMenuId id) { OpenMenu(id, nullptr, nullptr, true); } // closes the current one first
    void CloseMenu(CMenuId id, OnMenu onComplete = nullptr, OnResult onFail = nullptr);
    EMenuResult TryEscapeCurrentMenu(OnMenu onComplete = nullptr, OnResult onFail = nullptr);
    void CloseAllMenus();
    void OpenMenuRaw(CMenuId id); // shows it immediately, without animation and request

    bool HasMenu(CMenuId id) const;
    CMenuBase* GetMenu(CMenuId id); // loads it if necessary; null for an unknown id
    bool IsMenuActive(CMenuId id) const;
    bool IsActive() const;
    bool IsActiveExceptOverlay() const;
    virtual int GetBaseMenuId() const { return 0; }

    // Only for menus that are loaded from a path.
    void PreloadMenu(CMenuId id);
    void UnloadMenu(CMenuId id);

    virtual void OpenPopup(CMenuId popupId, std::optional<int> strategy = {});
    bool CloseCurrentPopup();
    CPopupBase* GetPopupMenu(CMenuId id);
    bool IsPopupActive() const;

    Listeners<> OnAllPopupsClosed;
    Listeners<> OnFirstPopupsOpen;
    Listeners<> OnFirstMenuOpenStart;
    Listeners<> OnLastMenuCloseStart;
    Listeners<> OnLastMenuCloseEnd;

    virtual void OnMenuOpenStart(CMenuBase&) {} // called by each menu and popup before it appears
    // Called by the menus when they have opened or closed.
    void OnMenuOpen(CMenuBase& menu);
    virtual void OnMenuClose(CMenuBase& menu);
    void OnPopupClose(CPopupBase& popup);

    struct CMenuReference {
        DESCRIBED(CMenuReference)
        Ref<CMenuBase> Menu;
        Ref<Transform> OverrideParent;
    };

    // Requests are pooled and return to their pool automatically.
    class CMenuActionBase;
    class CMenuAction;
    class CMenuOpenAction;
    class CMenuCloseAction;
    class CMenuCloseCurentAction;
    template <class T> class CMenuActionFactory;
    struct BackToPool {
        void operator()(CMenuActionBase* request) const;
    };
    using Request = std::unique_ptr<CMenuActionBase, BackToPool>;
    struct SQueuedPopup {
        std::optional<int> Strategy;
        Ref<CPopupBase> Popup;
        std::string ToText() const;
    };
    struct CPopupPriorityComparer {
        static int Compare(const SQueuedPopup& x, const SQueuedPopup& y);
    };

    const std::vector<Ref<CMenuBase>>& OpenedMenus() const { return openedMenus; } // the topmost menu is the last
    const std::vector<Request>& QueuedActions() const { return queuedActions; }
    const CMenuActionBase* CurrentProcessingMenu() const { return currentProcessingMenu.get(); }
    void SetCurrentProcessingMenu(Request request);
    const std::vector<SQueuedPopup>& QueuedPopups() const { return queuedPopups; }
    const std::optional<SQueuedPopup>& CurrentProcessingPopup() const { return currentProcessingPopup; }
    void SetCurrentProcessingPopup(std::optional<SQueuedPopup> popup) { currentProcessingPopup = popup; }

    EMenuResult CanQueueMenuOpen(int id);
    void Append(Request request);
    void ProcessQueuedActions();
    void ProcessQueuedPopups();
    EMenuResult TryCloseCurrentMenu();
    EMenuResult TryCloseSpecificMenu(int id);

    void OnBuild(BuildContext& context);

protected:
    void OnDestroy() override;

private:
    void InitMenus();
    void InitPopups();
    void AddResources(std::vector<CMenuResource>& entries, std::map<int, CMenuResource*>& db);
    template <class T> void MakeMenus(const std::vector<CMenuReference>& templates, std::map<int, Ref<T>>& db);
    CMenuBase* MakeMenu(const CMenuReference& reference);
    bool TryExecuteAction(CMenuActionBase& request);
    bool TryOpen(CMenuOpenAction& request);
    bool TryClose(CMenuCloseAction& request);
    CMenuBase* TopMenu() const;
    bool IsOnStack(int id) const;
    bool IsProcessing() const { return currentProcessingMenu || currentProcessingPopup; }
    void EndRequest();
    Routine Preload(int id);

    // authored
    std::vector<Ref<CMenuBase>> inGameMenus;   // already in the scene
    std::vector<CMenuReference> menuTemplates; // created by Init
    std::vector<CMenuResource> resourcesMenus; // loaded on first use
    std::vector<CMenuReference> popupTemplates;
    std::vector<CMenuResource> resourcesPopups;
    Ref<Transform> menuParent; // parent of created menus; none: the manager

    std::vector<Ref<CMenuBase>> openedMenus;
    std::vector<Request> queuedActions;
    Request currentProcessingMenu;
    std::vector<SQueuedPopup> queuedPopups;
    std::optional<SQueuedPopup> currentProcessingPopup;
    std::map<int, Ref<CMenuBase>> menusDb;
    std::map<int, CMenuResource*> resourceMenusDb;
    std::map<int, Ref<CPopupBase>> popupsDb;
    std::map<int, CMenuResource*> resourcePopupsDb;
};
