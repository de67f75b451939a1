#pragma once
#include "ui/menus/CMenuBase.h"

// A menu that is loaded on first use.
struct CMenuResource {
    DESCRIBED(CMenuResource)

    void Init(CMenuManagerBase& manager);
    CMenuBase* Menu(); // creates it if necessary; null if its template is missing
    void Make();       // from the loaded template
    CMenuBase* Made() const { return menu.Get(); }
    void Unload();

    // authored; the content build fills menuId from the template
    int menuId = 0;
    std::string menuPath;
    Ref<Transform> parent;

    Ref<CMenuBase> MenuTemplate;
    Ref<CMenuManagerBase> Manager;

private:
    Ref<CMenuBase> menu;
};
