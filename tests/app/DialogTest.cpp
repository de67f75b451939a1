/*
 * Checks the persistent dialog: questions queue up while it is open, and an error shows the
 * player's id with a shortened message. The first test writes "?" to a log when a question appears
 * and "!" when its button is used, so that the log proves the order.
 */
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUiMenuDialog.h"
#include "platform/ui/Text.h"
#include "tests/TestWorld.h"

// Questions and errors wait until the open dialog is closed.
TEST(PersistentDialog, ShowsQuestionsOneAfterAnother) {
    TestWorld world;
    CMenuManagerPersistent& menus = CBaseGame::Instance()->PersistentMenuManager();
    std::string events;
    auto ask = [&](const char* question) {
        menus.Ask([&events, question](CUiMenuDialog& dialog) {
            events += question + std::string("? ");
            dialog.InitAsOneButton([&events, question] { events += question + std::string("! "); }, "");
        });
    };
    // This dialog asks "third" when it is closed. By then "first" and "second" are already
    // waiting, so it comes last.
    menus.OpenMenu(EMenuPersistent::Dialog, [&](CMenuBase& menu) {
        static_cast<CUiMenuDialog&>(menu).InitAsOneButton([&] { ask("third"); }, "");
    });
    ask("first");
    world.Run(0.3f);
    ask("second");
    for (const char* soFar : {"", "first? ", "first? first! second? ", "first? first! second? second! third? "}) {
        world.Run(0.5f);
        EXPECT_EQ(events, soFar);
        // Escape triggers the only button, which adds the "!" and lets the next question appear.
        EXPECT_EQ(menus.TryEscapeCurrentMenu(), EMenuResult::Success);
    }
    world.Run(0.5f);
    EXPECT_FALSE(menus.IsActive());
}

TEST(PersistentDialog, ShowsThePlayerIdAndTheStartOfTheError) {
    TestWorld world;
    CMenuManagerPersistent& menus = CBaseGame::Instance()->PersistentMenuManager();
    Account().identificationId = "vale";
    menus.ShowError(std::runtime_error(std::string(700, 'x')));
    std::vector<std::string> read;
    for (const Text* text : menus.GetMenu(EMenuPersistent::Dialog)->AllInChildren<Text>(false))
        read.push_back(text->GetText());
    // Of the 700 characters, the first 500 are shown.
    EXPECT_EQ(std::ranges::count(read, "User id: 'vale'\n" + std::string(500, 'x') + "\n"), 1);
}
