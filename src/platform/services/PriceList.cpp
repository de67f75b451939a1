#include "platform/services/PriceList.h"
#include "platform/core/Log.h"
#include "platform/storage/Files.h"
#include "platform/storage/Json.h"
#include "platform/text/Text.h"

DESCRIBE(PriceList::Row)
    FIELDS(title, text, price, currency)
END

DESCRIBE(PriceList)
    FIELDS(products)
END

PriceList PriceList::Read() {
    PriceList list;
    std::string path = Files::DataFolder() + "/prices.json", why;
    auto bytes = Files::Read(path);
    if (bytes && !Json::Fill(list, AsText(*bytes), &why))
        Log::Error(path + ", " + why);
    return list;
}

StoreProduct PriceList::Product(std::string_view id) const {
    StoreProduct product;
    product.id = id;
    if (const Row* row = products.Find(id)) {
        product.title = row->title;
        product.text = row->text;
        product.price = row->price;
        product.priceText = ToText(row->price, "0.00") + " " + row->currency;
        product.currency = row->currency;
        product.isAvailable = true;
    }
    return product;
}
