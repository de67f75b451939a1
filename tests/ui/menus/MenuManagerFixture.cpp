/*
 * Describes the test components for the reflection and builds menus and popups in code, as
 * authored content would. The constructor prepares the transition "fade" and records the manager's
 * events as words in `heard`. AddMenu creates a menu in the scene, AddPopup a template; both go
 * through Prepare and end up in a list of the manager.
 */
#include "tests/ui/menus/MenuManagerFixture.h"
#include "platform/scene/Transform.h"
#include "platform/ui/CanvasGroup.h"
#include "ui/menus/CMenuStrategyBlend.h"

DESCRIBE(CTestMenu, CMenuBase)
    FIELDS(id)
END
DESCRIBE(CTestPopup, CPopupBase)
    FIELDS(id)
END
DESCRIBE(CTestMenus, CMenuManagerBase)
END
DESCRIBE(CTestPart, Component)
END

MenuManagerFixture::MenuManagerFixture() {
    // At speed 4 a fade takes 1 / 4 = 0.25 s, even while the game is paused.
    author.Read<CMenuStrategyBlend>("fade", R"({ "speed": 4, "ignoreTimescale": true })");
    auto say = [this](std::string_view word) {
        // The view is copied, not its characters, so `word` must be a literal or live as long as
        // the callback.
        return Bind(&menus, [this, word] { heard += std::string(word) + " "; });
    };
    menus.OnFirstMenuOpenStart.Add(say("FirstOpens"));
    menus.OnLastMenuCloseStart.Add(say("LastCloses"));
    menus.OnLastMenuCloseEnd.Add(say("AllClosed"));
    menus.OnFirstPopupsOpen.Add(say("FirstPopup"));
    menus.OnAllPopupsClosed.Add(say("NoPopups"));
}

CTestMenu& MenuManagerFixture::AddMenu(int id, std::string_view transition, TestWorld::Fields fields) {
    SceneObject& object = SceneObject::Create("Menu", &menus.GetTransform());
    object.SetActive(false); // activated when its fields are set
    auto& menu = *object.Add<CTestMenu>();
    menu.id = id;
    object.Add<CTestPart>();
    world.Set(menu, fields);
    Prepare(menu, transition);
    Append(menus, "inGameMenus", &menu);
    object.SetActive(true);
    return menu;
}

void MenuManagerFixture::Append(Component& to, std::string_view list, Object* one) {
    const Field* field = to.GetType().FindField(list);
    // Appending makes an empty element and returns its address; the element's type then stores the
    // reference and tells whether that worked.
    ASSERT_TRUE(field && field->type->element->refer(field->type->append(field->In(&to)), one));
}

void MenuManagerFixture::Prepare(CMenuBase& menu, std::string_view transition) {
    menu.GetObject().Add<CanvasGroup>();
    // An empty name leaves the menu without a transition.
    if (!transition.empty()) {
        std::string fault;
        auto node = ParseJson("{ \"strategies\": [\"" + std::string(transition) + "\"] }", &fault);
        ASSERT_TRUE(node && author.Fill(menu.GetType(), &menu, *node)) << fault << author.Why();
    }
}

void MenuManagerFixture::AddPopup(int id, int priority) {
    // The reference is to the object, not to its place in the vector, so it stays valid when the
    // vector grows.
    auto& original = *templates.emplace_back(SceneObject::CreateTemplate("Popup")).get();
    auto& popup = *original.Add<CTestPopup>();
    popup.id = id;
    world.Set(popup, {{"priority", priority}});
    Prepare(popup, "fade");
    const Field* list = menus.GetType().FindField("popupTemplates");
    // The elements of this list are structures around the reference, so Append can't fill them.
    static_cast<CMenuManagerBase::CMenuReference*>(list->type->append(list->In(&menus)))->Menu = &popup;
}

std::function<void(CMenuBase&)> MenuManagerFixture::Told(std::string_view word) {
    return [this, word](CMenuBase&) { heard += std::string(word) + " "; };
}
std::function<void(EMenuResult)> MenuManagerFixture::Failed() {
    return [this](EMenuResult result) { heard += EnumName(result) + " "; };
}
