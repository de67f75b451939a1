/*
 * Formats a log line, prints it to stderr and then hands it to the listeners. The public functions
 * only choose the kind and the cause; Write does the rest on the calling thread. Printing happens
 * under a lock, but listeners run after it is released, on a copy of their list. A flag per thread
 * keeps a listener's own logging from reaching listeners again.
 */
#include "platform/core/Log.h"
#include "platform/core/Errors.h"
#include "platform/core/Object.h"
#include "platform/core/Stack.h"
#include <cstdio>
#include <mutex>
#include <set>
#include <vector>

namespace {
// Guards the listeners, the printed stacks and showsErrorsOnly.
std::mutex logMutex;
// Never deleted, because other threads can still log while the program exits.
std::vector<std::function<void(const LogLine&)>>& Listening() {
    static auto& listeners = *new std::vector<std::function<void(const LogLine&)>>;
    return listeners;
}
std::set<std::string>& PrintedStacks() {
    static auto& stacks = *new std::set<std::string>;
    return stacks;
}
// True while this thread runs listeners; without it, a listener that logs would call itself
// endlessly.
thread_local bool handingOn = false;
bool showsErrorsOnly = false;

// Logged text may come from a stranger, whose control characters would change the terminal.
void ReplaceControlCharacters(std::string& text) {
    constexpr uint8_t del = 127;
    for (size_t i = 0; i < text.size(); i++) {
        const uint8_t c = static_cast<uint8_t>(text[i]);
        // Newline and tab stay. In UTF-8, U+0085 is the bytes C2 85, so both bytes are replaced
        // and the text keeps its length.
        if ((c < ' ' && c != '\n' && c != '\t') || c == del)
            text[i] = '?';
        else if (i > 0 && text[i - 1] == '\xC2' && c >= 0x80 && c < 0xA0) // U+0080 to U+009F
            text[i - 1] = text[i] = '?';
    }
}

// `cause` is the exception that is logged, if any.
void Write(LogKind kind, std::string_view text, const Object* about, const std::exception* cause = nullptr) {
    // Indexed by LogKind, so the order must match the enumeration.
    static const char* const heads[] = {"", "warning: ", "ERROR: ", "ASSERTION FAILED: ", "EXCEPTION: "};
    LogLine line{std::string(text), cause ? Stack::Of(*cause) : "", kind};
    if (about && !about->Name().empty())
        line.text.append(" [").append(about->Name()).append("]");
    // Runs after the object's name is appended, so that the name is filtered as well.
    ReplaceControlCharacters(line.text);
    std::vector<std::function<void(const LogLine&)>> listeners;
    {
        std::lock_guard lock(logMutex);
        // Prints a stack only once, or an exception in each frame would hide all other lines.
        if (kind >= LogKind::Error || !showsErrorsOnly)
            std::fprintf(stderr, "%s%s\n%s", heads[static_cast<int>(kind)], line.text.c_str(),
                         PrintedStacks().insert(line.stack).second ? line.stack.c_str() : "");
        // Copied because a listener may log or call Listen, and either would lock logMutex a
        // second time.
        if (!handingOn)
            listeners = Listening();
    }
    if (listeners.empty())
        return;
    handingOn = true;
    // Taken after printing, so only listeners get this stack. It is skipped when nobody listens,
    // and Info lines have none.
    if (!cause && kind != LogKind::Info)
        line.stack = kind == LogKind::Warning ? Stack::Addresses() : Stack::Here();
    for (auto& listener : listeners) {
        try {
            listener(line);
        } catch (const std::exception& exception) {
            std::fprintf(stderr, "ERROR: a log listener failed: %s\n", exception.what());
        }
    }
    handingOn = false;
}
} // namespace

namespace Log {
void Info(std::string_view text, const Object* about) { Write(LogKind::Info, text, about); }
void Warning(std::string_view text, const Object* about) { Write(LogKind::Warning, text, about); }
void Error(std::string_view text, const Object* about) { Write(LogKind::Error, text, about); }
void Exception(const std::exception& exception, const Object* about) {
    // Also true for classes derived from AssertionError, such as KeyNotFound.
    bool promise = dynamic_cast<const AssertionError*>(&exception) != nullptr;
    Write(promise ? LogKind::Assertion : LogKind::Exception, exception.what(), about, &exception);
}
void Exception(std::exception_ptr exception, const Object* about) {
    try {
        // Rethrowing is the way to reach the object behind the pointer, which must not be null.
        std::rethrow_exception(exception);
    } catch (const std::exception& known) {
        Exception(known, about);
    } catch (...) {
        Write(LogKind::Exception, "An unknown type of exception was thrown", about);
    }
}
void ShowErrorsOnly() {
    std::lock_guard lock(logMutex);
    showsErrorsOnly = true;
}
void Listen(std::function<void(const LogLine&)> listener) {
    std::lock_guard lock(logMutex);
    Listening().push_back(std::move(listener));
}
} // namespace Log
