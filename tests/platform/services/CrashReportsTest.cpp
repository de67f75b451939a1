/*
 * Floods the local crash report with one repeated error and checks that the first, different error
 * survives in the file.
 */
#include "platform/services/CrashReports.h"
#include "tests/platform/storage/KilledProcess.h"
#include <gmock/gmock.h>

TEST(CrashReports, AnErrorInEachFrameKeepsItsCause) {
    const ScratchFolder folder;
    const std::unique_ptr<CrashReports> reports = CrashReports::MakeLocal();
    reports->Exception("The millstone is missing");
    for (int frame = 0; frame < 50'000; frame++)
        reports->Exception("The mill doesn't turn\n" + std::string(100, '?'));
    const std::string text(AsText(Files::Read(CrashReports::LocalFile()).value()));
    EXPECT_THAT(text, testing::HasSubstr("The millstone is missing"));
    // 32768 is the highest power of two within the 50,000 repetitions.
    EXPECT_THAT(text, testing::HasSubstr("32768 times: The mill doesn't turn\n"));
}
