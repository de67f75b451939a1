#include "platform/core/Stack.h"
#include <backtrace.h>
#include <cstdlib>
#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>
#include <memory>

namespace {
constexpr int longest = 32;

struct Throw {
    const void* exception = nullptr;
    void* frames[longest] = {};
    int count = 0;
};
thread_local Throw lastThrow;

void IgnoreError(void*, const char*, int) {}

std::string NameOf(void* frame) {
    static backtrace_state* const symbols = backtrace_create_state(nullptr, true, IgnoreError, nullptr);
    const char* symbol = nullptr;
    const auto keep = [](void* found, uintptr_t, const char* name, uintptr_t, uintptr_t) {
        *static_cast<const char**>(found) = name;
    };
    const uintptr_t call = reinterpret_cast<uintptr_t>(frame) - 1; // the frame is where the call returns to
    backtrace_syminfo(symbols, call, keep, IgnoreError, &symbol);
    if (!symbol)
        return "?";
    const std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(symbol, nullptr, nullptr, nullptr),
                                                           &std::free);
    return name ? name.get() : symbol;
}

std::string Names(void* const* frames, int count) {
    std::string names;
    for (int i = 1; i < count; i++) // without the function that noted them
        names.append(NameOf(frames[i])).append("\n");
    return names;
}
} // namespace

// Replaces the function of the runtime library that every `throw` calls, because a catch can't see who threw.
void abi::__cxa_throw(void* exception, std::type_info* type, void (*destroy)(void*)) {
    static const auto original = reinterpret_cast<decltype(&abi::__cxa_throw)>(dlsym(RTLD_NEXT, "__cxa_throw"));
    lastThrow.exception = exception;
    lastThrow.count = backtrace(lastThrow.frames, longest);
    original(exception, type, destroy);
    std::abort(); // `original` never returns
}

std::string Stack::Here() {
    void* frames[longest];
    return Names(frames, backtrace(frames, longest));
}

std::string Stack::Addresses() {
    void* frames[longest];
    const int count = backtrace(frames, longest);
    const std::unique_ptr<char*, decltype(&std::free)> lines(backtrace_symbols(frames, count), &std::free);
    std::string text;
    for (int i = 1; lines && i < count; i++)
        text.append(lines.get()[i]).append("\n");
    return text;
}

std::string Stack::Of(const std::exception& exception) {
    return lastThrow.exception == dynamic_cast<const void*>(&exception) ? Names(lastThrow.frames, lastThrow.count)
                                                                        : Here();
}
