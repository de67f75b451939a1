/*
 * Switches languages through the settings menu and checks the fonts, texts and saved choice that
 * result, then checks how labels compare materials and open links. Choosing a language is a
 * request: the settings change once its font bundle is there, so a choice is normally followed by
 * a wait. The menus, settings and loaded fonts belong to the running game and outlive a test,
 * which is why the fixture returns to English at its end.
 */
#include "app/CBaseGame.h"
#include "app/bundles/CBundleManager.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/menus/settings/CUiMenuSettings.h"
#include "app/settings/CSettings.h"
#include "app/text/CFontAssetMappings.h"
#include "app/text/CTextWithHyperlinks.h"
#include "engine/CConfigOrwyn.h"
#include "engine/texts/CTranslation.h"
#include "platform/content/Content.h"
#include "platform/core/Log.h"
#include "platform/text/Utf8.h"
#include "platform/ui/Font.h"
#include "platform/ui/PointerEvent.h"
#include "platform/ui/Text.h"
#include "platform/ui/TextLayout.h"
#include "tests/platform/ui/TestCanvas.h"

// Uses the game's real settings menu, fonts and bundles.
class Languages : public testing::Test {
protected:
    Languages() : menus(CBaseGame::Instance()->PersistentMenuManager()) {}
    // The order matters. The offline flag comes first, since one test clears it, and the wait
    // needs the world, which is destroyed after this body.
    ~Languages() override {
        CConfigOrwyn::Instance()->BundleOfflineMode = true;
        Choose(ELanguage::En);
        Await(ELanguage::En);
    }

    void Choose(ELanguage language) {
        // Works on the menu object whether or not the menu is open. Most tests here don't open it.
        static_cast<CUiMenuSettings*>(menus.GetMenu(EMenuPersistent::Settings))->SetLanguage(language);
    }
    void Await(ELanguage language) {
        world.WaitFor([=] { return CSettings::Global().Language() == language; });
    }
    std::vector<int> LoadedFonts() { return CBaseGame::Instance()->GetBundleManager().GetLoadedBundleIds(); }

    // Declared before the menus, so the world exists when the constructor asks the game for its
    // menu manager.
    TestWorld world;
    CMenuManagerPersistent& menus;
};

// Returns the characters of a translation that the four fonts can't show. A character is listed
// once for each font that lacks it, so one missing in two fonts appears twice. A translation that
// can't be read counts as having no characters. Call it after the language has been applied, as
// the large fonts come from bundles.
static std::string MissingCharacters(const std::string& code) {
    std::string text = Content::Text("Localizations/" + code).value_or(""), missing;
    std::set<char32_t> letters;
    // TakeCharacter removes what it returns from the front of the view, which ends the loop.
    for (std::string_view left = text; !left.empty();)
        letters.insert(TakeCharacter(left));
    for (const char* name : {"fonts/title", "fonts/name", "fonts/bold", "fonts/text"})
        for (char32_t letter : letters)
            if (letter > ' ' && !Content::Load<Font>(name)->For(letter))
                AppendCharacter(missing, letter);
    return missing;
}

// Player names may contain characters that aren't in our texts. Then the whole word uses the complete font.
static void ExpectAnyName() {
    TextLayout layout;
    // Gives four glyphs: two for the first word, one for the space and one for the second word.
    layout.Read("人龘 人", Content::Load<Font>("fonts/title"), 40, true);
    const auto& letters = layout.Glyphs();
    ASSERT_EQ(letters.size(), 4u);
    // Glyph 0 is what a font draws for a character it doesn't have.
    EXPECT_NE(letters[1].id, 0u);
    // The first character alone could use the usual font, as the last check shows, but it has to
    // follow its neighbour.
    EXPECT_EQ(letters[0].face, letters[1].face);
    EXPECT_NE(letters[3].face, letters[1].face);
}

// At most one of the large fonts is loaded at any time, and none for English.
TEST_F(Languages, HaveAllTheirCharacters) {
    // Remembered to prove that a tour through the languages leaves the title font as it was.
    auto fallbacks = Content::Load<Font>("fonts/title")->Fallbacks();
    std::erase_if(fallbacks, [](const Ref<Font>& one) { return !one; }); // unloaded after an earlier test
    for (ELanguage language : EnumValues<ELanguage>()) {
        if (language == ELanguage::None)
            continue;
        Choose(language);
        Await(language);
        std::string code(CSettings::Global().GetCurrentLanguage());
        EXPECT_EQ(CTranslation::Instance()->CurrentLanguage(), code);
        EXPECT_EQ(MissingCharacters(code), "") << code;
        if (language == ELanguage::Jp || language == ELanguage::Cn)
            ExpectAnyName();
        EXPECT_LE(LoadedFonts().size(), 1u);
    }
    Choose(ELanguage::En);
    // There is no wait here: English needs no bundle, so the large font must be gone at once.
    EXPECT_TRUE(LoadedFonts().empty());
    EXPECT_EQ(Content::Load<Font>("fonts/title")->Fallbacks(), fallbacks);
}

TEST_F(Languages, TheLastChoiceIsAppliedAfterTheMenuCloses) {
    menus.OpenMenu(EMenuPersistent::Settings);
    world.Run(0.5f);
    Choose(ELanguage::Jp);
    // Arrives while the first choice may still be loading.
    Choose(ELanguage::Ko);
    menus.CloseMenu(EMenuPersistent::Settings);
    Await(ELanguage::Ko);
    // Gives a late end of the Japanese load the time to overwrite the newer choice, if it could.
    world.Run(1);
    EXPECT_EQ(CTranslation::Instance()->CurrentLanguage(), "ko");
    EXPECT_EQ(LoadedFonts().size(), 1u);
    CSettings().Init(); // as after a restart
    EXPECT_EQ(CSettings::Global().Language(), ELanguage::Ko);
}

TEST_F(Languages, AMissingFontKeepsTheOldLanguage) {
    // Makes the loader ask the server, where the font can't be found.
    CConfigOrwyn::Instance()->BundleOfflineMode = false;
    world.Expect("Error when loading bundle from https://"); // there is no such server
    Choose(ELanguage::Hi);
    world.WaitFor([&] { return menus.IsMenuActive(EMenuPersistent::Dialog); });
    EXPECT_EQ(CSettings::Global().Language(), ELanguage::En);
}

TEST(Labels, CompareMaterialsByTheirMarks) {
    // Only the marks in brackets count. "Title" and "Number" have none, so they are the same,
    // while a mark on just one side makes a difference.
    struct {
        const char *one, *other;
        bool same;
    } cases[] = {
        {"Title", "Number", true},
        {"A [MatId=3][FontId=1]", "B [MatId=3][FontId=1]", true},
        {"A [FontId=1]", "A [FontId=2]", false},
        {"A [MatId=3]", "A", false},
    };
    for (auto& each : cases)
        EXPECT_EQ(CFontAssetMappings::MaterialIsSame(each.one, each.other), each.same) << each.one;
}

TEST(Labels, OpenTheTouchedLink) {
    TestCanvas screen;
    Text& label = screen.Add<Text>({0, 0}, {400, 300});
    screen.world.Set(label, {{"wraps", true}});
    label.SetFont(screen.Regular());
    auto& text = *label.GetObject().Add<CTextWithHyperlinks>();
    text.Init();
    text.SetText("I accept <link=https://vandrel.example/terms>all of these long terms of service</link> now");
    EXPECT_NE(label.GetText().find("<color=#FFFFFF><u><link="), std::string::npos);

    const auto opened = std::make_shared<std::string>();
    // The listener holds a weak pointer, so after the test it finds nothing to write to instead of
    // a destroyed string.
    Log::Listen([kept = std::weak_ptr(opened)](const LogLine& line) { // listeners stay until the process ends
        // "Opening " has 8 characters, and the address follows them.
        if (const auto addresses = kept.lock(); addresses && line.text.starts_with("Opening "))
            *addresses += line.text.substr(8) + " ";
    });
    // Clicks the middle of a character, found between two opposite corners, and returns the
    // addresses opened by that click alone.
    auto touch = [&](int character) {
        auto corners = label.CharacterCorners(character);
        PointerEvent event;
        event.position = {(corners[0].x + corners[2].x) / 2, (corners[0].y + corners[2].y) / 2};
        opened->clear();
        text.OnClick(event);
        return *opened;
    };
    int last = label.CharacterCount() - 1;
    EXPECT_GT(label.CharacterCorners(10)[0].y, label.CharacterCorners(last - 5)[0].y); // the link has two lines
    EXPECT_EQ(touch(10), "https://vandrel.example/terms ");
    EXPECT_EQ(touch(last - 5), "https://vandrel.example/terms ");
    EXPECT_EQ(touch(2), "");
    EXPECT_EQ(touch(last), "");
}
