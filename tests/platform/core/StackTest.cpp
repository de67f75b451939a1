#include "platform/core/Stack.h"
#include <gmock/gmock.h>
#include <stdexcept>

[[gnu::noinline]] static int OpenCellar(const std::string& key) {
    if (key.empty())
        throw std::runtime_error("no key");
    return std::stoi(key); // throws inside the standard library
}

// Not where it was caught, which says nothing about the cause.
TEST(Stack, AnExceptionTellsWhoThrewIt) {
    for (const char* key : {"", "rusty"}) {
        std::exception_ptr kept;
        try {
            OpenCellar(key);
        } catch (...) {
            kept = std::current_exception();
        }
        try {
            std::rethrow_exception(kept);
        } catch (const std::exception& exception) {
            EXPECT_THAT(Stack::Of(exception), testing::HasSubstr("OpenCellar")) << key;
        }
    }
}
