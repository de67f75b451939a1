#include "platform/core/Crash.h"
#include "tests/platform/storage/KilledProcess.h"
#include <ctime>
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

TEST(Crash, InsideLocaltimeEndsTheProgram) {
    const ScratchFolder folder;
    const std::time_t now = 0;
    auto* const invalid = reinterpret_cast<std::tm*>(8); // localtime takes its lock, then writes there
    EXPECT_EXIT((Crash::ReportTo(folder.Path("reports"), "The mill has crashed"), localtime_r(&now, invalid)),
                testing::KilledBySignal(SIGSEGV), "The mill has crashed");
}
