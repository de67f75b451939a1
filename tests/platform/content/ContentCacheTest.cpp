#include "platform/content/builder/ContentCache.h"
#include "platform/storage/Files.h"
#include "platform/text/Text.h"
#include <filesystem>
#include <gtest/gtest.h>
#include <unistd.h>

class ContentCacheTest : public testing::Test {
protected:
    ContentCacheTest()
        : folder((std::filesystem::temp_directory_path() / ("vandrel-cache-test-" + ToText(::getpid()))).string()) {
        Write("src/mill/Press.h", "#include \"mill/Wheel.h\"\n");
        Write("src/mill/Press.cpp", "#include \"mill/Press.h\"\n#include <vector>\n");
        Write("src/mill/Wheel.h", "#include \"mill/Press.h\"\n");
        for (const char* source : {"Press", "Wheel", "Baker"})
            Write(std::string("objects/mill/") + source + ".cpp.o", "old");
    }
    ~ContentCacheTest() override { std::filesystem::remove_all(folder); }
    void Write(const std::string& name, std::string_view text) { Files::Write(folder + "/" + name, AsBytes(text)); }

    // Runs one build. Returns true if the result wasn't in the cache.
    bool IsMadeAnew(std::string_view input) {
        bool isMade = false;
        ContentCache cache(folder + "/cache", folder + "/src", folder + "/objects");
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
    Write("objects/mill/Baker.cpp.o", "new"); // Press doesn't include it
    EXPECT_FALSE(IsMadeAnew("olives"));
    for (const char* source : {"Press", "Wheel"}) {
        Write(std::string("objects/mill/") + source + ".cpp.o", "new");
        EXPECT_TRUE(IsMadeAnew("olives")) << source;
    }
    EXPECT_TRUE(IsMadeAnew("nuts"));
    EXPECT_TRUE(IsMadeAnew("olives")) << "the previous build removed it";
}
