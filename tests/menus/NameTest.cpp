/*
 * Checks the rename dialog from typing to payment: which names the field accepts, which changes
 * are free, and that a retry after a failed request costs nothing extra. The tests type with
 * Write, tap with Confirm and then look at the menu, the account and the map. Write and IsOpen let
 * the world run, so calling them also moves time on, while WaitUntilIdle marks the point from
 * which a server answer can be expected in the account.
 */
#include "app/menus/CMenuManagerPersistent.h"
#include "net/client/IAuthorizationService.h"
#include "platform/text/Format.h"
#include "platform/text/Utf8.h"
#include "platform/ui/Button.h"
#include "platform/ui/InputField.h"
#include "server/CAccount.h"
#include "server/CFaultScript.h"
#include "server/CLocalServer.h"
#include "tests/menus/MainMenuFixture.h"

namespace {
class Name : public MainMenuFixture {
protected:
    Name() {
        SignIn();
        Open();
    }
    static CMenuManagerPersistent& Menus() { return CBaseGame::Instance()->PersistentMenuManager(); }
    Transform& Sheet() { return *Menus().GetMenu(EMenuPersistent::ChangeName)->GetTransform().Find("SafeArea/Sheet"); }
    InputField& Field() { return *Sheet().Find("Field")->GetObject().Get<InputField>(); }
    // Opens the menu if needed and replaces the field's content. Clearing comes first, so that
    // nothing from an earlier call mixes with the new name. The name itself goes through the
    // field's Write, whose filtering the first test checks.
    void Write(std::string_view name) {
        if (!Menus().IsMenuActive(EMenuPersistent::ChangeName))
            Menus().OpenMenu(EMenuPersistent::ChangeName);
        world.Run(0.5f);
        Field().SetText("");
        Field().Write(name);
    }
    void Confirm() { world.Touch(MiddleOf(*Sheet().Find("Confirm"))); }
    bool IsFree() { return Sheet().Find("Confirm/Free")->GetObject().IsActive(); }
    // Half a second passes before the check, so that a menu that is closing has time to finish.
    // The call is therefore not a mere query.
    bool IsOpen() {
        world.Run(0.5f);
        return Menus().IsMenuActive(EMenuPersistent::ChangeName);
    }
    const std::string& OnTheMap() { return TextOf(Menu(), "Pages/Map/SafeArea/Card/Name"); }
};
} // namespace

TEST_F(Name, IsAcceptedOnlyIfValid) {
    // "ab" stays in the field but is too short to confirm, while three characters suffice. In the
    // third case the characters <, >, /, _ and ? are dropped but the letters of the tags stay,
    // which gives b + Vale + b.
    struct {
        const char *typed, *accepted;
        bool canConfirm;
    } cases[] = {{"ab", "ab", false},
                 {"abc", "abc", true},
                 {"<b>Va_le?</b>", "bValeb", true},
                 {"Brother Vale the Second", "Brother Vale the S", true}, // 18 characters
                 {"Žofie 司祭", "Žofie 司祭", true}};
    for (const auto& one : cases) {
        Write(one.typed);
        EXPECT_EQ(Field().GetText(), one.accepted);
        EXPECT_EQ(Sheet().Find("Confirm")->GetObject().Get<Button>()->IsInteractable(), one.canConfirm) << one.typed;
    }
    Write(account.playerName);
    Confirm();
    EXPECT_TRUE(IsOpen()) << "the name is unchanged";
}

// The first two changes are free. Later ones are charged once, even if the server fails first and the field has been
// changed meanwhile.
TEST_F(Name, IsShownImmediatelyAndChargedOnce) {
    for (const char* name : {"Wren", "Nell"}) {
        Write(name);
        EXPECT_TRUE(IsFree());
        Confirm();
        Confirm(); // a second tap has no effect
        EXPECT_FALSE(IsOpen());
        WaitUntilIdle();
        EXPECT_EQ(OnTheMap(), name);
    }
    EXPECT_EQ(account.usedNameChanges, 2);

    // Enough for two changes at 50 each but not for a third: 149, 99, 49.
    Change([](CAccount& own) { own.info.actualHardCurrency = 149; });
    Fetch();
    int gold = 149;
    for (const char* name : {"Oake", "Rook"}) { // the request is lost, then the response
        // handled is false in the first round, as 149 < 149 doesn't hold, and true in the second,
        // when gold is 99.
        CLocalServer::SetFaults({{.hit = EHit::ChangeNameRequest,
                                  .fault = EFault::error,
                                  .value = static_cast<int>(EErrorState::ConnectionTimeout),
                                  .handled = gold < 149}});
        Write(name);
        EXPECT_FALSE(IsFree());
        Confirm();
        gold -= 50;
        world.WaitFor([] { return Menus().IsMenuActive(EMenuPersistent::Dialog); });
        // The price is already taken off while the error is shown, and the check after the retry
        // expects the same amount.
        EXPECT_EQ(account.Gold(), gold);
        // The retry has to send the name that was confirmed. If it read the field again, it would
        // find nothing there and the wait for playerName below would fail.
        Field().SetText("");
        world.Run(0.5f);
        world.Touch(MiddleOf(*Menus().GetMenu(EMenuPersistent::Dialog)->GetTransform().Find("Sheet/Buttons/Yes")));
        world.WaitFor([&] { return account.playerName == name; });
        WaitUntilIdle();
        EXPECT_EQ(account.Gold(), gold);
        world.Run(0.5f); // the dialog closes
    }

    Write("Tilda");
    Confirm();
    EXPECT_TRUE(IsOpen()) << "not enough gold";
    EXPECT_EQ(account.Gold(), 49);
}

TEST_F(Name, QuickChangesCountTowardsTheFreeOnes) {
    Write("Wren");
    Confirm();
    EXPECT_FALSE(IsOpen());
    WaitUntilIdle();
    // The second answer is held back, so the account still has the old name when the menu opens
    // again. The pending change must be counted nevertheless, which leaves no free one for "Oake".
    CLocalServer::SetFaults({{.hit = EHit::ChangeNameRequest, .fault = EFault::delay, .value = 1}});
    Write("Nell");
    Confirm();
    EXPECT_FALSE(IsOpen());
    Write("Oake");
    EXPECT_EQ(account.playerName, "Wren") << "the last answer hasn't arrived";
    EXPECT_FALSE(IsFree());
    WaitUntilIdle();
    // "Oake" was typed but not confirmed, so it doesn't count.
    EXPECT_EQ(account.usedNameChanges, 2);
}
