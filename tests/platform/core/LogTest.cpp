/*
 * Checks which control characters of a logged message become question marks on stderr.
 */
#include "platform/core/Log.h"
#include <gtest/gtest.h>

TEST(Log, ReplacesControlCharacters) {
    testing::internal::CaptureStderr();
    Log::Info("\x1b[31mŽofie\r\n\tWin \u009b31m½");
    EXPECT_EQ(testing::internal::GetCapturedStderr(), "?[31mŽofie?\n\tWin ??31m½\n");
}
