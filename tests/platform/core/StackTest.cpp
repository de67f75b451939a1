/*
 * Checks that the stack kept for an exception names the function that threw it, even after its
 * thread has ended.
 */
#include "platform/core/Stack.h"
#include <gmock/gmock.h>
#include <stdexcept>
#include <thread>

[[gnu::noinline]] static int OpenCellar(const std::string& key) {
    if (key.empty())
        throw std::runtime_error("no key");
    return std::stoi(key); // throws inside the standard library
}

static std::exception_ptr OpenCellarAndCatch(const std::string& key) {
    try {
        OpenCellar(key);
    } catch (...) {
        return std::current_exception();
    }
    return nullptr;
}

// Not where it was caught, which says nothing about the cause.
TEST(Stack, AnExceptionTellsWhoThrewIt) {
    // The empty key makes OpenCellar throw by itself, "rusty" makes std::stoi throw, as it finds
    // no digits.
    for (const char* key : {"", "rusty"}) {
        std::exception_ptr kept;
        std::thread([&] { kept = OpenCellarAndCatch(key); }).join();
        try {
            // Another throw in between must not replace the stack of the kept exception.
            throw std::runtime_error("a later one");
        } catch (const std::exception&) {
        }
        try {
            std::rethrow_exception(kept);
        } catch (const std::exception& exception) {
            EXPECT_THAT(Stack::Of(exception),
                        testing::ContainsRegex("OpenCellar\\([^\n]*\\(tests/platform/core/StackTest"))
                << key;
        }
    }
}
