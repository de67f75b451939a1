/*
 * Builds small menu sources into a package and checks what the build adds to menus and which
 * errors it reports. Each test starts with the transition "fade" and the menu "map", which has the
 * id 4, writes its own sources beside them and calls Build. The first test then loads the package
 * as a content source.
 */
#include "platform/content/AssetPack.h"
#include "platform/content/Content.h"
#include "platform/content/builder/ContentBuilder.h"
#include "platform/storage/Files.h"
#include "platform/ui/CanvasGroup.h"
#include "tests/ui/menus/MenuManagerFixture.h"
#include <filesystem>

// Checks of menus during the content build.
class MenuContent : public testing::Test {
protected:
    MenuContent() {
        Write("fade.record", R"({ "class": "CMenuStrategyBlend" })");
        Write("map.template", R"({ "CTestMenu": { "id": 4, "strategies": ["fade"] } })");
    }
    void Write(const std::string& name, std::string_view text) const {
        std::filesystem::create_directories(world.DataFolder() + "/text");
        Files::Write(world.DataFolder() + "/text/" + name, AsBytes(text));
    }
    // Returns the errors, one on each line; an empty text means success.
    std::string Build() const {
        ContentBuilder builder({{world.DataFolder() + "/text"}, world.DataFolder() + "/package"});
        builder.Build();
        std::string all;
        for (const std::string& error : builder.Errors())
            all += error + "\n";
        return all;
    }
    TestWorld world;
};

TEST_F(MenuContent, AddsComponentsForTransitionsAndReadsIds) {
    Write("menus.template", R"({ "CTestMenus": { "resourcesMenus": [{ "menuPath": "map" }] } })");
    EXPECT_EQ(Build(), "");
    auto pack = AssetPack::Open(Files::Read(world.DataFolder() + "/package/content.pack").value_or(Bytes()), "");
    ASSERT_TRUE(pack);
    Content::AddSource(pack.get());
    // The source of "map" names no CanvasGroup, so the build must have added it for the
    // transition.
    EXPECT_TRUE(Content::Load<CanvasGroup>("map"));
    auto* menus = Content::Load<CTestMenus>("menus");
    ASSERT_TRUE(menus);
    // "menus" gives just the path; the number comes from the menu itself.
    EXPECT_NE(Json::Write(*menus).find("\"menuId\":4"), std::string::npos);
    // Content was given a plain pointer, so the source is removed before `pack` is destroyed.
    Content::RemoveSource(pack.get());
}

TEST_F(MenuContent, RejectsEmptyTransitionsAndDuplicateIds) {
    // Has the same id as "map" on purpose. One build must report all three faults, not stop at the
    // first.
    Write("bag.template", R"({ "CTestMenu": { "id": 4, "strategies": [null] } })");
    Write("menus.template", R"({ "CTestMenus": { "menuTemplates": [{ "Menu": "bag" }, { "Menu": "map" }],
        "resourcesMenus": [{ "menuPath": "nowhere" }] } })");
    std::string errors = Build();
    for (const char* expected : {"Strategie je null", "two menus have the id 4", "there is no menu 'nowhere'"})
        EXPECT_NE(errors.find(expected), std::string::npos) << expected << " in\n" << errors;
}
