#pragma once
#include "net/wire/EHit.h"
#include "platform/core/Describe.h"
#include <mutex>
#include <optional>
#include <vector>

// What can go wrong with a response. The comments say what CFault::value means.
ENUM(EFault, int32_t, None,
     delay,  // seconds before the response
     close,  // bytes of the response that are sent before the connection is closed
     length, // length written into the header
     size,   // bytes to which the response is padded
     text,   // invalid Base64
     gzip,   // truncated gzip stream
     type,   // message type written into the header
     error,  // an EErrorState
     ban)    // end of the ban; 0: permanent

// An entry of the script: skips some requests of its type, then damages the responses to the next ones.
struct CFault {
    DESCRIBED(CFault)
    EHit hit = EHit::None; // None: any
    int skip = 0;
    int times = 1;
    EFault fault = EFault::None;
    int64_t value = 0;
    bool handled = true; // false: the request itself is lost and changes nothing
};

// Simulated errors, for tests and for looking at error screens. Thread-safe.
class CFaultScript {
public:
    static std::optional<std::vector<CFault>> Read(std::string_view text, std::string& why);

    void Set(std::vector<CFault> newFaults);
    // The fault for this request, from the first matching entry that isn't used up.
    std::optional<CFault> Next(EHit hit);

private:
    std::mutex mutex;
    std::vector<CFault> faults;
};
