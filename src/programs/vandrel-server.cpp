// The game server as a program of its own, for this machine. The game contains the same server.
#include "app/config/CConfigServer.h"
#include "data/CDebug.h"
#include "data/CVersionAsset.h"
#include "data/ILogger.h"
#include "platform/core/Crash.h"
#include "platform/core/Log.h"
#include "platform/services/CrashReports.h"
#include "platform/storage/Files.h"
#include "platform/text/Text.h"
#include "server/CGameServer.h"
#include <chrono>
#include <csignal>
#include <iostream>

namespace {
// The default port stands here as plain text, while Read takes it from CGameServer::defaultPort,
// so both have to change together. The same goes for the switch names.
constexpr std::string_view usage = R"(vandrel-server [switches]

  --port N       port to listen on, instead of 1103
  --data FILE    database with the accounts, instead of the game's own
  --faults FILE  errors to simulate: [{ "hit": "EndBattleRequest", "skip": 1, "times": 2, "fault": "close" }]
  --clock N      start time of the server's clock, in seconds since 1970
  --seed N       start value for random numbers, for repeatable runs
)";

// Prints the log of the network code to the console.
struct CConsole final : ILogger {
    void LogInfo(std::string_view text) override { Log::Info(text); }
    void LogWarning(std::string_view text) override { Log::Warning(text); }
    void LogError(std::string_view text) override { Log::Error(text); }
};

// std::exit doesn't destroy the locals of its callers. That does no harm here because the command
// line is read before the server exists.
[[noreturn]] void ExitWithUsage(const std::string& why) {
    std::cerr << why << "\n\n" << usage;
    std::exit(2);
}

// Returns only numbers from 0 upwards; with anything else the program ends here, so callers need
// no check for negative values.
int ReadNumber(const std::string& word, const std::string& text) {
    std::optional<int> number = ParseInt(text);
    if (!number || *number < 0)
        ExitWithUsage(word + " needs a number, not " + text);
    return *number;
}

// An unreadable file and a script with mistakes both end the program, the latter with the reason
// that CFaultScript::Read left in `why`.
std::vector<CFault> ReadFaults(const std::string& path) {
    std::optional<Bytes> text = Files::Read(path);
    if (!text)
        ExitWithUsage("Cannot read " + path);
    std::string why;
    auto faults = CFaultScript::Read(AsText(*text), why);
    if (!faults)
        ExitWithUsage(path + ", " + why);
    // Returning *faults without the move would copy the list.
    return std::move(*faults);
}

// The start is captured when the clock is made, not at the first call. It advances in whole
// seconds: with begin 1000, a call 90.7 seconds later returns 1090. The steady clock keeps it
// independent of changes to the system time.
CHitDispatcher::Clock ClockFrom(int64_t begin) {
    using namespace std::chrono;
    return [begin, start = steady_clock::now()] { return begin + (steady_clock::now() - start) / seconds(1); };
}

// Starts from the defaults and lets each switch override one of them. Without a server
// configuration, encryption stays on. Without a version asset the version is empty, and main
// refuses to start.
CGameServer::SSettings Read(std::span<char*> words) {
    const CConfigServer* config = CConfigServer::Instance();
    CGameServer::SSettings settings{
        .path = CGameServer::DefaultPath(),
        .port = CGameServer::defaultPort,
        .doCrypt = !config || config->doCrypt,
        .version = CVersionAsset::Instance() ? CVersionAsset::Instance()->MajorVersion() : "",
        .replaceDamaged = false, // its players would begin anew before anybody restores a backup
    };
    for (size_t i = 1; i < words.size(); i++) {
        std::string word = words[i];
        if (word == "--help" || word == "-h") {
            std::cout << usage;
            std::exit(0);
        }
        // Apart from help, each switch takes a value, so this check and the ++i below serve all
        // the branches.
        if (i + 1 == words.size() || !*words[i + 1]) // SQLite would take an empty path for a temporary file
            ExitWithUsage(word + " needs a value");
        std::string next = words[++i];
        if (word == "--port")
            settings.port = ReadNumber(word, next);
        else if (word == "--data")
            settings.path = next;
        else if (word == "--faults")
            settings.faults = ReadFaults(next);
        else if (word == "--clock")
            settings.clock = ClockFrom(ReadNumber(word, next));
        else if (word == "--seed")
            settings.seed = ReadNumber(word, next);
        else
            ExitWithUsage("Unknown switch: " + word);
    }
    // ReadNumber has already ruled out negative ports, so only the upper limit is left to check.
    if (settings.port > 65535)
        ExitWithUsage("A port is at most 65535");
    return settings;
}
} // namespace

// The function try block turns a std::exception from the body into a message and status 1. By the
// time the handler runs, the locals, including the server, are destroyed.
int main(int count, char** words) try {
    // Threads inherit this mask, so that only the main thread receives these signals.
    sigset_t ends;
    sigemptyset(&ends);
    sigaddset(&ends, SIGINT);
    sigaddset(&ends, SIGTERM);
    // Has to come before the first thread is started. A blocked signal stays pending, so Ctrl+C
    // during the start isn't lost: sigwait below receives it at once.
    pthread_sigmask(SIG_BLOCK, &ends, nullptr);

#ifndef __SANITIZE_ADDRESS__ // it prints the source line itself
    Crash::ReportTo(CrashReports::LocalFile(), "\nThe server has crashed:\n");
#endif
    CGameServer::SSettings settings = Read({words, static_cast<size_t>(count)});
    if (!CVersionAsset::Instance()) { // without content, it would accept games of any version
        std::cerr << "The content is missing: " << Files::PackageFolder() << "/content.pack\n";
        return 1;
    }
    // Copied for the messages below, because the settings are moved into the server.
    const std::string path = settings.path;
    // Static, so that the logger outlives the server, which is a local of main. It is installed
    // first so that the server's constructor can already log.
    static CConsole console;
    CDebug::Init(&console);
    CGameServer server(std::move(settings));
    if (!server.IsListening()) // the reason is already logged
        return 1;
    if (!server.OpenAccounts()) {
        std::cerr << "The accounts cannot be opened: " << path << "\n";
        return 1;
    }
    // std::endl flushes the line, so that a program reading this output through a pipe sees it
    // before the wait begins.
    std::cout << "Listening at 127.0.0.1:" << server.Port() << ", accounts in " << path << std::endl;
    int signal = 0;
    // Sleeps until SIGINT or SIGTERM arrives. Returning afterwards runs the server's destructor,
    // which the default action of these signals would skip.
    sigwait(&ends, &signal);
    return 0;
} catch (const std::exception& error) {
    std::cerr << error.what() << "\n";
    return 1;
}
