/*
 * Sends open, close and popup requests to a menu manager and checks the order of callbacks, the
 * menu states and the results of refused requests. A test adds its menus first, then calls Begin,
 * then makes requests through menus and lets transitions play with world.Run. Callbacks append
 * words to the shared string heard, and Heard() returns what was gathered since its last call, so
 * one expectation covers one stage. An error message that a test provokes is announced with
 * world.Expect before the step that causes it.
 */
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "tests/ui/menus/MenuManagerFixture.h"

using Menus = MenuManagerFixture;

TEST_F(Menus, CallbacksRunInAFixedOrder) {
    auto& map = AddMenu(0);
    map.Get<CTestPart>()->heard = &heard;
    auto say = [this](std::string_view word) {
        // The suffix records whether the menu's object was active at the moment of the call, so
        // the expected text checks the order of activation as well as the order of callbacks.
        return Bind(&menus, [this, word](CMenuBase& menu) {
            heard += std::string(word) + (menu.GetObject().IsActive() ? " " : "(hidden) ");
        });
    };
    map.AddOnOpenAttempt(say("mayOpen"));
    map.AddOnMenuOpenStart(say("opens"));
    map.AddOnMenuOpenEnd(say("opened"));
    map.AddOnCloseAttempt(say("mayClose"));
    map.AddOnMenuCloseStart(say("closes"));
    map.AddOnMenuCloseEnd(say("closed"));
    Begin();
    EXPECT_FALSE(map.GetObject().IsActive());

    menus.OpenMenu(0, Told("chosen"), Failed());
    // The attempt is the one step that sees an inactive object. The requester's callback then runs
    // before the part and the menu's own start callbacks, and the manager's FirstOpens comes last,
    // all within OpenMenu.
    EXPECT_EQ(Heard(), "mayOpen(hidden) chosen part+ opens FirstOpens ");
    EXPECT_EQ(map.MenuState(), EMenuState::Opening);
    // A menu is listed as opened when its transition has ended, not when the request is accepted.
    EXPECT_TRUE(menus.OpenedMenus().empty());
    world.Run(0.5f);
    EXPECT_EQ(Heard(), "part++ opened ");
    EXPECT_TRUE(menus.IsActive() && menus.IsMenuActive(0));

    menus.CloseMenu(0, Told("agreed"), Failed());
    // On closing, the part is told before the menu's start callbacks and the requester after them,
    // the reverse of opening.
    EXPECT_EQ(Heard(), "mayClose part- closes agreed LastCloses ");
    world.Run(0.5f);
    // "closed" has no "(hidden)", so the object is still active during the end callbacks and is
    // switched off after them.
    EXPECT_EQ(Heard(), "part-- closed AllClosed ");
    EXPECT_FALSE(map.GetObject().IsActive() || menus.IsActive());
}

TEST_F(Menus, WithoutATransitionOpenAndCloseImmediately) {
    AddMenu(0, "");
    AddMenu(1, "");
    Begin();
    menus.OpenMenu(0);
    menus.OpenMenu(1);
    // No time passes between the two requests. If the first opening were still running, the second
    // would wait in the queue and the size would be less than 2.
    EXPECT_EQ(menus.OpenedMenus().size(), 2u);
    EXPECT_FALSE(menus.CurrentProcessingMenu());
    menus.CloseAllMenus();
    EXPECT_FALSE(menus.IsActive());
}

TEST_F(Menus, IgnorePressesWhileTheyOpenOrClose) {
    CTestMenu& map = AddMenu(0);
    Begin();
    auto& button = *map.GetObject().Add<Button>();
    int presses = 0;
    button.clicked.Add(Bind(&map, [&] { presses++; }));
    // Returns the presses counted since the last call and resets the counter, so the expectations
    // don't depend on each other.
    auto pressed = [&] {
        button.Press();
        return std::exchange(presses, 0);
    };
    // The second round shows that closing leaves the menu ready to block presses again during its
    // next opening.
    for (int opening = 0; opening < 2; opening++) {
        menus.OpenMenu(0);
        EXPECT_EQ(pressed(), 0);
        world.Run(0.5f);
        EXPECT_EQ(pressed(), 1);
        menus.CloseMenu(0);
        EXPECT_EQ(pressed(), 0);
        world.Run(0.5f);
    }
    // Opening this way skips the transition, so the button works at once, without world.Run.
    menus.OpenMenuRaw(0);
    EXPECT_EQ(pressed(), 1);
}

TEST_F(Menus, OpenAndCloseDespiteAnException) {
    auto& map = AddMenu(0);
    Begin();
    map.Get<CTestPart>()->fails = true;
    // Has to be announced before OpenMenu, because the part fails while the menu is being opened.
    world.Expect("This part fails");
    menus.OpenMenu(0);
    world.Run(0.5f);
    // The exception must not leave the menu in Opening, which would also keep the manager busy and
    // make the escape below fail.
    EXPECT_EQ(map.MenuState(), EMenuState::Opened);
    EXPECT_EQ(menus.TryEscapeCurrentMenu(), EMenuResult::Success);
    world.Run(0.5f);
    EXPECT_FALSE(map.GetObject().IsActive() || menus.IsActive());
}

TEST_F(Menus, RequestsAreQueuedOrRefused) {
    auto& map = AddMenu(0);
    AddMenu(1);
    Begin();
    // Of these four requests the first starts, the second is refused as already opening, the third
    // waits in the queue, and the fourth is refused because the third is waiting.
    menus.OpenMenu(0, Told("map"), Failed());
    menus.OpenMenu(0, Told("map"), Failed());
    menus.OpenMenu(1, Told("bag"), Failed());
    menus.OpenMenu(1, Told("bag"), Failed());
    EXPECT_EQ(menus.TryEscapeCurrentMenu(), EMenuResult::AnotherMenuIsProcessing);
    EXPECT_EQ(Heard(), "map FirstOpens MenuAlreadyOpening MenuAlreadyInQueue ");
    // Long enough for the rest of the first opening and the whole of the queued one. The second
    // menu's success callback runs when its turn comes, not when it was requested.
    world.Run(1);
    EXPECT_EQ(Heard(), "bag FirstOpens ");
    menus.OpenMenu(0, Told("map"), Failed());
    EXPECT_EQ(Heard(), "MenuAlreadyOpened ");

    map.refuses = true;
    // Two different reasons give the same result None: menu 0 is open but refuses, and no menu 2
    // was added. The success callback is not run in either case.
    menus.CloseMenu(0, Told("closed"), Failed());
    menus.CloseMenu(2, Told("closed"), Failed());
    EXPECT_EQ(Heard(), "None None ");
    world.Expect("Menu s id 7 není v databázi");
    menus.OpenMenu(7, Told("nothing"), Failed());
    EXPECT_EQ(Heard(), "Denied ");
    // A refused or unknown request must not stay in the queue, where it would hold up later ones.
    EXPECT_TRUE(menus.QueuedActions().empty());
}

TEST_F(Menus, ReplaceTheTopMenuAndCancelQueuedRequests) {
    auto& map = AddMenu(0);
    AddMenu(1);
    AddMenu(2);
    Begin();
    menus.OpenMenu(0, nullptr, Failed(), true); // opens although there is nothing to replace
    world.Run(0.5f);
    // Replacing begins by closing the top menu; the new one opens after that has finished.
    menus.OpenMenu(1, nullptr, Failed(), true);
    EXPECT_EQ(map.MenuState(), EMenuState::Closing);
    menus.CloseMenu(2); // cancels the request that follows it
    menus.OpenMenu(2, Told("shop"), Failed());
    EXPECT_EQ(menus.QueuedActions().size(), 2u);
    world.Run(1);
    EXPECT_FALSE(menus.IsMenuActive(0) || menus.IsMenuActive(2));
    EXPECT_TRUE(menus.IsMenuActive(1));
    // Neither "shop" nor a failure is heard, so a cancelled request ends silently. LastCloses and
    // AllClosed are missing too: a replacement doesn't count as closing the last menu.
    EXPECT_EQ(Heard(), "FirstOpens FirstOpens ");
}

TEST_F(Menus, CallbacksMayOpenAndCloseMenus) {
    auto& map = AddMenu(0);
    auto& bag = AddMenu(1);
    Begin();
    // Asks for the closing while the manager is still handling the end of the opening, so map
    // closes by itself each time it opens.
    map.AddOnMenuOpenEnd(Bind(&menus, [&](CMenuBase& menu) { menu.QueuCloseThisMenu(); }));
    bool again = true;
    // The flag is true once, so the first closing opens menu 0 again and the second opens menu 1,
    // which has no callback that closes it.
    menus.OnLastMenuCloseEnd.Add(Bind(&menus, [&] { menus.OpenMenu(std::exchange(again, false) ? 0 : 1); }));
    world.Expect("an error in a callback");
    menus.OpenMenu(0, [&](CMenuBase&) { throw std::runtime_error("an error in a callback"); });
    // Covers five transitions of at most 0.5 s: menu 0 opens and closes twice, then menu 1 opens.
    world.Run(3);
    EXPECT_EQ(map.MenuState(), EMenuState::Closed);
    EXPECT_EQ(bag.MenuState(), EMenuState::Opened);
    EXPECT_EQ(menus.OpenedMenus().size(), 1u);
    EXPECT_FALSE(menus.CurrentProcessingMenu());
}

TEST_F(Menus, AnimationsCanBeReversed) {
    auto& map = AddMenu(0, "fade", {{"singeInstanceOnly", false}});
    Begin();
    auto alpha = [&] { return map.Get<CanvasGroup>()->Alpha(); };
    menus.OpenMenu(0);
    world.Run(0.5f);
    menus.CloseMenu(0);
    world.Run(0.1f);
    // After 0.1 s the fade is about half way, which gives the reversal a value clearly different
    // from 0 and 1.
    float half = alpha();
    EXPECT_GT(half, 0.3f);
    EXPECT_LT(half, 0.7f);
    // Called on the menu itself, past the manager, while it is fading out. The fade must turn
    // round from its current alpha instead of jumping to either end.
    map.EnableMenu({}); // as if opened again
    EXPECT_NEAR(alpha(), half, 0.1f);
    world.Run(0.5f);
    EXPECT_EQ(menus.OpenedMenus().size(), 1u) << "an open menu must not be listed twice";
    menus.CloseMenu(0);
    world.Run(0.5f);
    EXPECT_FALSE(menus.IsActive());

    menus.OpenMenu(0);
    world.Run(0.1f);
    // The opposite case: an opening is turned into a closing, after which the manager must not
    // list the menu as open.
    map.DisableMenu();
    EXPECT_EQ(map.MenuState(), EMenuState::Closing);
    world.Run(0.5f);
    EXPECT_EQ(map.MenuState(), EMenuState::Closed);
    EXPECT_FALSE(menus.IsActive());
}

TEST_F(Menus, HidingOrDestroyingAnOpeningMenuDoesntBlockTheManager) {
    SceneObject& page = SceneObject::Create("Page");
    auto& map = AddMenu(0);
    auto& bag = AddMenu(1);
    map.GetTransform().SetParent(&page.GetTransform());
    Begin();
    // Hides the page in the middle of a transition and shows it again. The manager must be free as
    // soon as the page is hidden, since an inactive menu can't play its transition to the end.
    auto switchPage = [&] {
        page.SetActive(false);
        EXPECT_FALSE(menus.CurrentProcessingMenu());
        page.SetActive(true);
    };
    menus.OpenMenu(0);
    world.Run(0.1f);
    switchPage();
    // The interrupted opening jumps to its end, with full alpha, although no more time has passed.
    EXPECT_EQ(map.MenuState(), EMenuState::Opened);
    EXPECT_EQ(map.Get<CanvasGroup>()->Alpha(), 1);
    menus.CloseMenu(0);
    world.Run(0.1f);
    switchPage();
    EXPECT_EQ(map.MenuState(), EMenuState::Closed);
    // The page is active again here, so this shows that the closed menu's own object was switched
    // off.
    EXPECT_FALSE(map.GetObject().IsActive());

    page.SetActive(false);
    menus.OpenMenu(0);
    page.SetActive(true);
    EXPECT_EQ(map.Get<CanvasGroup>()->Alpha(), 1) << "it was opened while its page was hidden";
    menus.CloseMenu(0);
    world.Run(1);

    menus.OpenMenu(0);
    // Waits in the queue behind menu 0, which is still opening when its page is destroyed.
    menus.OpenMenu(1);
    world.Run(0.1f);
    // Destroys map together with the page, so map must not be used from here on. The bag is not
    // under the page and survives.
    Destroy(&page);
    world.Run(0.5f);
    EXPECT_EQ(bag.MenuState(), EMenuState::Opened) << "the queued menu should open";
}

TEST_F(Menus, InactiveMenusInContentAreReportedAndStillOpen) {
    auto& map = AddMenu(0);
    SceneObject& inactive = SceneObject::Create("Sleeper", &menus.GetTransform());
    inactive.SetActive(false);
    auto& bag = *inactive.Add<CTestMenu>();
    bag.id = 1;
    // The list becomes map, an empty entry, bag and map again. Counting from 0, the empty entry is
    // number 1, which the first message names; the repeated map causes the message about id 0.
    Append(menus, "inGameMenus", nullptr);
    Append(menus, "inGameMenus", &bag);
    Append(menus, "inGameMenus", &map);
    world.Expect("Polozka 1 v ingame menus menumanageru není vyplněná !");
    world.Expect("Menu Sleeper je defaultně vypnuté!");
    world.Expect("Menu s id 0 je již v databázi");
    Begin();
    menus.OpenMenu(1);
    // Its object was inactive until now, so opening has to activate it as well as change the
    // state.
    EXPECT_EQ(bag.MenuState(), EMenuState::Opened);
    EXPECT_TRUE(inactive.IsActive());
}

TEST_F(Menus, MenusThatStayActiveHideByTheirCanvasGroup) {
    auto& map = AddMenu(0, "fade", {{"useSetActive", false}});
    Begin();
    EXPECT_TRUE(map.GetObject().IsActive());
    // The object stays active while closed, so the menu has to be invisible and must let the
    // pointer through.
    EXPECT_EQ(map.Get<CanvasGroup>()->Alpha(), 0);
    EXPECT_FALSE(map.Get<CanvasGroup>()->CatchesPointer());
    menus.OpenMenuRaw(0);
    EXPECT_EQ(map.Get<CanvasGroup>()->Alpha(), 1);
    // Opened past the manager's requests, the menu counts as active itself while the manager still
    // reports no active menu.
    EXPECT_TRUE(map.IsActive());
    EXPECT_FALSE(menus.IsActive());
}

TEST_F(Menus, PopupsOpenByPriorityThenInOrder) {
    for (int id : {1, 2, 5, 6})
        AddPopup(id, id / 5);
    Begin();
    for (int id : {1, 2, 5, 6}) {
        menus.GetPopupMenu(id)->AddOnMenuOpenStart(
            Bind(&menus, [this](CMenuBase& menu) { heard += ToText(menu.GetMenuId()) + " "; }));
        menus.OpenPopup(id);
    }
    EXPECT_EQ(menus.TryEscapeCurrentMenu(), EMenuResult::AnotherMenuIsProcessing);
    // One round per popup: half a second to finish opening, then half a second to close and let
    // the next one start.
    for (int i = 0; i < 4; i++) {
        world.Run(0.5f);
        EXPECT_TRUE(menus.CloseCurrentPopup());
        world.Run(0.5f);
    }
    // Popup 1 starts at once because nothing else is waiting. Then 5 and 6 overtake 2 by priority
    // and keep the order in which they were requested.
    EXPECT_EQ(Heard(), "FirstPopup 1 5 6 FirstPopup 2 NoPopups ");
    EXPECT_FALSE(menus.IsPopupActive() || menus.IsActive());
    EXPECT_FALSE(menus.CloseCurrentPopup());
    world.Expect("Popup s id 9 nebyl nalezen v databázi");
    menus.OpenPopup(9);
}
