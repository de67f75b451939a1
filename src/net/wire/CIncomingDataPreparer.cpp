#include "net/wire/CIncomingDataPreparer.h"
#include "data/CDebug.h"
#include "net/wire/JsonHelper.h"
#include "platform/storage/Cipher.h"
#include "platform/storage/Json.h"
#include "platform/text/Text.h"
#include <array>
#include <cassert>

// A received text for the log: shortened and without secrets.
static std::string Shown(std::string_view text, size_t longest = 10'000) {
    if (text.size() <= longest)
        return JsonHelper::Masked(text);
    return JsonHelper::Masked(text.substr(0, longest)) + "...";
}

CIncomingDataPreparer::CIncomingDataPreparer(std::shared_ptr<const ICrypt> cryptProvider, ETakes takes)
    : takes(takes), cryptProvider(std::move(cryptProvider)) {}

bool CIncomingDataPreparer::Takes(const CHitBase& hit) const {
    bool isResponse = dynamic_cast<const CHitResponseBase*>(&hit) != nullptr;
    return isResponse == (takes == ETakes::Responses);
}

// The class for each EHit. Found through reflection, so new message classes need no registration.
static const std::array<const Type*, 256>& Catalogue() {
    static const std::array<const Type*, 256> catalogue = [] {
        std::array<const Type*, 256> classes{};
        for (const Type* type : Type::All()) {
            if (!type->IsA(TypeOf<CHitBase>()) || !type->make)
                continue;
            const std::unique_ptr<CHitBase> hit(static_cast<CHitBase*>(type->make()));
            const Type*& known = classes.at(static_cast<size_t>(hit->hit));
            assert(hit->hit == EHit::None || !known); // two classes use the same EHit
            known = hit->hit == EHit::None ? nullptr : type;
        }
        return classes;
    }();
    return catalogue;
}

std::unique_ptr<CHitBase> CIncomingDataPreparer::GetIncomingEmptyHit(EHit hit) {
    if (const Type* type = Catalogue().at(static_cast<size_t>(hit)))
        return std::unique_ptr<CHitBase>(static_cast<CHitBase*>(type->make()));
    CDebug::LogError("CIncomingDataPreparer - Nutne definovat hit " + EnumName(hit));
    return nullptr;
}

// Returns nothing if the packet is damaged or unpacks to more than `longest` bytes.
static std::optional<std::string> TextOf(const CInPacket& packet, size_t longest) {
    // A packet in a single block needs no copy.
    Bytes merged;
    std::span<const uint8_t> payload = packet.Block(0);
    if (packet.HasMultipleBuffers())
        payload = merged = packet.GetMergedData();
    payload = payload.first(packet.GetDataLenght()).subspan(CPacketBase::HEADER_SIZE);
    if (!packet.IsCompressed())
        return FromAscii(payload);
    auto unpacked = Cipher::Gunzip(payload, longest);
    return unpacked ? std::optional(FromAscii(*unpacked)) : std::nullopt;
}

SHitWrapper CIncomingDataPreparer::DecodeIncomingHit(const CInPacket& inPacket, bool crypt, bool debug) const {
    std::optional<std::string> received =
        TextOf(inPacket, takes == ETakes::Responses ? LONGEST_RESPONSE : LONGEST_REQUEST);
    if (!received) {
        CDebug::LogError("A packed message is damaged or too long");
        return {EErrorState::ConnectionRejected, nullptr};
    }
    std::string text = std::move(*received);
    if (crypt) {
        auto decrypted = cryptProvider->GetDecrypted(text);
        if (!decrypted) // without the text of a request: anyone can send one that looks like lines of the server's log
            CDebug::LogError("A message cannot be decrypted: is server-keys.json the same on both sides?" +
                             (takes == ETakes::Responses ? "\n" + Shown(text) : ""));
        if (!decrypted || decrypted->empty())
            return {EErrorState::InvalidCrypting, nullptr};
        text = std::move(*decrypted);
    }
    if (debug) {
        CDebug::LogInfo("//=========================================//");
        CDebug::LogInfo("Hit: " + EnumName(inPacket.HitType()));
        CDebug::LogInfo("SERVER: Input data: " + JsonHelper::FormatJson(Shown(text, 1 << 20)));
    }

    std::unique_ptr<CHitBase> hit = GetIncomingEmptyHit(inPacket.HitType());
    if (!hit)
        return {EErrorState::ParseUnkownHitName, nullptr};
    if (!Takes(*hit)) {
        CDebug::LogError(EnumName(inPacket.HitType()) + " was received by the wrong side");
        return {EErrorState::ParseUnkownHitName, nullptr};
    }
    std::string why;
    bool isGood = Json::Fill(*hit, text, &why);
    hit->hit = inPacket.HitType(); // the packet determines the type, not its text
    if (!isGood) {
        // A small packed request can contain a long text, which would fill the server's log. `why` may quote it.
        const size_t longest = takes == ETakes::Requests ? 1000 : 10'000;
        CDebug::LogError(EnumName(hit->hit) + ": " + why.substr(0, longest) + "\n" + Shown(text, longest));
        return {EErrorState::InternalHitError, std::move(hit)};
    }
    hit->OnDeserialize(text);
    return {EErrorState::Ok, std::move(hit)};
}
