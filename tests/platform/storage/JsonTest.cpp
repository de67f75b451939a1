/*
 * Writes described records as JSON, reads them back, and pins down the exact text, the tolerance
 * for other input and the error messages. The DESCRIBE blocks list the members that Json::Write
 * and Json::Fill handle, and SPurse combines many kinds of them. The last test uses ParseJson
 * directly, which gives a tree of nodes that know their lines.
 */
#include "platform/storage/Json.h"
#include "platform/maths/Maths.h"
#include "platform/storage/JsonNode.h"
#include <gtest/gtest.h>
#include <limits>

// Gold follows Iron and is therefore 4. JSON holds these numbers, not the names.
ENUM(EMetal, uint8_t, None = 0, Iron = 3, Gold)

struct SCoin {
    DESCRIBED(SCoin)
    EMetal metal = EMetal::Iron;
    float weight = 0.5f;
    // SPurse::lucky may own an SMarkedCoin through a pointer to SCoin, and deleting it that way
    // needs a virtual destructor.
    virtual ~SCoin() = default;
};

struct SMarkedCoin : SCoin {
    DESCRIBED(SMarkedCoin)
    std::string mark;
};

struct SPurse {
    DESCRIBED(SPurse)
    std::string owner = "nobody";
    int64_t debt = 0;
    uint64_t serial = 0;
    std::vector<SCoin> coins;
    std::unique_ptr<SCoin> lucky;
    std::optional<double> thickness;
    std::array<int, 2> pockets{};
    OrderedMap<EMetal, int> counts;
    SCoin first;
    bool open = false;
    Color tint{1, 0, 0, 0.5f};
    Curve shine;
    // Left empty in these tests. The expected text then has no such member, whereas an empty
    // `thickness` is written as null.
    Ref<Object> holder;
};

// Members are written in the order given here, those of a base before those of the derived record.
DESCRIBE(SCoin)
    FIELDS(metal, weight)
END

DESCRIBE(SMarkedCoin, SCoin)
    FIELDS(mark)
END

DESCRIBE(SPurse)
    FIELDS(owner, debt, serial, coins, lucky, thickness, pockets, counts, first, open, tint, shine, holder)
END

TEST(Json, ARecordSurvivesWritingAndReading) {
    SPurse purse;
    // Quote, backslash and control characters must be escaped. The last byte isn't valid UTF-8 and
    // becomes the replacement character U+FFFD.
    purse.owner = "Ann \"\\\n\x01 \u017D\xff";
    // A double holds whole numbers exactly only up to 2^53, so these limits would be rounded if
    // they passed through one.
    purse.debt = std::numeric_limits<int64_t>::min();
    purse.serial = std::numeric_limits<uint64_t>::max();
    purse.coins.resize(2);
    purse.coins[1].weight = 0.1f;
    // JSON has no infinity, so the largest float is written instead.
    purse.coins[0].weight = std::numeric_limits<float>::infinity();
    auto lucky = std::make_unique<SMarkedCoin>();
    lucky->mark = "x";
    // The object is of a derived class, so a member "class" is written, from which reading can
    // create the same class again.
    purse.lucky = std::move(lucky);
    purse.pockets = {4, -5};
    // The first key has no third number, and only two are written for it.
    purse.shine.keys = {{0, 1}, {1, 2, 0.5f}};
    purse.counts.Add(EMetal::Gold, 7);

    std::string text = Json::Write(purse);
    EXPECT_EQ(text, "{\"owner\":\"Ann \\\"\\\\\\n\\u0001 \u017D\uFFFD\",\"debt\":-9223372036854775808,"
                    "\"serial\":18446744073709551615,\"coins\":[{\"metal\":3,\"weight\":3.4028235e+38},"
                    "{\"metal\":3,\"weight\":0.1}],\"lucky\":{\"class\":\"SMarkedCoin\",\"metal\":3,\"weight\":0.5,"
                    "\"mark\":\"x\"},\"thickness\":null,\"pockets\":[4,-5],\"counts\":{\"4\":7},"
                    "\"first\":{\"metal\":3,\"weight\":0.5},\"open\":false,"
                    "\"tint\":[1,0,0,0.5],\"shine\":[[0,1],[1,2,0.5]]}");
    SPurse again;
    std::string why;
    EXPECT_TRUE(Json::Fill(again, text, &why)) << why;
    // Texts are compared, since infinity and the invalid byte were replaced in writing and don't
    // come back.
    EXPECT_EQ(Json::Write(again), text);
}

TEST(Json, ReadingToleratesMissingAndUnknownMembers) {
    SPurse purse;
    purse.first.metal = EMetal::Gold;
    // Filled beforehand, to show that null empties the list.
    purse.coins.resize(3);
    EXPECT_TRUE(Json::Fill(purse, R"({"later": [1, {}], "owner": null, "coins": null, "debt": 5.0,
                                      "first": {"weight": 2}, "thickness": 1})"));
    // Null gives an empty text, not the default "nobody".
    EXPECT_EQ(purse.owner, "");
    EXPECT_TRUE(purse.coins.empty());
    EXPECT_EQ(purse.debt, 5);
    EXPECT_EQ(purse.thickness, 1);
    EXPECT_EQ(purse.first.weight, 2);
    // Only the weight was given, so the metal goes back to its default instead of staying Gold.
    EXPECT_EQ(purse.first.metal, EMetal::Iron) << "a nested record is replaced, not merged";
}

TEST(Json, ErrorsNameTheLineAndKeepWhatWasRead) {
    struct {
        const char *text, *why;
    } cases[] = {
        {"{\"owner\": \"Ann\",\n\"debt\": tru}", "line 2: "},
        {"{\"owner\": \"Ann\",\n\"open\": 1\n}", "line 2: true or false is expected here"},
        {"{\"owner\": \"Ann\",\n\n\"first\": {\"metal\": 256}}", "line 3: this number does not fit"},
        {"{\"owner\": \"Ann\",\n\"pockets\": [1, 2, 3]}", "line 2: at most 2"},
        {"{\"owner\": \"Ann\",\n\"lucky\": {\"class\": \"SPurse\"}}", "line 2: \"SPurse\" isn't a SCoin"},
        {"{\"owner\": \"Ann\",\n\"counts\": {\"256\": 1}}", "line 2: \"256\" is not a valid key"},
        {"{\"owner\": \"Ann\"", "line 1: "},
    };
    // Each text begins with a valid owner and fails later, so the owner must have been kept. 256
    // is refused because EMetal is stored in 8 bits, up to 255.
    for (auto& each : cases) {
        SPurse purse;
        std::string why;
        EXPECT_FALSE(Json::Fill(purse, each.text, &why)) << each.text;
        // Only the beginning is compared; for syntax errors that is just the line.
        EXPECT_EQ(why.substr(0, std::string_view(each.why).size()), each.why);
        EXPECT_EQ(purse.owner, "Ann");
    }
    EXPECT_FALSE(Json::Read<SPurse>("null"));
    // A parser that calls itself for each bracket would use up the stack here, so the depth needs
    // a limit.
    EXPECT_FALSE(Json::Read<SPurse>(std::string(1000000, '[')));
    EXPECT_FALSE(Json::IsObject("[]"));
}

TEST(Json, AuthoredTextMayHaveCommentsButNoDuplicateMembers) {
    std::string why;
    // The last argument allows comments and forbids duplicate members. The second item of "a" is
    // in the fourth line.
    auto node = ParseJson("{ // a note\n\"b\": 1,\n\"a\": [2,\n3\n]}", &why, true);
    ASSERT_TRUE(node) << why;
    // Members keep the order of the text: "b" comes before "a".
    EXPECT_EQ(node->Members()[0].name, "b");
    EXPECT_EQ(node->Members()[1].line, 3);
    EXPECT_EQ(node->Find("a")->Items()[1].line, 4);
    EXPECT_FALSE(ParseJson("{\"a\": 1,\n\"a\": 2}", &why, true));
    EXPECT_EQ(why, "line 2: \"a\" is already defined in line 1");
    EXPECT_FALSE(ParseJson("{} // a note"));
}
