#pragma once
#include "ui/menus/CMenuBase.h"

// A menu that is loaded when somebody first asks for it.
struct CMenuResource {
    DESCRIBED(CMenuResource)

    void Init(CMenuManagerBase& manager);
    CMenuBase* Menu(); // made now if need be; null when its template is missing
    void Make();       // from the template that has been loaded
    CMenuBase* Made() const { return menu.Get(); }
    void Unload();

    // authored; the id is taken from the template
    int menuId = 0;
    std::string menuPath;
    Ref<Transform> parent;

    Ref<CMenuBase> MenuTemplate;
    Ref<CMenuManagerBase> Manager;

private:
    Ref<CMenuBase> menu;
};
