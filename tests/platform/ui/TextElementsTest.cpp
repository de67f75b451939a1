/*
 * Lays out text with the installed fonts on a test canvas and checks the measured result, mostly
 * character by character. The first two tests drive TextLayout directly: Read takes the text and
 * font, Break then forms the lines, and only after that are width and lines looked at. The others
 * place a Text element through Write and ask it for corners, hidden characters, links or preferred
 * sizes. Coordinates grow to the right and upwards, so a later line has a smaller y.
 */
#include "platform/text/Utf8.h"
#include "platform/ui/FitContent.h"
#include "platform/ui/Layout.h"
#include "platform/ui/Text.h"
#include "platform/ui/TextLayout.h"
#include "tests/platform/ui/TestCanvas.h"

class TextElements : public testing::Test {
protected:
    // The element is centred on the canvas and starts at the top left with wrapping on; tests that
    // need something else change it afterwards. A second call adds another element and leaves the
    // first one in place.
    Text& Write(std::string_view words, float width, float height = 400) {
        Text& text = stage.Add<Text>({}, {width, height});
        text.SetFont(stage.Regular());
        stage.world.Set(text, {{"alignment", Align::TopLeft}, {"wraps", true}});
        text.SetText(words);
        return text;
    }
    // Corner 0 is the lower left, 1 the upper left and 2 the upper right one.
    static float Left(const Text& text, int character) { return text.CharacterCorners(character)[0].x; }
    static float Top(const Text& text, int character) { return text.CharacterCorners(character)[1].y; }

    TestCanvas stage;
};

TEST_F(TextElements, HaveAllGlyphsAndWrapInAllLanguages) {
    const char* const sentences[] = {
        "Příliš žluťoučký kůň úpěl ďábelské ódy.",
        "The quick brown fox jumps over the lazy dog.",
        "Zwölf Boxkämpfer jagen Viktor quer über den großen Sylter Deich.",
        "El pingüino Wenceslao hizo kilómetros bajo exhaustiva lluvia. ¿Qué? ¡Olé!",
        "À noite, vovô Kowalsky vê o ímã cair no pé do pinguim queixoso.",
        "Съешь же ещё этих мягких французских булок, да выпей чаю.",
        "Voix ambiguë d’un cœur qui, au zéphyr, préfère les jattes de kiwis.",
        "Quel vituperabile xenofobo zelante assaggia il whisky ed esclama: alleluja!",
        "Pchnąć w tę łódź jeża lub ośm skrzyń fig.",
        "Hafiz mengendarai bajaj payah-payah ke warnet-x untuk mencetak lembar verba tawuran.",
        "Pijamalı hasta yağız şoföre çabucak güvendi.",
        "키스의 고유조건은 입술끼리 만나야 하고 특별한 기술은 필요치 않다.",
        "いろはにほへとちりぬるを、わかよたれそつねならむ。狩りの時間が始まる！",
        "ऋषियों को सताने वाले दुष्ट राक्षसों के राजा रावण का सर्वनाश करने वाले विष्णुवतार भगवान श्रीराम।",
        "视野无限广，窗外有蓝天。猎人在教堂里休息，等待天亮。",
    };
    for (const char* sentence : sentences)
        for (Font* font : {stage.Regular(), stage.Bold(), stage.Titles()}) {
            TextLayout layout;
            layout.Read(sentence, font, 40, false);
            // Glyph 0 is what a font gives for a character it doesn't contain, so a single one
            // means that this font lacks part of the language.
            EXPECT_EQ(std::ranges::count(layout.Glyphs(), 0u, &TextLayout::Glyph::id), 0) << sentence;
            // The width without a limit, from which the expected number of lines is derived.
            layout.Break(-1);
            float whole = layout.Width();
            layout.Break(400);
            EXPECT_LE(layout.Width(), 400.1f) << sentence;
            // For a whole width of 1000 this asks for at least 2.5 lines, thus 3, and the next
            // check allows at most 1000 / 400 * 1.5 + 1 = 4.75, thus 4. The slack is for the space
            // left at line ends.
            EXPECT_GE(layout.Lines().size(), whole / 400) << sentence;
            EXPECT_LE(layout.Lines().size(), whole / 400 * 1.5f + 1) << sentence;
        }
}

// In the expected strings "|" marks the start of a further line. A space at a break stays at the
// end of its line, numbers such as "38 500" and "20 %" stay whole, and 、 doesn't begin a line.
TEST_F(TextElements, BreakLinesByTheRulesOfTheirLanguage) {
    struct Case {
        const char* text;
        const char* lines;
    };
    // 130 units are about 6.5 times the width of an "o".
    const Case cases[] = {
        {"one two three", "one two |three"},      {"well-known fact", "well-|known |fact"},
        {"38 500 coins", "38 500 |coins"},        {"extraordinarily", "extraor|dinarily"},
        {"first<br>second", "first\n|second"},    {"狩りの時間、始まる", "狩りの|時間、|始まる"},
        {"about 20 % more", "about |20 % |more"}, {"鐘が鳴る", "鐘が|鳴る"},
    };
    for (const Case& one : cases) {
        TextLayout layout;
        layout.Read(one.text, stage.Regular(), 40, false);
        layout.Break(130);
        std::u32string broken;
        for (const auto& line : layout.Lines()) {
            // The first line starts at character 0 and gets no mark. The end of a line is
            // exclusive.
            if (line.first > 0)
                broken += U'|';
            for (int i = line.first; i < line.end; i++)
                broken += layout.Characters()[static_cast<size_t>(i)].letter;
        }
        std::string bytes;
        for (char32_t letter : broken)
            AppendCharacter(bytes, letter);
        EXPECT_EQ(bytes, one.lines);
    }
}

TEST_F(TextElements, ReportTheFirstHiddenCharacter) {
    Text& text = Write("The bell rings and the dead rise from their graves", 300, 110);
    int hidden = text.FirstHidden();
    EXPECT_TRUE(text.Overflows());
    // Also guards the index below, which would be invalid for -1.
    ASSERT_GT(hidden, 20);
    EXPECT_EQ(text.GetText()[static_cast<size_t>(hidden) - 1], ' ') << "lines are hidden completely";
    // With the height that the text asks for at this width, nothing is hidden, which is reported
    // as -1.
    text.GetRectTransform().SetSize({300, text.PreferredHeight()});
    EXPECT_EQ(text.FirstHidden(), -1);

    // Without wrapping the text is cut at the right edge instead of the bottom. The character at
    // the limit itself isn't checked, only its neighbours.
    stage.world.Set(text, {{"wraps", false}});
    hidden = text.FirstHidden();
    EXPECT_LT(Left(text, hidden - 1), text.GetRectTransform().Corners()[2].x);
    EXPECT_GT(Left(text, hidden + 1), text.GetRectTransform().Corners()[2].x);
    text.SetText("Short");
    EXPECT_FALSE(text.Overflows());
}

TEST_F(TextElements, ParseTags) {
    Text& text = Write("a<size=200%>b</size>c <link=\"help\">here</link><name unknown>", 1000);
    // "abc " and "here" have four characters each. The unknown tag isn't removed and counts with
    // its 14 characters.
    EXPECT_EQ(text.CharacterCount(), 4 + 4 + 14);
    // Distances between left edges are the advances of "a" and "b". The factor is below 2 since
    // the two letters needn't be equally wide.
    EXPECT_GT(Left(text, 2) - Left(text, 1), (Left(text, 1) - Left(text, 0)) * 1.6f);
    EXPECT_LT(Left(text, 3) - Left(text, 2), (Left(text, 1) - Left(text, 0)) * 1.6f) << "normal size again";
    // Character 5 is the first "e" of "here", as tags don't count.
    auto corners = text.CharacterCorners(5);
    Vec2 onLink{(corners[0].x + corners[2].x) / 2, (corners[0].y + corners[2].y) / 2};
    EXPECT_EQ(text.LinkAt(onLink), "help");
    EXPECT_EQ(text.LinkAt({onLink.x - 200, onLink.y}), "");
    // Plain text shows its tags as characters. Comparing with the size in bytes works because this
    // text is pure ASCII.
    text.SetPlain(true);
    EXPECT_EQ(text.CharacterCount(), static_cast<int>(text.GetText().size()));
}

TEST_F(TextElements, ShrinkBeforeWordsAreBroken) {
    Text& text = Write("Kirchenkapelle", 200);
    EXPECT_GT(text.PreferredWidth(), 210) << "wider than its rectangle";
    EXPECT_FALSE(text.CutsWords());
    // Character 13 is the last letter. An equal top means that the word was made smaller instead
    // of being divided.
    EXPECT_EQ(Top(text, 0), Top(text, 13)) << "one line";
    text.GetRectTransform().SetSize({90, 400});
    EXPECT_TRUE(text.CutsWords()) << "it would become unreadable";
    text.GetRectTransform().SetSize({400, 400});
    EXPECT_NEAR(text.CharacterCorners(13)[2].x - Left(text, 0), text.PreferredWidth(), 0.1f) << "at the authored size";
}

TEST_F(TextElements, IndentWrappedLines) {
    Text& text = Write("* <indent=10%>what the asterisk stands for</indent>", 400);
    // 10 % of the width of 400 are 40 units.
    EXPECT_NEAR(Left(text, 2), Left(text, 0) + 40, 0.1f);
    // Character 27 is the "f" of "for". That it stands on a lower line ensures that the loop below
    // ends within the text.
    ASSERT_LT(Top(text, 27), Top(text, 0));
    int second = 2;
    while (Top(text, second) == Top(text, 0))
        second++;
    EXPECT_NEAR(Left(text, second), Left(text, 2), 0.1f);
    Text& next = Write("* <indent=10%>one</indent>\n* <indent=10%>two</indent>", 400);
    // Character 6 is the second asterisk, after "* one" and the line feed. The closing tag has
    // ended the indent, so it stands at the left edge again.
    EXPECT_NEAR(Left(next, 6), Left(next, 0), 0.1f);
}

TEST_F(TextElements, FollowTheirAlignment) {
    Text& text = Write("Mid", 400, 200);
    // The canvas centre (540, 960) minus half of 400 x 200 gives the lower left corner.
    Rect box{340, 860, 400, 200}; // on the screen
    auto middle = [&] { return Vec2{(Left(text, 0) + text.CharacterCorners(2)[2].x) / 2, Top(text, 0) - 26}; };
    stage.world.Set(text, {{"alignment", Align::Center}});
    EXPECT_NEAR(middle().x, box.Center().x, 0.1f);
    EXPECT_NEAR(middle().y, box.Center().y, 0.1f);
    stage.world.Set(text, {{"alignment", Align::BottomRight}});
    EXPECT_NEAR(text.CharacterCorners(2)[2].x, box.Right(), 0.1f);
    EXPECT_NEAR(text.CharacterCorners(2)[0].y, box.y, 0.1f);
}

TEST_F(TextElements, ResizeTheirRectangle) {
    Text& text = Write("A sentence that needs more than one line", 300, 10);
    stage.world.Set(*text.GetObject().Add<FitContent>(), {{"fitsHeight", true}});
    // Applies the fitted height at once. After the later change of the text, the next step of the
    // world does it.
    Layout::RebuildNow(text.GetRectTransform());
    EXPECT_FLOAT_EQ(text.GetRectTransform().GetRect().height, text.PreferredHeight());
    EXPECT_FALSE(text.Overflows());
    float before = text.PreferredHeight();
    text.SetText("Short");
    stage.world.Step();
    EXPECT_LT(text.GetRectTransform().GetRect().height, before);
}
