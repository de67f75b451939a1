/*
 * Declares a menu manager with test menus, popups and parts, for tests that compare the order of
 * callbacks. Whatever happens adds a word to one string, which Heard returns and empties. A test
 * adds its menus and popups first, then calls Begin, and steps the world to let transitions run.
 */
#pragma once
#include "tests/TestWorld.h"
#include "tests/platform/TestContentReader.h"
#include "ui/menus/CMenuManagerBase.h"
#include "ui/menus/CPopupBase.h"
#include "ui/menus/IMenuPart.h"

ENUM(ETestMenu, int32_t, Map, Bag, Shop)

// Menus whose callbacks are recorded.
class CTestMenu : public CMenuBase {
    DESCRIBED(CTestMenu)

public:
    // A field instead of a constant, so one class can stand for different menus.
    int GetMenuId() const override { return id; }
    const EnumType& GetMenuEnumType() const override { return EnumOf<ETestMenu>(); }
    // Lets a test forbid closing; otherwise the usual rules apply.
    EMenuResult CanClose() override { return refuses ? EMenuResult::Denied : CMenuBase::CanClose(); }

    int id = 0;
    bool refuses = false;
};
class CTestPopup final : public CPopupBase {
    DESCRIBED(CTestPopup)

public:
    int GetMenuId() const override { return id; }
    const EnumType& GetMenuEnumType() const override { return EnumOf<ETestMenu>(); }

    int id = 0;
};
class CTestMenus final : public CMenuManagerBase {
    DESCRIBED(CTestMenus)
};
class CTestPart final : public Component, public IMenuPart {
    DESCRIBED(CTestPart)

public:
    // One sign marks the start of a transition, two its end, so "part+ part++" is a complete
    // opening.
    void InitMenuPart() override { Say("init"); }
    void OnMenuOpenStart() override { Say("part+"); }
    void OnMenuOpenEnd() override { Say("part++"); }
    void OnMenuCloseStart() override { Say("part-"); }
    void OnMenuCloseEnd() override { Say("part--"); }

    // Null records nothing. A test that wants the words of a part must point this to its string.
    std::string* heard = nullptr;
    bool fails = false;

private:
    void Say(std::string_view what) {
        // Checked first, so a failing part leaves no word behind.
        Require(!fails, "This part fails");
        if (heard)
            *heard += std::string(what) + " ";
    }
};

// A menu manager whose menus fade in 0.25 s, and a record of the callbacks.
class MenuManagerFixture : public testing::Test {
protected:
    MenuManagerFixture();

    CTestMenu& AddMenu(int id, std::string_view transition = "fade", TestWorld::Fields fields = {});
    void AddPopup(int id, int priority);
    // Adds an element to an authored list of references.
    static void Append(Component& to, std::string_view list, Object* one);
    void Begin() { menus.Init(); }
    std::string Heard() { return std::exchange(heard, ""); }
    std::function<void(CMenuBase&)> Told(std::string_view word);
    std::function<void(EMenuResult)> Failed();

    TestWorld world;
    TestContentReader author;
    // Spawned by `world`, which must therefore be declared before it.
    CTestMenus& menus = world.Spawn<CTestMenus>();
    std::string heard;

private:
    void Prepare(CMenuBase& menu, std::string_view transition);
    // Owns the popup templates, as the manager's list merely refers to them.
    std::vector<std::unique_ptr<SceneObject>> templates;
};
