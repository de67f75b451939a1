/*
 * Buys from the local store, with a price list in the data folder and dialog answers given by the
 * test. Buyer plays the game's part: it notes each purchase in a file before confirming it, and
 * can start a new store to imitate a restart. The tests check that an unconfirmed purchase comes
 * back with the same transaction, that a confirmed one doesn't, and that this holds wherever the
 * process is killed.
 */
#include "platform/services/Store.h"
#include "platform/services/ServicePanel.h"
#include "platform/services/StoreToken.h"
#include "platform/storage/Files.h"
#include "platform/storage/JsonNode.h"
#include "platform/storage/Secret.h"
#include "tests/TestWorld.h"
#include "tests/platform/storage/KilledProcess.h"

namespace {
// Saves its purchases before it confirms them, as the game does.
struct Buyer : StoreListener {
    explicit Buyer(TestWorld& world) : world(world) {}

    void OnReady() override { events += "ready "; }
    void OnStartFailed(StoreStartError reason, std::string_view) override { events += EnumName(reason) + " "; }
    StoreAnswer OnBought(const StoreProduct& product) override {
        events += "bought:" + product.id + " ";
        bought.push_back(TransactionOf(product.receipt));
        // The note is written before the answer is returned, so the store can't regard the
        // purchase as complete while the game has no record of it.
        if (answer == StoreAnswer::Complete)
            Files::Write(world.DataFolder() + "/noted", AsBytes(bought.back()));
        return answer;
    }
    void OnFailed(const StoreProduct& product, StoreError reason) override {
        events += EnumName(reason) + ":" + product.id + " ";
    }

    // The receipt is JSON that holds further JSON as text: Payload contains json, which contains
    // the purchase token. The result is empty if the token doesn't pass its check.
    static std::string TransactionOf(const std::string& receipt) {
        JsonNode outer = ParseJson(receipt).value_or(JsonNode());
        JsonNode order = ParseJson(outer.Find("Payload")->Text()).value_or(JsonNode());
        JsonNode inner = ParseJson(order.Find("json")->Text()).value_or(JsonNode());
        auto token = StoreToken::Check(inner.Find("purchaseToken")->Text());
        return token ? token->transaction : "";
    }

    // As after a restart of the game.
    void Start() {
        // Drops the running store, so that the next one knows only what is on disk.
        Replace<Store>(nullptr);
        Service<Store>().Start({"gold", "silver", "air"}, *this);
        world.Run(0.1f);
    }
    void Buy(const char* id, const char* pressed) {
        // The answer is given in advance and waits for the dialog that Buy opens.
        ServicePanel::Answer(pressed);
        Service<Store>().Buy(id);
        world.Run(0.1f);
    }

    TestWorld& world;
    std::string events;
    std::vector<std::string> bought;
    StoreAnswer answer = StoreAnswer::Complete;
};

void WritePrices(TestWorld& world) {
    Files::Write(world.DataFolder() + "/prices.json",
                 AsBytes(R"({"products": {"gold": {"title": "Gold", "price": 4.5}, "silver": {"price": 1}}})"));
}
} // namespace

TEST(Store, SellsTheProductsOfThePriceList) {
    TestWorld world;
    Buyer buyer(world);
    buyer.Start();
    EXPECT_EQ(buyer.events, "NoProducts ");
    WritePrices(world);
    buyer.events.clear();
    buyer.Start();
    EXPECT_EQ(Service<Store>().Find("gold")->priceText, "4.50 USD");
    EXPECT_EQ(Service<Store>().Find("fire"), nullptr);
    buyer.Buy("gold", "Buy");
    buyer.Buy("gold", "Cancel");
    buyer.Buy("silver", "Decline");
    EXPECT_EQ(buyer.events, "ready bought:gold Cancelled:gold Declined:silver ");

    buyer.events.clear();
    Service<Store>().Buy("air");
    // No answer is given, so gold produces no event, and silver is refused while that dialog is
    // open. Air fails because the price list lacks it.
    Service<Store>().Buy("gold"); // the dialog stays open
    Service<Store>().Buy("silver");
    EXPECT_EQ(buyer.events, "") << "results must come in a later frame";
    world.Run(0.1f);
    EXPECT_EQ(buyer.events, "ProductUnavailable:air StillPending:silver ");
}

TEST(Store, RepeatsAnUnconfirmedPurchaseAfterARestart) {
    TestWorld world;
    WritePrices(world);
    Buyer buyer(world);
    buyer.answer = StoreAnswer::Pending;
    buyer.Start();
    buyer.Buy("gold", "Buy");
    buyer.answer = StoreAnswer::Complete;
    buyer.Start();
    buyer.Start();
    // One entry comes from the purchase and one from the first restart, which confirms it. The
    // second restart must add none.
    ASSERT_EQ(buyer.bought.size(), 2u);
    EXPECT_NE(buyer.bought[0], "");
    EXPECT_EQ(buyer.bought[0], buyer.bought[1]) << "it is the same purchase";
    EXPECT_FALSE(StoreToken::Check("e30=.e30=")) << "invalid signature";
}

TEST(Store, LosesNoPurchaseIfTheGameIsKilledAtAnyTime) {
    TestWorld world;
    WritePrices(world);
    Secret("store", 48); // created now, so that all processes share it
    int unpaid = 0, handedOver = 0, finished = 0;
    // Removes all traces of the previous purchase, so that each run starts alike.
    auto prepare = [&] {
        Files::Remove(world.DataFolder() + "/noted");
        Files::Remove(world.DataFolder() + "/store-journal.json");
    };
    auto buy = [&] {
        Buyer buyer(world);
        buyer.Start();
        buyer.Buy("gold", "Buy");
    };
    auto check = [&] {
        // Read before the next start, because a repeated purchase writes this file again.
        std::string noted(AsText(Files::Read(world.DataFolder() + "/noted").value_or(Bytes())));
        Buyer next(world);
        next.Start();
        // Sorts the kill by its moment: handed over if the purchase comes back, finished if it was
        // noted and doesn't, unpaid if there is neither.
        ASSERT_LE(next.bought.size(), 1u);
        (!next.bought.empty() ? handedOver : !noted.empty() ? finished : unpaid)++;
        if (!noted.empty() && !next.bought.empty()) {
            EXPECT_EQ(next.bought[0], noted) << "the game recognises the repeated purchase";
        }
        Buyer later(world);
        later.Start();
        EXPECT_TRUE(later.bought.empty()) << "a confirmed purchase isn't repeated";
    };
    if (KillAtEachChange(prepare, buy, check) == 0)
        GTEST_SKIP() << "tracing isn't allowed here";
    // All three outcomes must occur, otherwise the kills have missed a stage of the purchase.
    EXPECT_GT(unpaid, 0);
    EXPECT_GT(handedOver, 0);
    EXPECT_GT(finished, 0);
}
