/*
 * Writes small text files into a temporary folder, builds them into packs with ContentBuilder, and
 * checks either the loaded assets or the reported errors. The classes described at the top are the
 * vocabulary of those texts: the field, handler and enum names in them are the ones that the JSON
 * uses and that the spelling suggestions come from. A test calls Write, then Build, whose empty
 * result means success, and then Open to get a pack. A pack has to be added to Content before its
 * assets can be loaded, and is removed again before the test's pointer destroys it.
 */
#include "platform/content/builder/ContentBuilder.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/animation/AnimatorGraph.h"
#include "platform/scene/App.h"
#include "platform/scene/Transform.h"
#include "platform/storage/Files.h"
#include "platform/text/Text.h"
#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

ENUM(EFlower, int32_t, None = 0, Rose = 1, Lily = 2)

class CSeedBag : public Record {
    DESCRIBED(CSeedBag)
public:
    EFlower flower = EFlower::None;
    // The default matters to the error cases: a bag without a count gets the weight 10 and so
    // passes the check for needed fields.
    int count = 5;
    std::vector<Vec3> positions;
    OrderedMap<EFlower, int> beds;
    Ref<CSeedBag> next;
    Ref<SceneObject> pot;
    // Records written inside their owner. The error cases expect such a bag to lack its weight
    // although its count is 5, so the check for needed fields reaches nested records, but their
    // OnBuild hasn't filled the weight in.
    std::vector<std::unique_ptr<Record>> samples;
    // Derived in OnBuild rather than written in the texts. Because it is NEEDED, a 0 left here is
    // reported as missing.
    int weight = 0;

    // Runs during the build, when the fields from the text are set. A count of 9 gives the weight
    // 18; a count of 0 gives 0, which the NEEDED check reports; a count of -1 gives -2, which
    // passes that check, so it needs an error of its own. Passing this lets the builder name the
    // place the record came from.
    void OnBuild(BuildContext& context) {
        weight = count * 2;
        if (count < 0)
            context.Error("fewer than no seeds", this);
    }
};
DESCRIBE(CSeedBag, Record)
    FIELDS(flower, count, positions, beds, next, pot, samples, weight)
    ATTRIBUTES(NEEDED(weight))
END

class CPot : public Component {
    DESCRIBED(CPot)
public:
    EFlower flower = EFlower::None;
    Color color;
    Ref<CPot> neighbour;
    Ref<SceneObject> handle;
    // Filled from text such as "#:CPot.pot_Water", which names a component and one of the methods
    // listed under HANDLERS.
    Listeners<int> watered;
    // Not among the FIELDS: it counts at run time, so that tests can see which pot a listener
    // reached.
    int water = 0;
    void pot_Water(int amount) { water += amount; }
};
DESCRIBE(CPot, Component)
    FIELDS(flower, color, neighbour, handle, watered)
    ATTRIBUTES(NEEDED(handle))
    HANDLERS(pot_Water)
END

// Creates an object and reports an error in it, like a room that is built from a table's row.
class CFlowerBed : public Component {
    DESCRIBED(CFlowerBed)
public:
    Ref<CSeedBag> seed;
    // The error is raised for the leaf, but the origin is set on its parent, the flower. The
    // builder therefore has to search upwards from the leaf to find the table row to blame. The
    // seed must be set, as it is dereferenced here.
    void OnBuild(BuildContext& context) {
        SceneObject& flower = SceneObject::Create("Flower", &GetObject().GetTransform());
        SceneObject& leaf = SceneObject::Create("Leaf", &flower.GetTransform());
        context.SetOrigin(flower, *seed);
        context.Error("withers", &leaf.GetTransform());
    }
};
DESCRIBE(CFlowerBed, Component)
    FIELDS(seed)
END

class ContentBuilderTest : public testing::Test {
protected:
    // The process id keeps test processes that run at the same time out of each other's folders.
    // Removing the folder first clears what an aborted run with the same id may have left.
    ContentBuilderTest()
        : folder(std::filesystem::temp_directory_path() / ("vandrel-content-test-" + ToText(::getpid()))) {
        std::filesystem::remove_all(folder);
    }
    ~ContentBuilderTest() override {
        std::filesystem::remove_all(folder);
        App::Reset();
    }
    // The name may contain folders, as in "walks/plain.record"; they are created first. It also
    // decides the asset's name, here "walks/plain".
    void Write(const std::string& name, std::string_view text) {
        std::filesystem::create_directories((folder / "text" / name).parent_path());
        Files::Write((folder / "text" / name).string(), AsBytes(text));
    }
    // Uses a new builder each time, so a second build in the same test knows the first one just by
    // the files it left. Errors are returned as text, in the order in which the builder lists
    // them.
    std::vector<std::string> Build() {
        ContentBuilder builder({{(folder / "text").string()}, (folder / "package").string()});
        builder.Build();
        return builder.Errors();
    }
    // A missing file is passed on as empty bytes, which have to be rejected like a damaged pack.
    // The result is then null, so tests can also use this to check that a bundle doesn't exist.
    std::unique_ptr<AssetPack> Open(const std::string& name = "content.pack", std::string_view bundle = "") {
        return AssetPack::Open(Files::Read((folder / "package" / name).string()).value_or(Bytes()), bundle);
    }
    std::filesystem::path folder;
};

TEST_F(ContentBuilderTest, ReadsTablesRecordsAndTemplatesWithReferences) {
    // The row's name is written to the key field, so Rose gets EFlower::Rose. "all" gives each row
    // the count 9; Lily copies Rose's positions but replaces the count with 3.
    Write("bags.table", R"({ "class": "CSeedBag", "key": "flower", "all": { "count": 9 }, "rows": {
        "Rose": { "next": "bags/Lily", "positions": [[1, 2, 3], [4, 5, 6]] },
        "Lily": { "from": "Rose", "count": 3, "pot": "pots/big" } } })");
    // Inherits from a row whose count is 9, but this table's own "all" has to win, so the count is
    // 5.
    Write("sacks.table", R"({ "class": "CSeedBag", "key": "flower", "all": { "count": 5 }, "rows": {
        "Lily": { "from": "bags/Rose" } } })");
    // "#./Handle" refers to a child, and "#:CPot.pot_Water" to a handler on the same object.
    Write("pots/plain.template", R"({ // a pot with a handle
        "CPot": { "color": "#FF0000", "handle": "#./Handle", "watered": "#:CPot.pot_Water" },
        "children": [ { "name": "Handle", "Transform": { "localPosition": [0, 1, 0] } } ] })");
    // "set" changes inherited parts by path, here a child's active state and a component's field.
    // Small is a second plain pot inside the first, and its "#.." means the object around it.
    Write("pots/big.template", R"({ "from": "pots/plain", "set": { "Handle.active": false, ":CPot.color": "#00FF00" },
        "children": [ { "name": "Small", "from": "pots/plain", "CPot": { "neighbour": "#.." } } ] })");
    // For objects the key is a path to a component's field. Lily inherits from Rose, so its own
    // key must be written after the inherited one.
    Write("vases.table", R"({ "class": "SceneObject", "key": [":CPot.flower"], "rows": {
        "Rose": { "from": "pots/plain" },
        "Lily": { "from": "vases/Rose" } } })");
    ASSERT_EQ(Build(), std::vector<std::string>());

    auto pack = Open();
    ASSERT_TRUE(pack);
    Content::AddSource(pack.get());
    auto* rose = Content::Load<CSeedBag>("bags/Rose");
    ASSERT_TRUE(rose);
    EXPECT_EQ(rose->flower, EFlower::Rose);
    // 9 * 2, computed by OnBuild from the count in "all".
    EXPECT_EQ(rose->weight, 18);
    EXPECT_EQ(rose->next->count, 3);
    EXPECT_EQ(rose->next->flower, EFlower::Lily);
    EXPECT_EQ(rose->next->positions[1].z, 6);
    auto* sack = Content::Load<CSeedBag>("sacks/Lily"); // starts from a row of another table
    EXPECT_EQ(sack->flower, EFlower::Lily);
    EXPECT_EQ(sack->count, 5);
    EXPECT_EQ(sack->positions[1].z, 6);

    EXPECT_EQ(Content::Load<CPot>("vases/Lily")->flower, EFlower::Lily);

    // From here on the references must lead into this copy and not back to the loaded template:
    // the handle is its own child, the neighbour is the copied pot, and a listener changes the
    // water of the pot it belongs to.
    CPot* pot = Instantiate(Content::Load<CPot>("pots/big"));
    EXPECT_EQ(pot->color.g, 1);
    EXPECT_EQ(pot->handle->Name(), "Handle");
    EXPECT_FALSE(pot->handle->IsActive());
    pot->watered(4);
    EXPECT_EQ(pot->water, 4);
    auto* small = pot->GetTransform().Find("Small")->Get<CPot>();
    EXPECT_EQ(small->neighbour, pot);
    // Both pots have a child named Handle, so this makes sure that the inner pot didn't get the
    // outer one's.
    EXPECT_EQ(small->handle->GetTransform().Parent(), &small->GetTransform());
    small->watered(1);
    EXPECT_EQ(small->water, 1);
    Content::RemoveSource(pack.get());
}

TEST_F(ContentBuilderTest, ReplacesAFontThatIsNotInstalled) {
    Write("title.record", R"({ "class": "Font", "file": "/usr/share/fonts/Missing.ttf",
        "replacement": "/usr/share/fonts/truetype/vollkorn/Vollkorn-Bold.ttf" })");
    EXPECT_EQ(Build(), std::vector<std::string>());
}

TEST_F(ContentBuilderTest, AnAnimatorInheritsOverSeveralLevels) {
    // Three levels: plain has a state Run without a clip, heavy gives Run a clip, and boss adds
    // Fire. Boss must keep the clip from heavy and gain a state that plain doesn't have, while
    // plain itself stays without a clip.
    Write("walks/plain.record", R"({ "class": "AnimatorGraph", "layers": [{ "states": [{ "name": "Run" }] }] })");
    Write("walks/heavy.record",
          R"({ "class": "AnimatorGraph", "base": "walks/plain", "moves": { "Run": { "wrap": "Loop" } } })");
    Write("walks/boss.record",
          R"({ "class": "AnimatorGraph", "base": "walks/heavy", "moves": { "Fire": { "wrap": "Hold" } } })");
    ASSERT_EQ(Build(), std::vector<std::string>());
    auto pack = Open();
    Content::AddSource(pack.get());
    std::string played;
    for (const GraphState& state : Content::Load<AnimatorGraph>("walks/boss")->Layers().front().states)
        played += state.name + (state.clip ? " " : "(still) ");
    EXPECT_EQ(played, "Run Fire ");
    EXPECT_TRUE(Content::Load<AnimatorGraph>("walks/heavy")->Plays("Run"));
    EXPECT_FALSE(Content::Load<AnimatorGraph>("walks/plain")->Plays("Run"));
    Content::RemoveSource(pack.get());
}

TEST_F(ContentBuilderTest, BuildsAreReproducibleAndTruncatedPacksAreRejected) {
    // A bundle may refer to built-in content, here to b; the opposite direction is an error, which
    // another test covers.
    Write("bundles/Garden/deep/a.record", R"({ "class": "CSeedBag", "next": "b" })");
    Write("b.record", R"({ "class": "CSeedBag" })");
    ASSERT_EQ(Build(), std::vector<std::string>());
    auto first = Files::Read((folder / "package/AssetBundles/Android/Garden.bundle").string());
    ASSERT_EQ(Build(), std::vector<std::string>());
    EXPECT_EQ(first, Files::Read((folder / "package/AssetBundles/Android/Garden.bundle").string()));
    // Tries lengths from 0 up to just below the full size. Steps of 7 bytes cut the pack in many
    // different places without opening it once per byte.
    for (size_t length = 0; length < first->size(); length += 7) {
        Bytes cut(first->begin(), first->begin() + static_cast<long>(length));
        EXPECT_FALSE(AssetPack::Open(cut, "Garden"));
    }
}

TEST_F(ContentBuilderTest, SkipsABuildThatIsUpToDate) {
    Write("rose.record", "{ \"class\": \"CSeedBag\" }");
    std::string text = (folder / "text").string(), package = (folder / "package").string();
    auto build = [&] { return ContentBuilder({{text}, package, "", text + "/rose.record"}).Build(); };
    ASSERT_TRUE(build());
    // A marker in place of the real pack: a build that wrote its output again would replace it.
    // Skipping still counts as success, so Build returns true.
    Files::Write(package + "/content.pack", AsBytes("left alone"));
    ASSERT_TRUE(build());
    EXPECT_EQ(AsText(*Files::Read(package + "/content.pack")), "left alone");
    // A missing output has to cause a build even though the text hasn't changed.
    Files::Remove(package + "/content.pack");
    ASSERT_TRUE(build());
    EXPECT_TRUE(Files::Exists(package + "/content.pack"));
}

TEST_F(ContentBuilderTest, DeletesBundlesWithoutContent) {
    for (const char* name : {"Garden", "Yard"})
        Write(std::string("bundles/") + name + "/a.record", R"({ "class": "CSeedBag" })");
    ASSERT_EQ(Build(), std::vector<std::string>());
    // The second build finds Yard.bundle from the first one and has to delete it, since no text
    // belongs to it any more.
    std::filesystem::remove_all(folder / "text/bundles/Yard");
    ASSERT_EQ(Build(), std::vector<std::string>());
    EXPECT_TRUE(Open("AssetBundles/Android/Garden.bundle", "Garden"));
    EXPECT_FALSE(Open("AssetBundles/Android/Yard.bundle", "Yard"));
}

TEST_F(ContentBuilderTest, BuiltInContentDoesntReferToBundles) {
    Write("bundles/Garden/a.record", R"({ "class": "CSeedBag" })");
    Write("b.record", R"({ "class": "CSeedBag", "next": "Garden:a" })");
    const std::vector<std::string> errors = Build();
    ASSERT_EQ(errors.size(), 1u);
    EXPECT_NE(errors[0].find("b.record: a built-in asset refers to the bundle Garden"), std::string::npos);
}

TEST_F(ContentBuilderTest, ErrorsNameTheFileAndLine) {
    struct {
        const char* file;
        const char* text;
        // A part of the first error's text. Some cases give just the line or the suggestion, so
        // that the rest of the wording can change.
        const char* error;
    } cases[] = {
        {"a.record", "{ \"class\": \"CSeedBag\",\n \"cuont\": 1 }",
         ":2: CSeedBag has no field 'cuont'; did you mean 'count'?"},
        {"a.record", "{ \"class\": \"CSeedBags\" }", ":1: there is no record class 'CSeedBags'"},
        {"a.record", "{ \"class\": \"CSeedBag\", \"flower\": \"Rosa\" }", "did you mean 'Rose'?"},
        {"a.record", "{ \"class\": \"CSeedBag\", \"beds\": { \"Lyli\": 1 } }", "did you mean 'Lily'?"},
        {"a.record", "{ \"class\": \"CSeedBag\",\n\n \"next\": \"nowhere\" }", ":3: there is no asset 'nowhere'"},
        {"a.record", "{ \"class\": \"CSeedBag\", \"count\": \"many\" }", ":1: "},
        {"a.record", "{ \"class\": \"CSeedBag\", \"count\": -1 }", "fewer than no seeds"},
        {"a.record", "{ \"class\": \"CSeedBag\", \"count\": 0 }", "CSeedBag needs its 'weight'"},
        {"a.record", "{ \"class\": \"CSeedBag\", \"samples\": [{ \"class\": \"CSeedBag\" }] }", "needs its 'weight'"},
        {"a.record", "{ \"class\": \"CSeedBag\"\n \"count\": 1 }", "a.record:2: syntax error"},
        {"a.tabel", "{}", "a.tabel: content ends in .record"},
        {"a.table", "{ \"class\": \"CSeedBag\",\n \"al\": {}, \"rows\": {} }",
         "a.table:2: a table has no 'al'; did you mean 'all'?"},
        {"shaders/Moss.text", "vec4 Surface() {\n    return colr;\n}", "shaders/Moss.text:2"},
        {"a.template", "{ \"CPott\": {} }", "did you mean 'CPot'?"},
        {"a.template", "{ \"CPot\": { \"watered\": \"#:CPot.pot_Watr\" } }", "did you mean 'pot_Water'?"},
        {"a.template", "{ \"Figure\": { \"recipe\": \"Vase\" } }", "unknown figure 'Vase'"},
        {"a.template", "{\n \"CPot\": {} }", "a.template:2 (a): CPot needs its 'handle'"},
        {"a.table",
         "{ \"class\": \"SceneObject\", \"key\": \":CPot.flower\", \"rows\": {\n \"Rosa\": { \"CPot\": {} } } }",
         "a.table:2: EFlower has no value 'Rosa'; did you mean 'Rose'?"},
        {"a.table", "{ \"class\": \"CSeedBag\", \"rows\": { \"Rose\": {},\n \"Lily\": { \"from\": \"Rsoe\" } } }",
         "a.table:2: there is no row 'Rsoe'; did you mean 'Rose'?"},
        {"a.template", "{ \"from\": \"a\" }", "is based on itself"},
        {"figures/a.record",
         R"({ "class": "RecipeBook", "looks": { "Early": { "colors": { "bark": "#443322" } }, "Late": {} } })",
         ": without the colours "},
        {"a.template", "{ \"name\": \"x\", \"name\": \"y\" }", "a.template:1: \"name\" is already defined"},
    };
    for (auto& one : cases) {
        // Without this, a file from the previous case could add its own error in front of the
        // expected one, and a pack could be left over for the last check.
        std::filesystem::remove_all(folder);
        Write(one.file, one.text);
        std::vector<std::string> errors = Build();
        ASSERT_FALSE(errors.empty()) << one.text;
        EXPECT_NE(errors[0].find(one.error), std::string::npos) << one.error << " in\n" << errors[0];
        // A build with errors must not leave a pack behind.
        EXPECT_FALSE(Files::Exists((folder / "package/content.pack").string()));
    }
}

TEST_F(ContentBuilderTest, AnErrorIsReportedAtItsSourceNotInDerivedRows) {
    Write("bags.table", "{ \"class\": \"CSeedBag\", \"rows\": {\n \"Rose\": { \"count\": \"many\" } } }");
    Write("sacks.table", "{ \"class\": \"CSeedBag\", \"rows\": { \"Lily\": { \"from\": \"bags/Rose\" } } }");
    const std::vector<std::string> errors = Build();
    // sacks/Lily inherits the bad count, but a second error for it would just repeat the first.
    ASSERT_EQ(errors.size(), 1u);
    EXPECT_TRUE(errors[0].starts_with((folder / "text/bags.table").string() + ":2:")) << errors[0];
}

TEST_F(ContentBuilderTest, ConsequentialErrorsAreNotReported) {
    // Lily's count of 0 would normally be reported for its missing weight, but not while its base,
    // Rose, has an error.
    Write("bags.table", "{ \"class\": \"CSeedBag\", \"rows\": {\n \"Rose\": { \"count\": \"many\" },\n"
                        " \"Lily\": { \"from\": \"Rose\", \"count\": 0 } } }");
    // The second object refers into Pot, which can't be built without its template, and also lacks
    // its needed handle. Neither is reported; the missing template is.
    Write("yard.scene", "{ \"children\": [ { \"name\": \"Pot\", \"from\": \"flowerpot\" },\n"
                        " { \"CPot\": { \"neighbour\": \"#Pot/Small\" } } ] }");
    const std::vector<std::string> errors = Build();
    ASSERT_EQ(errors.size(), 2u);
    EXPECT_TRUE(errors[0].ends_with("bags.table:2: a whole number is expected here")) << errors[0];
    EXPECT_TRUE(errors[1].ends_with("yard.scene:1: there is no template 'flowerpot'")) << errors[1];
}

TEST_F(ContentBuilderTest, AnErrorInAGeneratedObjectIsReportedOnceForItsRow) {
    Write("seeds.table", "{ \"class\": \"CSeedBag\", \"rows\": {\n \"Rose\": {},\n \"Lily\": {} } }");
    for (const char* garden : {"near.scene", "far.scene"})
        Write(garden, "{ \"CFlowerBed\": { \"seed\": \"seeds/Lily\" } }");
    EXPECT_EQ(Build(), std::vector{(folder / "text/seeds.table").string() + ":3 (seeds/Lily): withers"});
}
