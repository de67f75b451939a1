/*
 * Checks that a bar divides its length among the rarities of a chapter in proportion to their drop
 * chances. It loads the real prefab and the real configuration, then walks the fills from left to
 * right and compares edges and labels. At the end it changes the language to see that the existing
 * label follows.
 */
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticRewards.h"
#include "data/ids/EChapterId.h"
#include "engine/texts/CTranslation.h"
#include "platform/content/Content.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"
#include "tests/platform/ui/TestCanvas.h"
#include "ui/widgets/CDropChanceBar.h"

TEST(DropChanceBar, ShowsEachRaritysShareWithALabelThatFits) {
    TestCanvas stage;
    // The expected word "Common" below depends on this language.
    CTranslation::Instance()->SetLanguage("en");
    Transform& bar = Instantiate(Content::Load<CDropChanceBar>("ui/pieces/drop-chances"), &stage.canvas->GetTransform())
                         ->GetTransform();
    auto& chances = *bar.GetObject().Get<CDropChanceBar>();
    chances.Init();
    constexpr EChapterId chapter = EChapterId::Chapter1;
    chances.Set(static_cast<int>(chapter));

    float sum = 0;
    const auto& weights = CConfigGameValues::rewards().GetDropChancesPerChapter(chapter);
    // The chances are weights and needn't add up to 1: weights of 3 and 1 would give 75% and 25%.
    for (auto& weight : weights)
        sum += weight.dropChance;
    RectTransform& holder = *RectTransform::Of(bar.Find("Fills"));
    float end = holder.Corners()[0].x;
    const float length = holder.Corners()[2].x - end;
    // The loop uses the same index for fills and weights, so a mismatch has to stop the test here.
    ASSERT_EQ(holder.ChildCount(), static_cast<int>(weights.size()));
    for (int i = 0; i < holder.ChildCount(); i++) {
        const auto corners = RectTransform::Of(holder.Child(i))->Corners();
        const float share = weights[static_cast<size_t>(i)].dropChance / sum;
        const Text& label = *holder.Child(i)->GetObject().InChildren<Text>();
        EXPECT_NEAR(corners[0].x, end, 0.1f);
        EXPECT_NEAR(corners[2].x - corners[0].x, share * length, 0.1f);
        EXPECT_FALSE(label.Overflows());
        const std::string percent = ToText(share * 100, "0") + "%";
        // The first label must carry name and percentage. The others show the percentage alone or
        // may stay empty.
        EXPECT_EQ(label.GetText(), i == 0 ? "Common " + percent : label.GetText().empty() ? "" : percent);
        // Each fill must start where the one before it really ended, without gap or overlap.
        end = corners[2].x;
    }
    CTranslation::Instance()->SetLanguage("cs");
    const std::string& now = holder.Child(0)->GetObject().InChildren<Text>()->GetText();
    EXPECT_TRUE(now.starts_with(CTranslation::Instance()->GetText("Rarity.1"))) << now;
}
