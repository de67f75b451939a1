#include "platform/core/Crash.h"
#include "tests/platform/storage/KilledProcess.h"
#include <ctime>
#include <gmock/gmock.h>

// The report of a program that `crash` ends.
static std::string ReportOf(void (*crash)()) {
    const ScratchFolder folder;
    const std::string file = folder.Path("reports");
    EXPECT_EXIT((Crash::ReportTo(file, "The mill has crashed"), crash()), testing::KilledBySignal(SIGSEGV),
                "The mill has crashed");
    return std::string(AsText(Files::Read(file).value_or(Bytes())));
}

#ifndef __SANITIZE_THREAD__ // the checker's own stack overflows first
static int DescendForever(int depth);
static int (*volatile descend)(int) = DescendForever; // a direct call would cause a warning
static int DescendForever(int depth) { return descend(depth + 1) + depth; }

TEST(Crash, AStackOverflowLeavesAReportWithItsFunctions) {
    EXPECT_THAT(ReportOf([] { descend(0); }), testing::HasSubstr("DescendForever"));
}
#endif

// A virtual call of a deleted object can end like this, too.
static void (*volatile nothing)() = nullptr;

TEST(Crash, OfACallIntoNothingNamesTheCaller) {
    EXPECT_THAT(ReportOf([] { nothing(); }), testing::HasSubstr("ReportOf"));
}

TEST(Crash, InsideLocaltimeLeavesACompleteReport) {
    const std::string report = ReportOf([] {
        const std::time_t now = 0;
        localtime_r(&now, reinterpret_cast<std::tm*>(8)); // takes its lock, then writes there
    });
    EXPECT_THAT(report, testing::HasSubstr("ReportOf"));
}
