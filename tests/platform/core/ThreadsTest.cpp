/*
 * Checks that work given to Threads::RunInOrder is done before the process ends. A child process
 * queues three slow writes before std::exit and one from a static destructor, then the parent
 * looks for the files.
 */
#include "platform/core/Threads.h"
#include "tests/platform/storage/KilledProcess.h"
#include <chrono>
#include <thread>

// Simulates a slow disk.
static void Keep(const std::string& path) {
    Threads::RunInOrder([path] {
        std::this_thread::sleep_for(std::chrono::milliseconds(20));
        Files::Write(path, AsBytes("kept"));
    });
}

[[noreturn]] static void KeepAndEnd(const std::string& folder, bool isPoolFirst) {
    // Made before the calls below, so it is destroyed after any statics that they create.
    static const struct SLast {
        std::string path;
        ~SLast() { Keep(path); }
    } last{folder + "/last"};
    if (isPoolFirst)
        Threads::Run([] {});
    for (const char* name : {"/first", "/second", "/third"})
        Keep(folder + name);
    std::exit(0);
}

// Holds in any order of static initialisation, and for work added by static destructors.
TEST(Threads, OrderedWorkFinishesBeforeTheProgramExits) {
    GTEST_FLAG_SET(death_test_style, "threadsafe"); // the test starts again in a new process
    const char* variable = "VANDREL_TEST_ENDS_IN";
    std::optional<ScratchFolder> own;
    // The child runs this test from its start and must use its parent's folder, which it inherits
    // through the variable.
    if (!std::getenv(variable))
        setenv(variable, own.emplace().Path("end").c_str(), 1);
    const std::string folder = std::getenv(variable);
    for (bool isPoolFirst : {true, false}) {
        EXPECT_EXIT(KeepAndEnd(folder, isPoolFirst), testing::ExitedWithCode(0), "");
        for (const char* name : {"/first", "/second", "/third", "/last"})
            EXPECT_TRUE(Files::Remove(folder + name)) << name;
    }
    unsetenv(variable);
}
