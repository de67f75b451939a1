#pragma once
#include "net/wire/EHit.h"
#include "platform/core/Describe.h"
#include <mutex>
#include <optional>
#include <vector>

// What can go wrong with an answer, and what CFault::value then means.
ENUM(EFault, int32_t, None,
     delay,  // seconds before the answer
     close,  // bytes of the answer that are sent before the server hangs up
     length, // the length announced instead of the true one
     size,   // bytes to which the answer is padded
     text,   // damaged Base64
     gzip,   // a damaged packed stream
     type,   // another kind of message
     error,  // an EErrorState
     ban)    // the end of the ban, 0 for ever

// One entry of the script: it lets some requests of its kind pass, then spoils some.
struct CFault {
    DESCRIBED(CFault)
    EHit hit = EHit::None; // none: any
    int skip = 0;
    int times = 1;
    EFault fault = EFault::None;
    int64_t value = 0;
    bool handled = true; // false: the request itself was lost, and changed nothing
};

// Faults for tests, and for looking at error screens. Any thread.
class CFaultScript {
public:
    static std::optional<std::vector<CFault>> Read(std::string_view text, std::string& why);

    void Set(std::vector<CFault> newFaults);
    // The fault of this request: the first entry of its kind that isn't used up.
    std::optional<CFault> Next(EHit hit);

private:
    std::mutex mutex;
    std::vector<CFault> faults;
};
