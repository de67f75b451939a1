#include "engine/CConfig.h"
#include "engine/CConfigDataBase.h"
#include "engine/CConfigOrwyn.h"
#include "tests/TestWorld.h"
#include "tests/engine/Shelf.h"

class CConfigBakery final : public CScriptableSingleton<CConfigBakery> {
    DESCRIBED(CConfigBakery)
public:
    static constexpr CAssetPathAttribute assetPath{""};
    int ovens = 2;
};
DESCRIBE(CConfigBakery, CScriptableSingleton<CConfigBakery>)
    FIELDS(ovens)
END

TEST(ScriptableSingleton, IsFoundOnceItIsThere) {
    TestWorld world;
    Shelf shelf;
    EXPECT_EQ(CConfigBakery::Instance(), nullptr);
    EXPECT_FALSE(CConfigBakery::Exists());
    auto& asset = shelf.Put<CConfigBakery>("CConfigBakery");
    EXPECT_EQ(CConfigBakery::Instance(), &asset);
    EXPECT_TRUE(CConfigOrwyn::Instance()->UseBundles); // the game's own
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

// Knows breads, but no cakes.
class CCookbook final : public CConfigDataBase<CCookbook> {
    DESCRIBED(CCookbook)
public:
    static constexpr CAssetPathAttribute assetPath{"Books"};
    Dictionary& ConfigDictionary() override { return dictionary; }

private:
    Dictionary dictionary{{&TypeOf<CConfigBread>(), {}}};
};
DESCRIBE(CCookbook, CConfigDataBase<CCookbook>)
END

TEST(ConfigDataBase, GroupsAssetsByTheirType) {
    TestWorld world;
    Shelf shelf;
    auto& book = shelf.Put<CCookbook>("Books/CCookbook");
    auto& rye = shelf.Put<CConfigBread>("Configs/Rye");
    shelf.Put<CConfigCake>("Configs/Sponge");
    shelf.Put<CConfigBakery>("Configs/CConfigBakery"); // exists once: passed over
    world.Expect("Chyba kluc pre ");                   // cakes, and whatever else the game has there
    CCookbook::Instance()->LoadAllConfigAssets();
    EXPECT_EQ(book.GetConfigs<CConfigBread>(), std::vector{&rye});

    CCookbook::AssetListWrapper breads, cakes;
    breads.AssetsByType = {&rye, nullptr};
    cakes.AssetsByType = {shelf.assets["Configs/Sponge"] ? static_cast<Record*>(shelf.assets["Configs/Sponge"].get())
                                                         : nullptr};
    book.FillDictionaryInGame({cakes, breads});
    EXPECT_EQ(book.GetConfigs<CConfigBread>().size(), 2u);
    EXPECT_TRUE(book.HasNoConfig());
    EXPECT_TRUE(CCookbook::IsSubclassOfRawGeneric(TypeOf<CConfig<int>>(), TypeOf<CConfigBread>()));
    EXPECT_FALSE(CCookbook::IsSubclassOfRawGeneric(TypeOf<CConfig<int>>(), TypeOf<CCookbook>()));
}
