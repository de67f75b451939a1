#pragma once
#include "net/wire/CHitBase.h"
#include "net/wire/CInPacket.h"
#include "net/wire/ICrypt.h"
#include <memory>

// A message that was read, or why not.
struct SHitWrapper {
    EErrorState error = EErrorState::None;
    std::unique_ptr<CHitBase> hit; // filled as far as its text was good
};

// Makes a message of a frame.
class CIncomingDataPreparer {
public:
    // The game takes answers, a server requests; whatever else arrives is refused.
    enum class ETakes { Answers, Requests };
    // Unpacked. An account fits into an answer many times over; a request may come from anybody.
    static constexpr size_t LONGEST_ANSWER = 8 << 20, LONGEST_REQUEST = 1 << 20;

    CIncomingDataPreparer(std::shared_ptr<const ICrypt> cryptProvider, ETakes takes);

    SHitWrapper DecodeIncomingHit(const CInPacket& inPacket, bool crypt, bool debug) const;

    // A new message of this kind; null, and an error line, when there is none.
    static std::unique_ptr<CHitBase> GetIncomingEmptyHit(EHit hit);

    const ETakes takes;

private:
    bool Takes(const CHitBase& hit) const;

    const std::shared_ptr<const ICrypt> cryptProvider;
};
