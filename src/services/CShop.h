#pragma once
#include "data/ids/EErrorState.h"
#include "data/ids/EProductId.h"
#include "services/CPurchasing.h"
#include <functional>

class CBuyChampionResponse;
class CValidatePurchaseResponse;
enum class EChampionId : uint8_t;

// Brings what was paid for from the store to the game server, and what the server gives for it to the player. The only
// one who sends a receipt.
class CShop {
public:
    using SNote = CPurchasing::CRunningPurchaseSerialized; // empty for what costs no money
    using Callback = std::function<void()>;

    static bool ContainsCrate(EProductId pId);
    static void ShowPurchaseError();

    // Sends the oldest receipt that an earlier start has left behind, each once in a visit of the menu. False: there is
    // none. "pEnded" comes when no reward follows that would have to be claimed.
    bool SendRunningPurchase(Callback pEnded);

    // With a validated answer. A reward without a crate is claimed at once.
    void ValidatePurchaseServer(const CValidatePurchaseResponse& pResponse, const SNote& pNote,
                                Callback pOnClaimFinished = nullptr);
    void ChampServerResponse(const CBuyChampionResponse& pResponse, const SNote& pNote);
    void CommonActionsAfterPurchase(const SNote& pNote);

private:
    void SendProduct(EProductId product, const SNote& note, const Callback& ended);
    void SendChampion(EChampionId champion, const SNote& note, const Callback& ended);

    std::vector<std::string> sent; // in this visit
    int visit = -1;
};
