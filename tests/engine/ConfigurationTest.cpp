/*
 * Checks how configuration assets are found, grouped and validated. Small asset classes are
 * declared for the purpose and placed in TestAssets under paths, where singletons and the config
 * database look for them. The last test fills a record from text and compares the fault that its
 * attributes report.
 */
#include "engine/CConfig.h"
#include "engine/CConfigDataBase.h"
#include "engine/CConfigOrwyn.h"
#include "engine/scene/CObjectPathAttribute.h"
#include "engine/scene/MinMaxRangeAttribute.h"
#include "engine/scene/RangedFloat.h"
#include "engine/scene/ReadOnlyAttribute.h"
#include "platform/content/ContentReader.h"
#include "tests/TestWorld.h"
#include "tests/engine/TestAssets.h"

class CConfigBakery final : public CScriptableSingleton<CConfigBakery> {
    DESCRIBED(CConfigBakery)
public:
    static constexpr CAssetPathAttribute assetPath{""};
    int ovens = 2;
};
DESCRIBE(CConfigBakery, CScriptableSingleton<CConfigBakery>)
    FIELDS(ovens)
END

TEST(ScriptableSingleton, IsFoundAsSoonAsItExists) {
    TestWorld world;
    TestAssets assets;
    // A failed lookup must not be remembered: the asset put in place below has to be found by the
    // next call.
    EXPECT_EQ(CConfigBakery::Instance(), nullptr);
    EXPECT_FALSE(CConfigBakery::Exists());
    auto& asset = assets.Put<CConfigBakery>("CConfigBakery");
    EXPECT_EQ(CConfigBakery::Instance(), &asset);
    EXPECT_TRUE(CConfigOrwyn::Instance()->UseBundles); // the game's own asset
}

class CConfigBread final : public CConfig<int> {
    DESCRIBED(CConfigBread)
};
DESCRIBE(CConfigBread, CConfig<int>)
    FIELDS(id)
END

class CConfigCake final : public CConfig<int> {
    DESCRIBED(CConfigCake)
};
DESCRIBE(CConfigCake, CConfig<int>)
    FIELDS(id)
END

// Has a key for breads, but none for cakes.
class CCookbook final : public CConfigDataBase<CCookbook> {
    DESCRIBED(CCookbook)
public:
    static constexpr CAssetPathAttribute assetPath{"Books"};
    Dictionary& ConfigDictionary() override { return dictionary; }

private:
    // The keys decide which types the book can hold. With cakes left out, the tests can see what
    // happens to assets without a key.
    Dictionary dictionary{{&TypeOf<CConfigBread>(), {}}};
};
DESCRIBE(CCookbook, CConfigDataBase<CCookbook>)
END

TEST(ConfigDataBase, GroupsAssetsByTheirType) {
    TestWorld world;
    TestAssets assets;
    auto& book = assets.Put<CCookbook>("Books/CCookbook");
    auto& rye = assets.Put<CConfigBread>("Configs/Rye");
    assets.Put<CConfigCake>("Configs/Sponge");
    assets.Put<CConfigBakery>("Configs/CConfigBakery"); // is a singleton, so it is skipped
    world.Expect("Chyba kluc pre ");                    // for cakes, and for the game's own assets in that folder
    CCookbook::Instance()->LoadAllConfigAssets();
    // Holds exactly the one bread, so neither the cake nor the singleton ended up in its list.
    EXPECT_EQ(book.GetConfigs<CConfigBread>(), std::vector{&rye});

    CCookbook::AssetListWrapper breads, cakes;
    breads.AssetsByType = {&rye, nullptr};
    cakes.AssetsByType = {assets.assets["Configs/Sponge"] ? static_cast<Record*>(assets.assets["Configs/Sponge"].get())
                                                          : nullptr};
    // The cakes come first on purpose: a type without a key must not keep the breads after it from
    // being stored.
    book.FillDictionaryInGame({cakes, breads});
    EXPECT_EQ(book.GetConfigs<CConfigBread>().size(), 2u);
    EXPECT_TRUE(book.HasNoConfig());
    // A bread derives from CConfig<int>, while the book only manages such configs and doesn't
    // derive from it.
    EXPECT_TRUE(CCookbook::IsSubclassOfRawGeneric(TypeOf<CConfig<int>>(), TypeOf<CConfigBread>()));
    EXPECT_FALSE(CCookbook::IsSubclassOfRawGeneric(TypeOf<CConfig<int>>(), TypeOf<CCookbook>()));
}

class CConfigFountain final : public Record {
    DESCRIBED(CConfigFountain)
public:
    float height = 1;
    RangedFloat spread;
    std::string statue;
    int stones = 0;
};
// Attributes are tied to fields by name, so renaming a field means changing its text here as well.
DESCRIBE(CConfigFountain, Record)
    FIELDS(height, spread, statue, stones)
    ATTRIBUTES(MinMaxRangeAttribute("height", 0, 5), MinMaxRangeAttribute("spread", 0, 1),
               CObjectPathAttribute<SceneObject>("statue"), ReadOnlyAttribute("stones"))
END

TEST(InspectorAttributes, LimitWhatAuthorsCanWrite) {
    TestWorld world;
    TestAssets assets;
    assets.PutTemplate("statues/Angel");
    // This path exists but leads to a record and not to a SceneObject, so the third fault below is
    // about the kind of asset and not about a missing one.
    assets.Put<CConfigFountain>("statues/Plan");
    // Both ends of a range are allowed: a height of 5 passes and 5.1 doesn't. For a ranged value a
    // single end outside, such as -0.5, is enough to be refused.
    struct {
        const char *text, *fault;
    } cases[] = {
        {R"({"height": 5, "spread": {"minValue": 0, "maxValue": 1}, "statue": "statues/Angel"})", ""},
        {R"({"height": 5.1})", "line 1: 'height' must be between 0 and 5"},
        {R"({"spread": {"minValue": -0.5}})", "line 1: 'spread' must be between 0 and 1"},
        {R"({"statue": "statues/Plan"})", "line 1: 'statue' must be the path of a SceneObject"},
        {R"({"stones": 3})", "line 1: 'stones' can't be set by content"},
    };
    for (auto& [text, fault] : cases) {
        JsonNode node;
        std::string why;
        // Stops at text that can't be parsed, so that a typo in a case isn't taken for a fault of
        // an attribute.
        ASSERT_TRUE(ParseJson(text, node, &why, true)) << why;
        // The record and the reader are new for each case, so a fault can't carry over to the next
        // one.
        CConfigFountain fountain;
        ContentReader filler;
        filler.Fill(TypeOf<CConfigFountain>(), &fountain, node);
        EXPECT_EQ(filler.Why(), fault);
    }
}
