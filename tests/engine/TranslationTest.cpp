/*
 * Checks the translated texts from the source tables to the labels: lookup with English as the
 * fallback, labels that follow the language, the choice of the first language, and the merging of
 * tables by ContentBuilder. TranslationTest replaces the game's tables with small ones in memory.
 * The FirstTextsTest cases read the game's own content instead, and TextTablesTest writes tables
 * to a folder and builds a package from them.
 */
#include "engine/texts/CRichTextTranslationBase.h"
#include "engine/texts/TextTables.h"
#include "engine/texts/ToLocalUpper.h"
#include "platform/content/builder/ContentBuilder.h"
#include "platform/device/Device.h"
#include "platform/storage/Files.h"
#include "platform/text/Utf8.h"
#include "platform/ui/Font.h"
#include "tests/TestWorld.h"
#include "tests/engine/TestAssets.h"

// A label that keeps its text for comparison; "?" means that none was ever set.
class CSign final : public CRichTextTranslationBase {
    DESCRIBED(CSign)
public:
    std::string shown = "?";
    void SetText(std::string_view text) override { shown = text; }
};

DESCRIBE(CSign, CRichTextTranslationBase)
END

class TranslationTest : public testing::Test {
protected:
    TranslationTest() {
        assets.texts["Localizations/build"] = "cs\nen\nhi\nzh\n";
        // The table holds special cases on purpose: an escaped line break, a text that refers to
        // another key, a line with too few fields and a broken placeholder.
        assets.texts["Localizations/en"] = Line("Go", "Go") + Line("Stop", "Stop\\nnow") + Line("Count", "{0} of {1}") +
                                           Line("Halt", "<key>Stop") + "\"short\":\"\":\"no text\"\r\n" +
                                           Line("Odd", "{0 of");
        // The mark "<new>" stands before a text that is not translated yet, so English is used for
        // it. "Walk" exists only here.
        assets.texts["Localizations/cs"] = Line("Go", "Jdi") + Line("Stop", "<new>Stop") + Line("Halt", "<key>Stop") +
                                           Line("Walk", "<key>Go") + Line("Count", "{0} z {1}");
    }
    // A line has four quoted fields, with the key first and the text last, and ends with CR and
    // LF.
    static std::string Line(const std::string& key, const std::string& text) {
        return "\"" + key + "\":\"a note\":\"\":\"" + text + "\"\r\n";
    }
    TestWorld world;
    TestAssets assets;
};

TEST_F(TranslationTest, ATurkishIKeepsItsDotInCapitals) {
    assets.texts["Localizations/build"] += "tr\n";
    assets.texts["Localizations/tr"] = Line("Go", "Git");
    CTranslation& texts = *CTranslation::Instance();
    // Turkish has two letters: i becomes İ, and ı becomes I. Elsewhere both become I.
    for (const auto& [language, capitals] : {std::pair{"en", "ESKI ÇIKIŞ"}, {"tr", "ESKİ ÇIKIŞ"}}) {
        texts.SetLanguage(language);
        EXPECT_EQ(ToLocalUpper("Eski çıkış"), capitals);
    }
}

TEST_F(TranslationTest, EnglishReplacesMissingTranslations) {
    CTranslation& texts = *CTranslation::Instance();
    EXPECT_EQ(texts.GetText("Go"), "Go");
    texts.SetLanguage("cs");
    struct {
        // "Walk" leads to the Czech "Go". "Halt" leads to "Stop", which is new in Czech, so the
        // English text appears, with its escape turned into a real line break. The incomplete line
        // "short" and an empty key give an empty text.
        const char *key, *text;
    } cases[] = {{"Go", "Jdi"}, {"Walk", "Jdi"}, {"Stop", "Stop\nnow"}, {"Halt", "Stop\nnow"}, {"short", ""}, {"", ""}};
    for (auto& [key, text] : cases)
        EXPECT_EQ(texts.GetText(key), text) << key;
    EXPECT_EQ(texts.GetText("Count", 2, 3), "2 z 3");
    // Without arguments the same key gives "Jdi"; with arguments the English text is needed as
    // well.
    EXPECT_EQ(texts.GetText("Walk", 2), ""); // missing in English
    world.Expect("Cannot fill the text");
    // A text that can't be filled is returned as it stands, after a message. "Odd" is not in the
    // Czech table, so this is the English one.
    EXPECT_EQ(texts.GetText("Odd", 2), "{0 of");
}

TEST_F(TranslationTest, LabelsUpdateWhenTheLanguageChanges) {
    auto& sign = world.Spawn<CSign>({{"key", "Go"}});
    auto& hidden = world.Spawn<CSign>({{"key", "Go"}});
    EXPECT_EQ(sign.shown, "Go");
    hidden.GetObject().SetActive(false);
    int changes = 0;
    CTranslation::Instance()->OnLanguageChanged += Bind(nullptr, [&](CTranslation&) { changes++; });
    CTranslation::Instance()->SetLanguage("cs");
    // Choosing the current language again must not raise the event, hence one change.
    CTranslation::Instance()->SetLanguage("cs");
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(sign.shown, "Jdi");
    // An inactive label keeps its old text and catches up when it is activated.
    EXPECT_EQ(hidden.shown, "Go");
    hidden.GetObject().SetActive(true);
    EXPECT_EQ(hidden.shown, "Jdi");

    Destroy(&CTranslation::Instance()->GetObject());
    world.Step();
    // The label had followed the destroyed translation; switching it off and on must work
    // nevertheless.
    hidden.GetObject().SetActive(false);
    hidden.GetObject().SetActive(true);
    world.Expect("has empty localization key !!");
    // Without a key the label logs a message and leaves its text alone.
    EXPECT_EQ(world.Spawn<CSign>().shown, "?");
}

TEST_F(TranslationTest, TheFirstLanguageIsThatOfThePhone) {
    struct {
        SystemLanguage language;
        // The system language decides first: Slovak players get Czech, and an English phone stays
        // English despite its locale. The locale code serves when the language is unknown. If the
        // result is not supported, or the list is empty, English is chosen. One list has CR and
        // LF, so the CR must not become part of a code.
        const char *locale, *supported, *chosen;
    } cases[] = {
        {SystemLanguage::Slovak, "sk", "cs\nen", "cs"},     {SystemLanguage::ChineseSimplified, "zh", "zh\r\nen", "zh"},
        {SystemLanguage::Unknown, "hi", "en\nhi", "hi"},    {SystemLanguage::English, "hi", "en", "en"},
        {SystemLanguage::Vietnamese, "vi", "cs\nen", "en"}, {SystemLanguage::German, "de", "", "en"},
    };
    for (auto& each : cases) {
        Device::Profile().language = each.language;
        Device::Profile().localeCode = each.locale;
        assets.texts["Localizations/build"] = each.supported;
        CTranslation::Instance()->AssignLanguageFromSystem();
        // A code that is not supported and an empty one must both leave the language as it is.
        CTranslation::Instance()->SetLanguage("another");
        CTranslation::Instance()->SetLanguage("");
        EXPECT_EQ(CTranslation::Instance()->CurrentLanguage(), each.chosen) << EnumName(each.language);
    }
}

TEST(FirstTextsTest, UseTheLanguageOfTheDesktop) {
    TestWorld world;
    // The encoding after the dot is dropped, and the region counts only where the game
    // distinguishes it: "pt_BR.UTF-8" gives "pt-br", but "hi_IN" gives "hi". Japanese has the code
    // "jp" here, unlike in the locale, and the neutral locale "C" leads to English.
    for (auto [locale, chosen] : {std::pair{"pt_BR.UTF-8", "pt-br"}, {"ja_JP", "jp"}, {"hi_IN", "hi"}, {"C", "en"}}) {
        Device::ReadProfile(locale);
        CTranslation::Instance()->AssignLanguageFromSystem();
        CTranslation::Instance()->SetLanguage("");
        EXPECT_EQ(CTranslation::Instance()->CurrentLanguage(), chosen) << locale;
    }
}

// Goes through the game's own tables and looks up each character of the chosen lines in four basic
// fonts. Whole lines are checked, with their keys and quotes.
TEST(FirstTextsTest, AreDisplayableWithoutTheFontsOfTheirLanguage) {
    TestWorld world;
    int sentences = 0;
    for (const std::string& code : CTranslation::GetSuppotedLanguages()) {
        // A language without a table adds no sentences; the count at the end keeps that from
        // passing unnoticed if too many are gone.
        std::string table = Content::Text("Localizations/" + code).value_or("");
        for (std::string_view left = table; !left.empty();) {
            std::string_view line = left.substr(0, left.find('\n'));
            // The last line may lack a line break; then size + 1 would reach beyond the end, so
            // the smaller number is taken.
            left.remove_prefix(std::min(line.size() + 1, left.size()));
            if (!line.starts_with("\"Dialog.") && !line.starts_with("\"ConnectingScreen.") &&
                !line.starts_with("\"Menu.PrivacyPolicy."))
                continue;
            sentences++;
            for (const char* path : {"fonts/title", "fonts/name", "fonts/bold", "fonts/text"}) {
                auto* font = Content::Load<Font>(path);
                bool isWhole = true;
                // TakeCharacter removes the character it returns from the view, which ends the
                // loop.
                for (std::string_view letters = line; !letters.empty();)
                    isWhole &= font->For(TakeCharacter(letters)) != nullptr;
                EXPECT_TRUE(isWhole) << path << " lacks letters of " << code << ": " << line;
            }
        }
    }
    // Guards against a test that passes because its filter matched nothing: at least 300 lines
    // must have been checked.
    EXPECT_GE(sentences, 15 * 20);
}

class TextTablesTest : public testing::Test {
protected:
    // Builds a package from what Write has stored so far and returns the errors, so an empty list
    // means success.
    std::vector<std::string> Build() {
        ContentBuilder builder({{world.DataFolder() + "/text"}, world.DataFolder() + "/package"});
        builder.Build();
        return builder.Errors();
    }
    void Write(const std::string& name, std::string_view text) {
        Files::Write(world.DataFolder() + "/text/" + name, AsBytes(text));
    }
    TestWorld world;
};

TEST_F(TextTablesTest, MergeAllAreas) {
    Write("Localizations/build.text", "en\ncs\n");
    Write("texts/hud.text", "\"Go\":\"\":\"\":\"Go {0}\"\n");
    Write("texts/menu.text", "\"Stop\":\"\":\"\":\"Stop\"\n\"Halt\":\"\":\"\":\"<key>Stop\"\n");
    // Texts in this folder are the same in all languages: the Czech table below contains this one
    // without the mark for new texts.
    Write("texts/everywhere/menu.text", "\"Czech\":\"\":\"\":\"Čeština\"\n");
    Write("texts/cs/hud.text", "\"Go\":\"\":\"\":\"Jdi {0}\"\n");
    ASSERT_EQ(Build(), std::vector<std::string>());
    // The assertion above ends the test after a failed build, so the package is there to be read.
    auto pack = AssetPack::Open(*Files::Read(world.DataFolder() + "/package/content.pack"), "");
    // The Czech table follows the order of the English areas. "Stop" has no translation and gets
    // the English text with "<new>"; a reference such as "<key>Stop" is taken over without the
    // mark.
    EXPECT_EQ(pack->Text("Localizations/cs"), "\"Go\":\"\":\"\":\"Jdi {0}\"\n\"Stop\":\"\":\"\":\"<new>Stop\"\n"
                                              "\"Halt\":\"\":\"\":\"<key>Stop\"\n"
                                              "\"Czech\":\"\":\"\":\"Čeština\"\n");
    // The tables of the single areas are only sources and don't get into the package.
    EXPECT_FALSE(pack->Text("texts/hud"));
}

// Declares that keys with the numbers 1 and 2 belong together. The next test writes only
// "Bell.1.Name", so the second must be reported; the test above writes neither and expects no
// error.
static const TextFamily bells("Bell.{0}.Name", [] { return std::vector<int>{1, 2}; });

TEST_F(TextTablesTest, ReportInvalidTexts) {
    // The language "xx" is listed but has no texts.
    Write("Localizations/build.text", "en\ncs\nxx\n");
    Write("texts/hud.text",
          "\"Go\":\"\":\"\":\"Go {0}\"\n\"A\":\"\":\"\":\"<key>B\"\n\"B\":\"\":\"\":\"<key>A\"\nodd\n");
    Write("texts/menu.text", "\"Go\":\"\":\"\":\"Go\"\n\"Bell.1.Name\":\"\":\"\":\"Great bell\"\n");
    // The translation uses {1} where English has {0}, and "Walk" doesn't exist in English.
    Write("texts/cs/hud.text", "\"Go\":\"\":\"\":\"Jdi {1}\"\n\"Walk\":\"\":\"\":\"Krok\"\n");
    std::string all;
    for (const std::string& error : Build())
        all += error + "\n";
    // Only parts of the messages are looked for, in the joined text, so their order and further
    // errors don't matter.
    for (const char* part : {"texts/hud.text:4: a text is written", "'Go' is defined twice", "'A' refers to '<key>B'",
                             "'Go' has other placeholders", "English has no text 'Walk'", "texts of 'xx'",
                             "English has no text 'Bell.2.Name'"})
        EXPECT_NE(all.find(part), all.npos) << part << " in\n" << all;
}
