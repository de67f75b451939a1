/*
 * Plays through the demonstration scene with touches and the Back key and checks which menus
 * CGalleryManager reports as open. The fixture loads the scene and finds the manager; its helpers
 * tap elements by name, read their texts and open the dialog Leave. Menus open and close over
 * time, so nearly each action is followed by a run of the world before the state is checked. The
 * later tests cover loading on demand and the order in which a dialog closes and runs its action.
 */
#include "engine/texts/CTranslation.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/ScrollView.h"
#include "platform/ui/Text.h"
#include "tests/TestWorld.h"
#include "tests/content/gallery/CGallery.h"
#include "tests/content/gallery/CGalleryDialog.h"
#include "tests/content/gallery/CGalleryManager.h"
#include "ui/widgets/CUiCheckbox.h"

// The demonstration scene "gallery", used by touch.
class Gallery : public testing::Test {
protected:
    Gallery() {
        Scenes::Load("gallery");
        // Gives the first menu time to open, which the tests rely on.
        world.Run(0.6f);
        menus = Find::First<CGalleryManager>();
    }
    static RectTransform* Element(std::string_view name) {
        SceneObject* object = Find::ByName(name);
        EXPECT_TRUE(object) << name;
        return object ? RectTransform::Of(&object->GetTransform()) : nullptr;
    }
    // With a wait of 0 the caller can look at the state before the menu has closed.
    void Tap(std::string_view name, float wait = 0.6f) {
        world.Touch(MiddleOf(*Element(name)));
        if (wait > 0)
            world.Run(wait);
    }
    bool IsOpen(EGalleryMenu menu) const {
        CMenuBase* found = menus->GetMenu(menu);
        // A menu that is still opening or closing doesn't count, even if the manager already lists
        // it as active.
        return found && found->MenuState() == EMenuState::Opened && menus->IsMenuActive(menu);
    }
    static std::string TextOf(std::string_view name) { return Element(name)->InChildren<Text>()->GetText(); }

    // Opens the dialog. `heard` then records which action runs.
    void Ask(bool hasTwoButtons, bool hasNo) {
        // The two flags are copied, so the callback doesn't depend on the arguments of Ask.
        menus->OpenMenu(EGalleryMenu::Leave, [=, this](CMenuBase& menu) {
            auto& dialog = static_cast<CGalleryDialog&>(menu);
            if (hasTwoButtons)
                dialog.InitAsTwoButtons([this] { heard += "yes "; }, "Gallery.Leave.Content", {7});
            else
                dialog.InitAsOneButton([this] { heard += "ok "; }, "Gallery.Leave.Header");
            if (hasNo)
                dialog.SetNegativeAction([this] { heard += "no "; });
        });
        world.Run(0.5f);
    }

    // As the first member it exists before the constructor loads the scene and is destroyed last.
    TestWorld world;
    CGalleryManager* menus = nullptr;
    std::string heard;
};

TEST_F(Gallery, CanBeUsedByTouch) {
    ASSERT_TRUE(IsOpen(EGalleryMenu::Hunt));
    // The coins need longer than a menu to reach the counter.
    Tap("Hunt", 2.5f);
    EXPECT_EQ(TextOf("Counter"), "150") << "30 coins should have arrived";
    Tap("Armoury");
    EXPECT_TRUE(IsOpen(EGalleryMenu::Armoury) && !IsOpen(EGalleryMenu::Hunt));
    Tap("Previous");
    // Compared with the translation, not with a fixed word, so the check holds in each language.
    EXPECT_EQ(Find::ByName("Name")->Get<Text>()->GetText(), CTranslation::Instance()->GetText("Item.3.DisplayName"));
    Tap("Box");
    EXPECT_TRUE(Find::First<CUiCheckbox>()->IsSelected());
    auto* list = Find::First<ScrollView>();
    Vec2 middle = MiddleOf(list->GetTransform());
    world.Touch(middle, middle + Vec2{0, 150}, 0.2f);
    EXPECT_LT(list->Vertical(), 0.5f);
    Tap("Chapel", 1);
    // The Chapel opens above the Armoury and leaves it open, while the Armoury took the place of
    // the Hunt before.
    EXPECT_TRUE(IsOpen(EGalleryMenu::Chapel) && IsOpen(EGalleryMenu::Armoury));
    world.Press(Key::Escape);
    world.Run(1);
    EXPECT_FALSE(IsOpen(EGalleryMenu::Chapel));
    Tap("Back");
    EXPECT_TRUE(IsOpen(EGalleryMenu::Hunt) && !IsOpen(EGalleryMenu::Armoury));
    Tap("Bell", 0.4f);
    EXPECT_TRUE(menus->IsPopupActive());
    // No touch here: the popup must close by itself.
    world.Run(5);
    EXPECT_FALSE(menus->IsPopupActive());
    Tap("Leave");
    Tap("Yes");
    EXPECT_EQ(TextOf("Counter"), "0");
}

TEST_F(Gallery, ResourceMenusLoadOnDemandAndUnloadOnlyWhenClosed) {
    constexpr auto relics = EGalleryMenu::Relics;
    // A loaded menu is a child of the manager, so the number of children shows loading and
    // unloading.
    auto pages = [this] { return menus->GetTransform().ChildCount(); };
    int before = pages();
    menus->PreloadMenu(relics);
    world.Run(0.1f);
    EXPECT_EQ(pages(), before + 1);
    menus->OpenMenu(relics);
    world.Run(0.5f);
    EXPECT_TRUE(IsOpen(EGalleryMenu::Relics));
    // Unloading an open menu must be refused with this message. The menu has to be closed
    // completely first.
    world.Expect("není zavřené");
    menus->UnloadMenu(relics);
    world.Press(Key::Escape);
    world.Run(0.5f);
    menus->UnloadMenu(relics);
    world.Run(0.1f);
    EXPECT_EQ(pages(), before);
    // This time without preloading: opening alone must load the menu again.
    menus->OpenMenu(relics);
    world.Run(0.5f);
    EXPECT_TRUE(IsOpen(EGalleryMenu::Relics));
}

TEST_F(Gallery, DialogsRunOneActionAfterClosing) {
    struct Case {
        bool hasTwoButtons, hasNo;
        const char* pressed; // empty: the Back key
        const char* heard;
    };
    // Back counts as No if there is an action for it, as Ok in a dialog with one button, and
    // otherwise just closes the dialog.
    for (const Case& one :
         {Case{true, true, "Yes", "yes "}, Case{true, true, "No", "no "}, Case{true, true, "", "no "},
          Case{true, false, "", ""}, Case{false, false, "Ok", "ok "}, Case{false, false, "", "ok "}}) {
        SCOPED_TRACE(std::string(one.pressed) + " of " + (one.hasTwoButtons ? "two" : "one"));
        Ask(one.hasTwoButtons, one.hasNo);
        ASSERT_TRUE(IsOpen(EGalleryMenu::Leave));
        if (*one.pressed)
            Tap(one.pressed, 0);
        else
            world.Press(Key::Escape), world.Step();
        // The action waits until the dialog has closed.
        EXPECT_EQ(heard, "");
        // The dialog is already closing. If this tap counted, the first case would hear "no " as
        // well.
        if (one.hasTwoButtons)
            Tap("No", 0); // ignored
        world.Run(0.5f);
        // Emptying the record keeps the cases apart.
        EXPECT_EQ(std::exchange(heard, ""), one.heard);
    }
}

TEST_F(Gallery, BackDoesntConfirmADeletion) {
    Ask(true, true);
    // From now on Back must leave the dialog open, and only the button No declines.
    static_cast<CGalleryDialog*>(menus->GetMenu(EGalleryMenu::Leave))->SetNegativeDangerous();
    world.Press(Key::Escape);
    world.Run(0.5f);
    EXPECT_TRUE(IsOpen(EGalleryMenu::Leave));
    Tap("No");
    EXPECT_EQ(heard, "no ");
}

TEST_F(Gallery, ADialogClosesThoughItsActionFails) {
    menus->OpenMenu(EGalleryMenu::Leave, [this](CMenuBase& menu) {
        auto* dialog = static_cast<CGalleryDialog*>(&menu);
        dialog->InitAsOneButton(
            [this, dialog] {
                // The action replaces itself while it runs and then throws. The dialog must still
                // close and must keep the new action.
                dialog->SetConfirmAction([this] { heard += "never"; });
                throw std::runtime_error("an error in the action");
            },
            "");
    });
    world.Run(0.5f);
    world.Expect("an error in the action");
    Tap("Ok");
    EXPECT_FALSE(menus->IsMenuActive(EGalleryMenu::Leave));
    // Opened without a callback, so the dialog isn't set up again and still has the action from
    // above. Closing it from code runs that action, as Back does with one button.
    menus->OpenMenu(EGalleryMenu::Leave);
    world.Run(0.5f);
    menus->CloseMenu(EGalleryMenu::Leave);
    world.Run(0.5f);
    EXPECT_EQ(heard, "never") << "the action set by the first one should run at the next closing";
}
