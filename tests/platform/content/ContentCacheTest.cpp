/*
 * Builds a small source tree in a scratch folder and checks when a cached result is reused. Each
 * build opens a new ContentCache on the same folders, so nothing is carried over in the object
 * itself. The steps of the test depend on their order, as each one relies on what the build before
 * it left in the cache.
 */
#include "platform/content/builder/ContentCache.h"
#include "platform/storage/Files.h"
#include "platform/text/Text.h"
#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

class ContentCacheTest : public testing::Test {
protected:
    // The process id keeps test processes that run at the same time out of each other's folders.
    ContentCacheTest()
        : folder((std::filesystem::temp_directory_path() / ("vandrel-cache-test-" + ToText(::getpid()))).string()) {
        Write("src/mill/Press.h", "#include \"mill/Wheel.h\"\n");
        Write("src/mill/Press.cpp", "#include \"mill/Press.h\"\n#include <vector>\n");
        // Press.h and Wheel.h include each other, so a search along the includes has to end
        // despite the cycle.
        Write("src/mill/Wheel.h", "#include \"mill/Press.h\"\n");
        Write("src/mill/Wheel.cpp", "#include \"mill/Wheel.h\"\n    // Turns.\nint turns = 1;\n");
        Write("src/mill/Baker.cpp", "#include \"mill/Press.h\"\n");
    }
    ~ContentCacheTest() override { std::filesystem::remove_all(folder); }
    void Write(const std::string& name, std::string_view text) { Files::Write(folder + "/" + name, AsBytes(text)); }

    // Runs one build. Returns true if the result wasn't in the cache.
    bool IsMadeAnew(std::string_view input) {
        bool isMade = false;
        ContentCache cache(folder + "/cache", folder + "/src");
        const Bytes oil = cache.Get("mill/Press", AsBytes(input), [&] {
            isMade = true;
            return ToBytes("oil of " + std::string(input));
        });
        EXPECT_EQ(AsText(oil), "oil of " + std::string(input));
        cache.RemoveUnused();
        return isMade;
    }
    std::string folder;
};

TEST_F(ContentCacheTest, AResultIsCachedUntilItsInputOrCodeChanges) {
    EXPECT_TRUE(IsMadeAnew("olives"));
    EXPECT_FALSE(IsMadeAnew("olives"));
    Write("src/mill/Baker.cpp", "int loaves = 1;\n"); // Press doesn't include it
    EXPECT_FALSE(IsMadeAnew("olives"));
    Write("src/mill/Wheel.cpp", "#include \"mill/Wheel.h\"\n    // Turns twice.\n\nint turns = 1;\n");
    EXPECT_FALSE(IsMadeAnew("olives")) << "only a comment has changed";
    // Press.cpp never includes this file. It counts because Press.h includes Wheel.h, and
    // Wheel.cpp belongs to that header.
    Write("src/mill/Wheel.cpp", "#include \"mill/Wheel.h\"\nint turns = 2;\n");
    EXPECT_TRUE(IsMadeAnew("olives"));
    Write("src/mill/Press.cpp", "#include \"mill/Press.h\"\n#include <array>\n");
    EXPECT_TRUE(IsMadeAnew("olives"));
    EXPECT_TRUE(IsMadeAnew("nuts"));
    EXPECT_TRUE(IsMadeAnew("olives")) << "the previous build removed it";
}
