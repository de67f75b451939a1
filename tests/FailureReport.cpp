// Adds to GoogleTest's output what it doesn't tell: where an exception was thrown, and which line of a test called a
// fixture that failed. Repeats the first failure of each test at the end, because the log is long.
#include "platform/core/Stack.h"
#include <gtest/gtest.h>
#include <iostream>
#include <sanitizer/lsan_interface.h>
#include <sstream>
#include <utility>

namespace {
bool hasFailed = false;

std::string StackOfException() {
    try {
        if (const std::exception_ptr thrown = std::current_exception())
            std::rethrow_exception(thrown);
    } catch (const std::exception& exception) {
        return Stack::Of(exception);
    } catch (...) { // it has no stack
    }
    return {};
}

// The lines of tests and fixtures that called the failed check, or all lines that led to an exception.
std::string Callers(const testing::TestPartResult& result) {
    const bool isException = !result.file_name();
    const std::string check =
        isException ? "__cxa_throw" : result.file_name() + (":" + std::to_string(result.line_number()) + ")");
    const std::string message = result.message(); // may contain the stack of a logged error
    std::istringstream stack(isException ? StackOfException() : Stack::Here());
    std::string callers;
    for (std::string line; std::getline(stack, line);) {
        const auto has = [&](const std::string& part) { return line.find(part) != std::string::npos; };
        const bool isOwn = has("(tests/") || (isException && has("(src/"));
        const bool isKnown = has(check) || has("FailureReport.cpp") || message.find(line) != std::string::npos;
        if (isOwn && !isKnown)
            callers += "  at " + line + "\n";
    }
    return callers;
}

class FailureReport : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo& test) override {
        name = std::string(test.test_suite_name()) + "." + test.name();
    }
    void OnTestEnd(const testing::TestInfo&) override { name = outside; }
    void OnTestPartResult(const testing::TestPartResult& result) override {
        if (!result.failed())
            return;
        hasFailed = true;
        const std::string callers = Callers(result);
        std::cout << callers << std::flush;
        if (std::exchange(lastFailed, name) != name) // further failures of a test mostly follow from its first
            summary << "\n" << name << "\n" << result << callers;
    }
    void OnTestProgramEnd(const testing::UnitTest&) override { std::cout << summary.str() << std::flush; }

    static constexpr const char* outside = "Outside of a test";
    std::string name = outside, lastFailed;
    std::ostringstream summary;
};
[[maybe_unused]] const bool isAdded = (testing::UnitTest::GetInstance()->listeners().Append(new FailureReport), true);
} // namespace

// A failed test may not free its objects. These leaks would hide why it failed.
int __lsan_is_turned_off() { return hasFailed; }
