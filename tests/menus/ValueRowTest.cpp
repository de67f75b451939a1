/*
 * Checks how one row of item details turns numbers into text, and how it counts up to a new value
 * over several frames. A table covers the formats first. Then the same row takes values in quick
 * succession, where the fifth argument of Set chooses between counting and showing the value at
 * once, and where each call builds on the state that the previous ones left.
 */
#include "menus/gear/CItemDetailRow.h"
#include "platform/content/Content.h"
#include "platform/scene/Transform.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Text.h"
#include "tests/TestWorld.h"
#include <cmath>

using Row = CItemDetailRow::RowType;

TEST(ValueRow, FormatsEachTypeOfValue) {
    TestWorld world;
    auto* row = Instantiate(Content::Load<SceneObject>("ui/menus/value-row"))->Get<CItemDetailRow>();
    // A part with a fully transparent group counts as empty, even if its text object still holds
    // something.
    auto shown = [&](std::string_view path) -> std::string {
        const SceneObject& part = row->GetTransform().Find(path)->GetObject();
        const auto* group = part.Get<CanvasGroup>();
        if (group && group->Alpha() == 0)
            return "";
        return part.InChildren<Text>(true)->GetText();
    };
    // NAN leaves its part empty, and so does an upgrade of 0. The texts also fix the rounding:
    // 46.4 becomes 46 and 0.305 becomes 0.31s.
    const struct {
        Row type;
        float current, upgrade, max;
        bool hasPerk;
        const char *now, *next, *highest, *perk;
    } cases[] = {
        {Row::Damage, 46.4f, 3, 98, false, "46", "+3", "98", ""},
        {Row::AttackSpeed, 0.305f, NAN, NAN, true, "0.31s", "", "", "-0.06s"},
        {Row::MagazineSize, 30, NAN, NAN, true, "30", "", "", "+1"},
        {Row::Duration, 4.5f, 0, 9, false, "4.5s", "", "9s", ""},
        {Row::RechargeSpeed, 20, 1, 2, false, "", "", "", ""},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(EnumName(one.type));
        row->Set(one.type, one.current, one.upgrade, one.max, false, one.hasPerk);
        EXPECT_EQ(shown("Value"), one.now);
        EXPECT_EQ(shown("Gain"), one.next);
        EXPECT_EQ(shown("MaxValue"), one.highest);
        EXPECT_EQ(shown("Perk"), one.perk);
        // RechargeSpeed is shown in words, so its 20, 1 and 2 must not appear as numbers.
        EXPECT_EQ(shown("Words").empty(), one.type != Row::RechargeSpeed);
    }

    row->Set(Row::Damage, 10, NAN, NAN, false);
    row->Set(Row::Damage, 20, NAN, NAN, true);
    row->Set(Row::Damage, 40, NAN, NAN, true); // counts on from 20
    world.Run(0.6f);
    EXPECT_EQ(shown("Value"), "40");

    row->Set(Row::Damage, 80, NAN, NAN, true);
    row->Set(Row::Damage, 80, NAN, NAN, true); // repeated while counting
    world.Run(0.1f);
    row->Set(Row::Damage, 7, NAN, NAN, false); // another champion
    world.Run(0.6f);
    EXPECT_EQ(shown("Value"), "7");
    row->Set(Row::Damage, 70, NAN, NAN, true);
    world.Run(0.1f);
    row->Set(Row::Damage, 70, NAN, NAN, true);
    EXPECT_NE(shown("Value"), "70") << "it keeps counting";
    world.Run(0.6f);
    EXPECT_EQ(shown("Value"), "70");
}
