#include "platform/services/PriceList.h"
#include "platform/services/ServiceLog.h"
#include "platform/services/ServicePanel.h"
#include "platform/services/Store.h"
#include "platform/services/StoreToken.h"
#include "platform/storage/Cipher.h"
#include "platform/storage/Files.h"
#include "platform/storage/Json.h"
#include "platform/text/Text.h"

namespace {
// A receipt consists of three nested JSON texts.
struct SOrder {
    DESCRIBED(SOrder)
    std::string purchaseToken;
};
struct SSignedOrder {
    DESCRIBED(SSignedOrder)
    std::string json, signature;
};
struct SReceipt {
    DESCRIBED(SReceipt)
    std::string Store = "Local", TransactionID, Payload;
};

DESCRIBE(SOrder)
    FIELDS(purchaseToken)
END

DESCRIBE(SSignedOrder)
    FIELDS(json, signature)
END

DESCRIBE(SReceipt)
    FIELDS(Store, TransactionID, Payload)
END

std::string ReceiptOf(const StoreToken& purchase) {
    SSignedOrder command;
    command.json = Json::Write(SOrder{purchase.Sign()});
    command.signature = Cipher::ToBase64(Cipher::Sha256(AsBytes(command.json)));
    SReceipt receipt;
    receipt.TransactionID = purchase.transaction;
    receipt.Payload = Json::Write(command);
    return Json::Write(receipt);
}

std::string NewTransaction() {
    std::string text;
    for (uint8_t byte : Cipher::Random(12))
        text += "0123456789ABCDEF"[byte & 15];
    return text;
}

// Purchases that are paid but not yet confirmed by the game. A purchase is saved here before the game is told about it,
// and removed after the game has confirmed it.
class Journal {
public:
    // None: the file exists, but can't be read at the moment.
    std::optional<std::vector<StoreToken>> Read() const {
        std::vector<StoreToken> purchases;
        bool isWhole = false;
        if (!Files::ReadOrMoveAside(Path(), [&](std::string_view text, std::string& why) {
                return isWhole = Json::Fill(purchases, text, &why);
            }))
            return {};
        return isWhole ? std::move(purchases) : std::vector<StoreToken>();
    }
    bool Add(const StoreToken& purchase) {
        auto purchases = Read();
        if (!purchases)
            return false;
        purchases->push_back(purchase);
        return Write(*purchases);
    }
    void Remove(const StoreToken& purchase) {
        auto purchases = Read();
        if (!purchases)
            return;
        std::erase_if(*purchases, [&](const StoreToken& one) { return one.transaction == purchase.transaction; });
        Write(*purchases);
    }

private:
    static std::string Path() { return Files::DataFolder() + "/store-journal.json"; }
    static bool Write(const std::vector<StoreToken>& purchases) {
        return Files::WritePrivate(Path(), AsBytes(Json::Write(purchases)));
    }
};

// Sells the products of the price list, with a panel as the payment dialog.
class LocalStore final : public Store {
public:
    void Start(std::vector<std::string> newIds, StoreListener& newListener) override {
        ids = std::move(newIds);
        listener = newListener;
        Later([this] { Begin(); });
    }

    const StoreProduct* Find(std::string_view id) const override { return FindIn(products, id, &StoreProduct::id); }

    void Buy(std::string_view id) override {
        const StoreProduct* known = Find(id);
        if (isAsking || !known || !known->isAvailable) {
            StoreProduct product = known ? *known : StoreProduct{.id = std::string(id)};
            StoreError error = isAsking ? StoreError::StillPending : StoreError::ProductUnavailable;
            Later([this, product, error] { Fail(product, error); });
            return;
        }
        isAsking = true;
        static constexpr StoreError errors[] = {StoreError::Unknown, StoreError::Cancelled, StoreError::Declined};
        ServicePanel::Ask({known->title,
                           (known->text.empty() ? "" : known->text + "\n") + known->priceText,
                           {"Buy", "Cancel", "Decline"},
                           WhileAlive([this, product = *known](int answer) {
                               isAsking = false;
                               answer == 0 ? Charge(product) : Fail(product, errors[answer]);
                           })});
    }

private:
    void Begin() {
        StoreListener* receiver = listener.Get();
        if (!receiver)
            return;
        products = PriceList::Find(ids);
        if (std::ranges::none_of(products, &StoreProduct::isAvailable)) {
            ServiceLog::Write("Store", "has nothing to sell");
            receiver->OnStartFailed(StoreStartError::NoProducts, "The price list has none of the products");
            return;
        }
        ServiceLog::Write("Store", "is open with " + ToText(products.size()) + " products");
        receiver->OnReady();
        for (const StoreToken& purchase : journal.Read().value_or(std::vector<StoreToken>()))
            Later([this, purchase] { HandOver(purchase); });
    }

    void Charge(const StoreProduct& product) {
        StoreToken purchase{product.id, NewTransaction()};
        if (!journal.Add(purchase))
            return Fail(product, StoreError::Unknown);
        ServiceLog::Write("Store", "sold " + product.id + " for " + product.priceText);
        HandOver(purchase);
    }

    void HandOver(const StoreToken& purchase) {
        StoreListener* receiver = listener.Get();
        if (!receiver)
            return;
        const StoreProduct* known = Find(purchase.product);
        StoreProduct product = known ? *known : StoreProduct{.id = purchase.product};
        product.receipt = ReceiptOf(purchase);
        if (receiver->OnBought(product) == StoreAnswer::Complete) {
            journal.Remove(purchase);
            ServiceLog::Write("Store", "finished " + purchase.product);
        }
    }

    void Fail(const StoreProduct& product, StoreError error) {
        ServiceLog::Write("Store", "did not sell " + product.id + ": " + EnumName(error));
        if (StoreListener* receiver = listener.Get())
            receiver->OnFailed(product, error);
    }

    std::vector<std::string> ids;
    std::vector<StoreProduct> products;
    ListenerRef<StoreListener> listener;
    Journal journal;
    bool isAsking = false;
};
} // namespace

std::unique_ptr<Store> Store::MakeLocal() { return std::make_unique<LocalStore>(); }
