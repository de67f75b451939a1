/*
 * Opens the pages, menus and HUD parts of the game in each language and checks by geometry that
 * their texts can be read. Labels covers the main menu, on several screen shapes too, and
 * RunLabels covers the menus of a run. Both open something, let time pass until its layout has
 * settled, and hand it to ExpectReadable, which measures the visible letters and compares them
 * with their background and with the other labels. The language is a global setting, so both
 * fixtures put English back when a test ends.
 */
#include "account/CLocalUserInfo.h"
#include "agents/player/CPlayer.h"
#include "agents/player/CPlayerReference.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/CUILoadingScreen.h"
#include "app/menus/settings/CUiMenuSettings.h"
#include "app/settings/CSettings.h"
#include "app/widgets/CUIGameTips.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/CResources.h"
#include "data/ids/EAbilityId.h"
#include "data/ids/EItemId.h"
#include "data/ids/EPerkId.h"
#include "hud/CUiHighlightEffectBase.h"
#include "hud/CUiHighlightEffectController.h"
#include "hud/CUiHud.h"
#include "hud/CUiIngameTutorialTooltip.h"
#include "hud/CUiRoomCompletedGraphics.h"
#include "hud/menus/CUiMenuAirDrop.h"
#include "hud/menus/CUiMenuDeadPrepper.h"
#include "hud/menus/CUiMenuIngameCoach.h"
#include "hud/menus/CUiMenuIngameGift.h"
#include "hud/menus/CUiMenuLevelUp.h"
#include "hud/menus/CUiMenuLuckyWheel.h"
#include "menus/champions/CChampionDetailMenu.h"
#include "menus/crates/CCrateRecapitulationMenu.h"
#include "menus/shop/CExpirationMenuOverlay.h"
#include "menus/shop/CPurchaseConfirmMenu.h"
#include "platform/device/Device.h"
#include "platform/device/Screen.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectMask.h"
#include "platform/ui/ScrollView.h"
#include "server/CAccount.h"
#include "tests/hud/RunMenusFixture.h"
#include "tests/menus/MainMenuFixture.h"
#include "ui/menus/CMenuConfirmDialog.h"

namespace {
// Goes through the settings menu as a player would, then waits until the global settings report
// the new language, so callers can measure texts right after it returns.
void Choose(TestWorld& world, ELanguage language) {
    auto& menus = CBaseGame::Instance()->PersistentMenuManager();
    static_cast<CUiMenuSettings*>(menus.GetMenu(EMenuPersistent::Settings))->SetLanguage(language);
    world.WaitFor([=] { return CSettings::Global().Language() == language; });
}

// The name becomes part of the test's name, so it may hold only letters and digits.
struct SPhone {
    std::string name;
    Vec2 screen;
    float notch, homeBar; // pixels
};
// The empty name leaves the language alone as the test's name.
const SPhone usual{"", {1080, 1920}, 0, 0};
// The two extremes of width to height: 1080 / 2520 is about 0.43 and 1536 / 2048 is 0.75, while
// the usual phone has about 0.56.
const SPhone narrowest{"Narrowest", {1080, 2520}, 96, 60}, widest{"Widest", {1536, 2048}, 72, 60};

// Texts must not be cut off, leave their background or overlap others, in any language.
class Labels : public MainMenuFixture, public testing::WithParamInterface<std::tuple<ELanguage, SPhone>> {
protected:
    // The order matters: the phone is described before the menu opens, the account is filled
    // before it is fetched, and the language is switched last, on the open menu.
    Labels() {
        const auto& [language, phone] = GetParam();
        DeviceProfile& profile = Device::Profile();
        std::tie(profile.screen, profile.notch, profile.homeBar) = std::tie(phone.screen, phone.notch, phone.homeBar);
        Screen::SetSize(Screen::Native());
        SignIn();
        Change([](CAccount& own) {
            CTransportUserInfo& info = own.info;
            info.playerProgress = {EChapterId::Chapter12, EChapterId::Chapter12, 44};
            info.level = info.lastSeenlevel = 60;
            info.actualHardCurrency = 12345;
            // Long amounts make the number labels wide, which is the hard case for the layout.
            info.actualSoftCurrency = 1234567;
            own.goldenSafe = 12345;
            info.perks = {{EPerkId::MoreEnergy1}, {EPerkId::Businessman}}; // both unlock further perks
            info.customPlayerData.push_back({ECustomPlayerData::SkillsPerksButtonAnimateSeen, true});
            own.bonusPackTime = ServerNow() + 86400; // so that no offer covers the page
        });
        Fetch();
        Open();
        Choose(world, language);
    }
    // The setting outlives the fixture and would reach the next test. The base class is destroyed
    // after this body, so its world can still run here.
    ~Labels() override { Choose(world, ELanguage::En); }

    // Visits the tabs one by one and calls itself for a page that has tabs of its own. A non-null
    // whole is measured in place of the single inner page.
    void CheckPages(CVandTabsMenu& tabs, const Component* whole, const std::string& where);
    void CheckDescriptions(CChampionDetailMenu& page);
};

// The same for the menus of a run.
class RunLabels : public RunMenusFixture, public testing::WithParamInterface<ELanguage> {
protected:
    void SetUp() override {
        // The base has to set up first, because Choose runs its world.
        RunMenusFixture::SetUp();
        Choose(world, GetParam());
    }
    void TearDown() override { Choose(world, ELanguage::En); }

    // Runs for a second after opening, so that texts are measured at rest and not while the menu
    // moves in. The returned menu belongs to the manager.
    CMenuBase& Open(EMenuIngame menu, const std::function<void(CMenuBase&)>& init) {
        menus->OpenMenu(menu, init, nullptr, true);
        world.Run(1);
        return *menus->GetMenu(menu);
    }
};

// Holds a pointer into the page and is valid only while the page stays unchanged, which is the
// case within one call of ExpectReadable.
struct SLabel {
    const Text* text;
    Rect bounds;
};
// Corner 0 is the lower left one and corner 2 the upper right one. Corners (10, 20) and (110, 50)
// give x 10, y 20, width 100 and height 30.
Rect BoundsAround(const std::array<Vec3, 4>& corners) {
    return {corners[0].x, corners[0].y, corners[2].x - corners[0].x, corners[2].y - corners[0].y};
}
// Rectangles that don't meet give a negative width or height, which callers must test. Spans 0 to
// 10 and 15 to 20 give x 15 and width -5.
Rect Intersection(const Rect& a, const Rect& b) {
    const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::min(a.Right(), b.Right()) - x, std::min(a.Top(), b.Top()) - y};
}
// Checks the text itself and then its parents up to the root. Each group's alpha is compared on
// its own; the values aren't multiplied along the way.
bool IsSeen(const Text& text) {
    if (!text.GetObject().IsActiveInTree() || !text.IsEnabled() || text.GetColor().a < 0.05f)
        return false;
    for (const Transform* at = &text.GetTransform(); at; at = at->Parent()) {
        const auto* group = at->Get<CanvasGroup>();
        const auto* canvas = at->Get<Canvas>();
        if ((group && group->Alpha() < 0.05f) || (canvas && !canvas->IsEnabled()))
            return false;
    }
    return true;
}
// Builds the path from the element upwards and stops before the root, whose name is left out: a
// Title in Page below the root gives "/Page/Title".
std::string PathOf(const Component& element) {
    std::string path;
    for (const Transform* at = &element.GetTransform(); at->Parent(); at = at->Parent())
        path = "/" + std::string(at->GetObject().Name()) + path;
    return path;
}
// The bounds of the letters, without what a scrolling list hides.
Rect BoundsOf(const Text& text) {
    // A width of zero means that no letter has been taken in yet.
    Rect bounds{};
    for (int i = 0; i < text.CharacterCount(); i++) {
        const Rect letter = BoundsAround(text.CharacterCorners(i));
        // Characters without width have nothing to show, and their position mustn't stretch the
        // bounds.
        if (letter.width <= 0)
            continue;
        // The first letter replaces the empty rectangle; joining it with that one would pull the
        // bounds towards the origin. Letters at 10 to 18 and 20 to 30 then give x 10 and width 20.
        if (bounds.width <= 0)
            bounds = letter;
        const float x = std::min(bounds.x, letter.x), y = std::min(bounds.y, letter.y);
        bounds = {x, y, std::max(bounds.Right(), letter.Right()) - x, std::max(bounds.Top(), letter.Top()) - y};
    }
    // Every mask above the text cuts the bounds further. A text scrolled out of its list ends with
    // a width or height of zero or less, by which ExpectReadable skips it.
    for (Transform* at = text.GetTransform().Parent(); at; at = at->Parent())
        if (at->Get<RectMask>())
            bounds = Intersection(bounds, BoundsAround(RectTransform::Of(at)->Corners()));
    return bounds;
}

// The button or panel behind the text; null if it stands on an icon or directly on the page.
const Image* BackgroundOf(const Text& text) {
    // The nearest visible image decides. If it isn't sliced, the search ends there and doesn't go
    // on to a larger panel further up.
    for (const Transform* at = text.GetTransform().Parent(); at; at = at->Parent())
        if (const auto* image = at->Get<Image>(); image && image->IsEnabled() && image->GetColor().a > 0.05f)
            return image->IsSliced() ? image : nullptr;
    return nullptr;
}
// Looks at the left and right edges only; a text without a background can't leave one. With a
// background from 100 to 300, a right edge at 310 passes and one at 313 doesn't.
bool LeavesItsBackground(const Text& text, const Rect& bounds) {
    const Image* background = BackgroundOf(text);
    if (!background)
        return false;
    const Rect room = BoundsAround(background->GetRectTransform().Corners());
    constexpr float space = 12; // a line may end with a space
    return bounds.x < room.x || bounds.Right() > room.Right() + space;
}

// Gathers the visible labels one after another and compares each with those before it, so each
// pair is tested once. The checks don't stop the test, so one run reports every bad label of the
// page.
void ExpectReadable(const Component& page, const std::string& where) {
    std::vector<SLabel> all;
    for (const Text* text : page.AllInChildren<Text>()) {
        if (text->GetText().empty() || !IsSeen(*text))
            continue;
        const Rect bounds = BoundsOf(*text);
        if (bounds.width <= 0 || bounds.height <= 0)
            continue;
        const std::string name = where + ": \"" + text->GetText() + "\" at " + PathOf(*text);
        EXPECT_FALSE(text->CutsWords()) << "cut: " << name;
        // Three dots at the end count as a shortened text, wherever they come from.
        EXPECT_FALSE(text->Overflows() || text->GetText().ends_with("...")) << "too long: " << name;
        EXPECT_FALSE(LeavesItsBackground(*text, bounds)) << "outside its background: " << name;
        for (const SLabel& other : all) {
            const Rect overlap = Intersection(bounds, other.bounds);
            const bool isSameText = other.text->GetText() == text->GetText();
            // Bounds may touch a little: an overlap 30 wide and 10 high passes, one 30 wide and 13
            // high fails. Labels with equal text may lie on each other.
            EXPECT_FALSE(overlap.width > 4 && overlap.height > 12 && !isSameText)
                << "overlap: " << name << " and \"" << other.text->GetText() << "\" at " << PathOf(*other.text);
        }
        // Added after the comparison, so that a label never meets itself.
        all.push_back({text, bounds});
    }
}

// For an icon and a text beside each other that have no background.
void ExpectOnScreen(const Transform& row) {
    // The row must have children with both names. Their whole rectangles are measured, not the
    // letters, and only against the left and right edges of the screen.
    for (const char* part : {"Icon", "Text"}) {
        const Rect bounds = BoundsAround(RectTransform::Of(row.Find(part))->Corners());
        EXPECT_TRUE(bounds.x >= 0 && bounds.Right() <= static_cast<float>(Screen::Current().width))
            << PathOf(row) << ": \"" << row.Find("Text")->Get<Text>()->GetText() << "\"";
    }
}
} // namespace

void Labels::CheckDescriptions(CChampionDetailMenu& page) {
    for (const EChampionId champion : EnumValues<EChampionId>()) {
        if (champion == EChampionId::None)
            continue;
        // Fills the same page anew for each champion; the step after it lets the new texts be laid
        // out before they are measured.
        page.Set(champion, false, CChampionsMenu::EBackButtonBehaviour::None);
        world.Step();
        for (const char* part : {"SafeArea/Paper/Story", "SafeArea/Paper/Story below"}) // one of them is empty
            ExpectReadable(*page.GetTransform().Find(part), std::string(EnumName(champion)));
    }
}

// Each page of the menu, with its inner pages.
void Labels::CheckPages(CVandTabsMenu& tabs, const Component* whole, const std::string& where) {
    for (int i = 0; i < static_cast<int>(tabs.Tabs().size()); i++) {
        tabs.SwitchTabs(i, false);
        WaitUntilIdle();
        world.Run(0.8f); // until it has slid in
        CVandTabContent* page = tabs.Tabs()[static_cast<size_t>(i)].Content.Get();
        // At the top level whole is null and the page itself is measured. For inner tabs the
        // outermost page is passed down, so the texts around the inner page are checked together
        // with it.
        const Component* shown = whole ? whole : page;
        const std::string name = where + "/" + std::string(page->GetObject().Name());
        if (auto* inner = dynamic_cast<CVandTabsMenu*>(page)) {
            CheckPages(*inner, shown, name);
            // The inner call has already measured this page once for each of its tabs.
            continue;
        }
        ExpectReadable(*shown, name);
        for (auto* overlay : page->AllInChildren<CExpirationMenuOverlay>()) {
            // Makes the overlay appear by a condition that holds; the opposite condition below
            // takes it back, so that it doesn't cover the page in later checks.
            overlay->Init([] { return true; });
            world.Step();
            ExpectReadable(*overlay, name);
            overlay->Init([] { return false; });
        }
        if (auto* champions = dynamic_cast<CChampionDetailMenu*>(page))
            CheckDescriptions(*champions);
        for (ScrollView* list : page->AllInChildren<ScrollView>())
            for (float position = 0.9f; position > -0.05f; position -= 0.1f) {
                list->SetVertical(position);
                world.Run(0.05f);
                ExpectReadable(*list, name);
            }
    }
}

TEST_P(Labels, FitOnEveryPage) { CheckPages(Pages(), nullptr, ""); }

TEST_P(Labels, FitInEveryMenu) {
    CMainMenuManager& menus = *Menu().MainMenuManager();
    // Given to every menu that is opened, but the cast lets only the crate summary react; it gets
    // a reward to show.
    const auto fill = [](CMenuBase& opened) {
        CTransportReward crate;
        crate.reward.goldenSafeCurrency = 120;
        if (auto* summary = dynamic_cast<CCrateRecapitulationMenu*>(&opened))
            summary->Set({crate, ECurrencyModificationSource::None, nullptr}, {});
    };
    for (const EMenuMain menu : EnumValues<EMenuMain>()) {
        // Not every id has a menu in this manager.
        if (!menus.GetMenu(menu))
            continue;
        menus.OpenMenu(menu, fill, nullptr, true);
        world.Run(0.5f);
        ExpectReadable(*menus.GetMenu(menu), std::string(EnumName(menu)));
    }

    CPurchaseConfirmMenu& question = CPurchaseConfirmMenu::Current();
    question.SetBattlePassNextTier({});
    world.Run(0.5f);
    ExpectReadable(question, "next tier");
    // Looks the part up and measures it on each call, because the widths may change with every
    // item.
    const auto widthOf = [&](const char* part) {
        return BoundsAround(RectTransform::Of(question.GetTransform().Find(part))->Corners()).width;
    };
    for (const EItemId item : CConfigGameValues::items().allItemIds) {
        question.SetItem(1, 0, {}, 1, item);
        world.Step();
        // The plate with the item's name must stay narrower than the sheet it belongs to.
        EXPECT_LT(widthOf("Sheet/Nameplate"), widthOf("Sheet")) << EnumName(item);
    }

    auto& dialogs = CBaseGame::Instance()->PersistentMenuManager();
    dialogs.OpenMenu(EMenuPersistent::Dialog);
    auto& dialog = static_cast<CMenuConfirmDialog&>(*dialogs.GetMenu(EMenuPersistent::Dialog));
    for (const char* title :
         {"Dialog.Exit.Header", "Dialog.LoadFromSave.Header", "Dialog.Error.ReturnToMenuTitle", "Dialog.Error.Header",
          "Dialog.Error.Offline.Header", "Dialog.Error.Maintence.Header", "Dialog.Error.PlayerLocked.Header",
          "Dialog.Error.Purchase.ServerOffline.Header", "Dialog.Error.Purchase.Refused.Header",
          "Dialog.BadVersion.Header", "Dialog.AccountDeletion.Header", "Menu.DeleteAccount.Title"}) {
        // One open dialog is reused and only its title changes. The plate is then measured against
        // the screen, not against the sheet.
        dialog.SetHeaderText(title);
        world.Run(0.1f);
        const Rect plate = BoundsAround(RectTransform::Of(dialog.GetTransform().Find("Sheet/Nameplate"))->Corners());
        EXPECT_TRUE(plate.x >= 0 && plate.Right() <= static_cast<float>(Screen::Current().width)) << title;
    }
}

TEST_P(RunLabels, FitInEveryLoadingTip) {
    CUILoadingScreen& screen = *CBaseGame::Instance()->PersistentMenuManager().LoadingScreen();
    screen.Init({}, true);
    world.Run(0.5f);
    // The tips are drawn at random, so the forty rounds are a sample and a rare failure may not
    // repeat.
    for (int i = 0; i < 40; i++) { // a random tip, never the same twice in a row
        screen.InChildren<CUIGameTips>()->SetTip(EChapterId::Chapter3);
        world.Step();
        ExpectReadable(screen, "");
    }
    // The loading screen belongs to the persistent menus and would otherwise stay over whatever
    // the next test shows.
    screen.SetActive(false);
}

TEST_P(RunLabels, FitInTheTutorialHints) {
    Begin("tutorial");
    world.Run(6); // until the champion has entered
    CUiHud& hud = *game->Hud();
    for (const char* key : {"UseJoystick", "KillEnemy", "ContinueToNextRoom"}) {
        hud.TutorialTooltip()->SetActive(true, "Ingame.Tutorial." + std::string(key),
                                         CUiIngameTutorialTooltip::FULL_OPEN_ANIM);
        world.Run(1);
        // Measures the whole HUD and not just the hint, so that a hint lying over another label is
        // found as well.
        ExpectReadable(hud, key);
    }
}

TEST_P(RunLabels, FitInEveryRunMenu) {
    // Takes arguments of any number and type, so it serves as the callback for all the menus
    // below.
    const auto ignore = [](auto...) {};
    const auto coach = [&](ECoachRewardType reward) {
        // Captures by value, because the reward is a parameter that is gone once coach has
        // returned, while the function is called later.
        return [=](CMenuBase& menu) { static_cast<CUiMenuIngameCoach&>(menu).InitOpening(reward, ignore); };
    };
    const std::pair<EMenuIngame, std::function<void(CMenuBase&)>> openings[] = {
        {EMenuIngame::Escape, {}},
        {EMenuIngame::Revive, {}},
        {EMenuIngame::Shop, {}},
        {EMenuIngame::Coach, coach(ECoachRewardType::MaxHp)},
        {EMenuIngame::Coach, coach(ECoachRewardType::Damage)},
        {EMenuIngame::Coach, coach(ECoachRewardType::AttackSpeed)},
        {EMenuIngame::AirDrop,
         [&](auto& menu) { static_cast<CUiMenuAirDrop&>(menu).InitOpening(EAbilityDropSource::AirDrop, ignore); }},
        {EMenuIngame::AirDropInfo, {}},
        {EMenuIngame::DeadPrepper, [&](auto& menu) { static_cast<CUiMenuDeadPrepper&>(menu).InitOpening(ignore); }},
        {EMenuIngame::LuckyWhell,
         [&](auto& menu) {
             // Parentheses make six equal rewards; in braces the 6 would be read as an element of
             // the list.
             static_cast<CUiMenuLuckyWheel&>(menu).InitWheel(std::vector<SLuckyWheelReward>(6, {{}, 50, {}, {}}),
                                                             ignore, true, false);
         }},
        {EMenuIngame::EndingScreen, {}},
        {EMenuIngame::ArenaEndingScreen, {}},
    };
    for (const auto& [menu, init] : openings) {
        ExpectReadable(Open(menu, init), std::string(EnumName(menu)));
        // Each menu is closed and given time to go, so that its texts aren't on screen with those
        // of the next one.
        menus->CloseAllMenus();
        world.Run(0.5f);
    }
}

TEST_P(RunLabels, FitBesideTheGainsOfARoom) {
    auto& panel = *game->Hud()->InChildren<CUiRoomCompletedGraphics>(true);
    panel.Set(588, 603); // in the last chapters
    world.Run(1);
    // Starting at 0 also makes the first part begin inside the left edge of the screen.
    float end = 0;
    // Relies on the parts being listed from left to right: each must begin after the right edge of
    // the one before it.
    for (const Graphic* part : panel.AllInChildren<Graphic>()) {
        // The panel's own graphic lies behind all the parts and would break that order.
        if (&part->GetObject() == &panel.GetObject())
            continue;
        const auto* text = dynamic_cast<const Text*>(part);
        // A text is measured by its letters, since its rectangle may be wider than what is written
        // in it.
        const Rect bounds = text ? BoundsOf(*text) : BoundsAround(part->GetRectTransform().Corners());
        EXPECT_GT(bounds.x, end) << PathOf(*part);
        end = bounds.Right();
    }
    // Keeps a margin of 16 at the right: if the last part ends at 400, the panel must reach beyond
    // 416.
    EXPECT_LT(end + 16, BoundsAround(RectTransform::On(panel).Corners()).Right());
}

TEST_P(RunLabels, FitOnTheBannerAtTheTimeLimit) {
    Transform& banner = *game->Hud()->GetTransform().Find("TimeIsUp");
    // Switched on directly, without playing until the time is up.
    banner.GetObject().SetActive(true);
    world.Run(0.5f);
    ExpectReadable(banner, "time limit");
}

TEST_P(RunLabels, FitBesideAHeroAtTheWall) {
    CPlayer& hero = *game->PlayerReference().Player;
    // Kept before the first move, so that both places are measured from the entrance. From the
    // current position, the second move of +11 would only undo the first one of -11.
    const Vec3 entrance = hero.Position();
    for (const float x : {-11.0f, 11.0f}) {
        hero.Teleport(entrance + Vec3{x, 0, 0}, {});
        for (const EHighlightEffectId effect : {EHighlightEffectId::LevelUp, EHighlightEffectId::SecondChance})
            game->HighlightEffectsController()->AddImmediately(effect, &hero);
        world.Run(0.3f);
        const auto shown = game->HighlightEffectsController()->AllInChildren<CUiHighlightEffectBase>();
        // Exactly two on either side: the effects of the first side mustn't remain beside those of
        // the second.
        EXPECT_EQ(shown.size(), 2u);
        for (const CUiHighlightEffectBase* effect : shown)
            ExpectOnScreen(*effect->GetTransform().Find("Body"));
    }
}

TEST_P(RunLabels, FitForEveryAbility) {
    const auto& menu = Open(EMenuIngame::Gift, [](CMenuBase& opened) {
        static_cast<CUiMenuIngameGift&>(opened).InitOpening(EAbilityId::Wolf, {}, [](EAbilityId) {});
    });
    // The menu is opened with one ability just to obtain a row, which then shows every ability in
    // turn.
    auto* row = menu.InChildren<CUiIngameAbilityRow>();
    for (const EAbilityId ability : CResources::GetAllAbilities()) {
        row->SetAbilityText(ability);
        world.Step();
        ExpectReadable(*row, std::string(EnumName(ability)));
    }
}

constexpr auto nameOfLanguage = [](const auto& language) { return std::string(EnumName(language.param)); };
// Joins language and phone, as in "DeWidest". The test framework requires the names within one
// instantiation to differ.
constexpr auto nameOfBoth = [](const auto& both) {
    const auto& [language, phone] = both.param;
    return std::string(EnumName(language)) + phone.name;
};
const auto everyLanguage = testing::ValuesIn(EnumValues<ELanguage>());
// The unusual screens are tried with these two languages only, which gives four combinations
// instead of two for every language.
const auto longest = testing::Values(ELanguage::De, ELanguage::Fr);
INSTANTIATE_TEST_SUITE_P(Of, Labels, testing::Combine(everyLanguage, testing::Values(usual)), nameOfBoth);
// The same suite is instantiated twice, so the prefix must differ from the "Of" above.
INSTANTIATE_TEST_SUITE_P(At, Labels, testing::Combine(longest, testing::Values(narrowest, widest)), nameOfBoth);
INSTANTIATE_TEST_SUITE_P(Of, RunLabels, everyLanguage, nameOfLanguage);
