/*
 * Creates one menu from its template the first time it is asked for, and keeps the instance until
 * Unload. Init must have run before, because Make hands the stored manager to the new menu.
 */
#include "ui/menus/CMenuResource.h"
#include "platform/content/Content.h"
#include "platform/scene/Transform.h"
#include "ui/menus/CMenuManagerBase.h"

DESCRIBE(CMenuResource)
    SOME_FIELDS(menuId, menuPath, parent)
END

void CMenuResource::Init(CMenuManagerBase& manager) {
    Manager = &manager;
    if (!parent)
        parent = &manager.GetTransform();
}

CMenuBase* CMenuResource::Menu() {
    if (!menu) {
        MenuTemplate = Content::Load<CMenuBase>(menuPath);
        Make();
    }
    return menu.Get();
}

void CMenuResource::Make() {
    if (menu || !MenuTemplate)
        return;
    menu = Instantiate(MenuTemplate.Get(), parent.Get());
    menu->Init(*Manager, true);
}

// Clears both references, so the next call of Menu loads the template again.
void CMenuResource::Unload() {
    if (menu)
        Destroy(&menu->GetObject());
    menu = nullptr;
    if (MenuTemplate)
        Content::Unload(&MenuTemplate->GetObject());
    MenuTemplate = nullptr;
}
