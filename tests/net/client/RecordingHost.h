/*
 * A host for CServerClient that turns its calls into one comma-separated text, so that a test can
 * compare both the calls and their order with a single string.
 */
#pragma once
#include "net/client/IServerClientHost.h"
#include "platform/core/Enum.h"
#include "platform/text/Text.h"
#include <string>
#include <utility>

// Records the calls of the request queue in order.
struct RecordingHost final : IServerClientHost {
    void ShowWaitingScreen() override { Note("wait"); }
    void HideWaitingScreen() override { Note("hide"); }
    void ShowPlayerBan(EBanType type, int64_t end) override { Note("ban " + EnumName(type) + ToText(end)); }
    void ShowSessionExpired() override { Note("expired"); }
    void ShowBadVersion() override { Note("version"); }
    void ShowError(EErrorState state) override { Note("dialog " + EnumName(state)); }
    void OnCommunicationError(EErrorState state) override { Note("error " + EnumName(state)); }
    // Keeps the callback instead of answering, so the test decides when the status arrives, even
    // after the client is gone.
    void GetServerStatus(std::function<void(std::optional<bool>)> answered) override { status = std::move(answered); }
    // Counted but not noted, which lets tests wait for a number of finished requests without
    // changing the text.
    void ServerHitLatency(int) override { hits++; }
    void LogServerError(std::string_view) override {}

    void Note(const std::string& what) { calls += calls.empty() ? what : ", " + what; }
    // Empties the record, so the next comparison covers just the calls made since.
    std::string Take() { return std::exchange(calls, {}); }

    std::string calls;
    std::function<void(std::optional<bool>)> status;
    int hits = 0;
};
