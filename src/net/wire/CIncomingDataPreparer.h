#pragma once
#include "net/wire/CHitBase.h"
#include "net/wire/CInPacket.h"
#include "net/wire/ICrypt.h"
#include <memory>

// A received message, or an error.
struct SHitWrapper {
    EErrorState error = EErrorState::None;
    std::unique_ptr<CHitBase> hit; // filled as far as the text was valid
};

// Decodes packets into messages.
class CIncomingDataPreparer {
public:
    // The game accepts only responses, a server only requests.
    enum class ETakes { Responses, Requests };
    // Maximum unpacked size in bytes. Responses contain whole accounts; requests may come from anyone.
    static constexpr size_t LONGEST_RESPONSE = 8 << 20, LONGEST_REQUEST = 1 << 20;

    CIncomingDataPreparer(std::shared_ptr<const ICrypt> cryptProvider, ETakes takes);

    SHitWrapper DecodeIncomingHit(const CInPacket& inPacket, bool crypt, bool debug) const;

    // Creates an empty message. Returns null and logs an error if the type is unknown.
    static std::unique_ptr<CHitBase> GetIncomingEmptyHit(EHit hit);

    const ETakes takes;

private:
    bool Takes(const CHitBase& hit) const;

    const std::shared_ptr<const ICrypt> cryptProvider;
};
