#include "platform/core/Crash.h"
#include "tests/platform/storage/KilledProcess.h"
#include <gmock/gmock.h>

#ifndef __SANITIZE_THREAD__ // the checker's own stack overflows first
static int DescendForever(int depth);
static int (*volatile descend)(int) = DescendForever; // a direct call would cause a warning
static int DescendForever(int depth) { return descend(depth + 1) + depth; }

TEST(Crash, AStackOverflowLeavesAReportWithItsFunctions) {
    const ScratchFolder folder;
    const std::string file = folder.Path("reports");
    EXPECT_DEATH((Crash::ReportTo(file, "The mill has crashed"), descend(0)), "The mill has crashed");
    const std::optional<Bytes> report = Files::Read(file);
    ASSERT_TRUE(report);
    EXPECT_THAT(std::string(AsText(*report)), testing::HasSubstr("DescendForever"));
}
#endif
