#include "platform/core/Stack.h"
#include <backtrace.h>
#include <cstdlib>
#include <cstring>
#include <cxxabi.h>
#include <dlfcn.h>
#include <execinfo.h>
#include <memory>
#include <mutex>
#include <new>
#include <unistd.h>
#include <utility>

namespace {
constexpr int longest = 32;

// Where an exception was thrown that still exists.
struct Throw {
    const void* exception;
    void (*destroy)(void*);
    Throw* next = nullptr;
    int count = 0;
    void* frames[longest] = {};
};
std::mutex throwsMutex;
Throw* throws = nullptr;

// Destroys an exception and its Throw: a later exception may get the same address.
void Destroy(void* exception) {
    std::unique_ptr<Throw> thrown;
    {
        std::lock_guard lock(throwsMutex);
        Throw** link = &throws;
        while ((*link)->exception != exception)
            link = &(*link)->next;
        thrown.reset(std::exchange(*link, (*link)->next));
    }
    thrown->destroy(exception);
}

void IgnoreError(void*, const char*, int) {}

// Names of templates can have thousands of letters. Empties the inner brackets of such a name, and so on outwards.
std::string Shortened(const std::string& name) {
    constexpr size_t readable = 120; // letters
    std::string text = name;
    for (int kept = 3; text.size() > readable && kept >= 0; kept--) {
        text.clear();
        int depth = 0;
        for (const char letter : name) {
            if (letter == ')' || letter == '>')
                depth--;
            if (depth <= kept)
                text += letter;
            if (letter == '(' || letter == '<')
                depth++;
        }
    }
    return text;
}

// Null if it is unknown, as for most functions of libraries.
const char* SymbolOf(void* frame, backtrace_state* symbols) {
    const char* symbol = nullptr;
    const auto keep = [](void* found, uintptr_t, const char* name, uintptr_t, uintptr_t) {
        *static_cast<const char**>(found) = name;
    };
    const uintptr_t call = reinterpret_cast<uintptr_t>(frame) - 1; // the frame is where the call returns to
    if (symbols)
        backtrace_syminfo(symbols, call, keep, IgnoreError, &symbol);
    return symbol;
}

// "src/menus/CMainMenu.cpp:42", or empty if the program contains no debug information.
std::string LineOf(void* frame, backtrace_state* symbols) {
    std::string text;
    // Inlined functions come first, the one with the name of the symbol comes last. That is often one of the standard
    // library, which calls a lambda.
    const auto keep = [](void* found, uintptr_t, const char* file, int line, const char*) {
        std::string path = file ? file : "";
        for (const char* folder : {"/src/", "/tests/"}) // the path before them depends on the build
            path.erase(0, path.rfind(folder) + 1);
        if (path.starts_with("src/") || path.starts_with("tests/"))
            *static_cast<std::string*>(found) = path + ":" + std::to_string(line);
        return 0;
    };
    backtrace_pcinfo(symbols, reinterpret_cast<uintptr_t>(frame) - 1, keep, IgnoreError, &text);
    return text;
}

std::string NameOf(void* frame) {
    static std::mutex mutex; // libbacktrace's own locks look like data races to the thread sanitizer
    std::lock_guard lock(mutex);
    static backtrace_state* const symbols = backtrace_create_state(nullptr, false, IgnoreError, nullptr);
    const char* const symbol = SymbolOf(frame, symbols);
    if (!symbol)
        return "?";
    const std::unique_ptr<char, decltype(&std::free)> name(abi::__cxa_demangle(symbol, nullptr, nullptr, nullptr),
                                                           &std::free);
    const std::string line = LineOf(frame, symbols);
    return Shortened(name ? name.get() : symbol) + (line.empty() ? "" : " (" + line + ")");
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
    if (Throw* thrown = destroy ? new (std::nothrow) Throw{exception, destroy} : nullptr) {
        thrown->count = backtrace(thrown->frames, longest);
        destroy = Destroy;
        std::lock_guard lock(throwsMutex);
        thrown->next = std::exchange(throws, thrown);
    }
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
    Throw found{dynamic_cast<const void*>(&exception), nullptr};
    {
        std::lock_guard lock(throwsMutex);
        for (const Throw* thrown = throws; thrown; thrown = thrown->next)
            if (thrown->exception == found.exception)
                found = *thrown;
    }
    return found.count > 0 ? Names(found.frames, found.count) : Here();
}

void Stack::WriteTo(std::initializer_list<int> files) {
    // Not the state of NameOf, which another thread may be using.
    backtrace_state* const symbols = backtrace_create_state(nullptr, false, IgnoreError, nullptr);
    void* frames[longest];
    const int count = backtrace(frames, longest);
    for (int i = 1; i < count; i++) {
        const char* const symbol = SymbolOf(frames[i], symbols);
        for (int file : files) {
            if (!symbol) { // writes the library and the address
                backtrace_symbols_fd(&frames[i], 1, file);
                continue;
            }
            [[maybe_unused]] ssize_t written = write(file, symbol, std::strlen(symbol));
            written = write(file, "\n", 1);
        }
    }
}
