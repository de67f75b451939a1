/*
 * Checks that an unreadable saved run isn't resumed but moved aside under a new name.
 */
#include "app/ResumeRun.h"
#include "platform/storage/Files.h"
#include "run/CSaveGameHandler.h"
#include "tests/TestWorld.h"
#include <filesystem>

TEST(ResumeRun, KeepsADamagedRunForAnalysis) {
    TestWorld world;
    const std::string path = CSaveGameHandler::FullPath(CSaveGameHandler::runName);
    Files::Write(path, AsBytes("no run"));
    world.Expect("corrupted");
    world.Expect("damaged");
    EXPECT_FALSE(FindSavedRun().scene);
    std::vector<std::string> files;
    for (const auto& file : std::filesystem::directory_iterator(std::filesystem::path(path).parent_path()))
        files.push_back(file.path());
    // One file means that the save was renamed, not copied, so the next start won't stumble over
    // it again.
    ASSERT_EQ(files.size(), 1);
    EXPECT_TRUE(files.front().starts_with(path + ".damaged-"));
}
