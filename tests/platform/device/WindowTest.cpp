#include "platform/device/Window.h"
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>

// On a busy machine the software driver's threads write into memory that it has freed.
TEST(Window, WithoutADisplayIsDrawnByNoThreadOfTheDriver) {
    ASSERT_TRUE(Window::Open(WindowKind::Offscreen));
    for (const auto& thread : std::filesystem::directory_iterator("/proc/self/task")) {
        std::string name;
        std::getline(std::ifstream(thread.path() / "comm"), name);
        EXPECT_FALSE(name.starts_with("llvmpipe")) << name;
    }
    Window::Close();
}
