#include "platform/services/PriceList.h"
#include "platform/content/Content.h"
#include "platform/core/Log.h"
#include "platform/storage/Files.h"
#include "platform/storage/Json.h"
#include "platform/text/Text.h"

DESCRIBE(PriceList::Row)
    FIELDS(title, text, price, currency)
END

DESCRIBE(PriceList, Record)
    FIELDS(products)
END

std::vector<StoreProduct> PriceList::Find(const std::vector<std::string>& ids) {
    PriceList own;
    const PriceList* list = &own;
    std::string path = Files::DataFolder() + "/prices.json", why;
    if (auto bytes = Files::Read(path)) {
        if (!Json::Fill(own, AsText(*bytes), &why))
            Log::Error(path + ", " + why);
    } else if (auto* packaged = Content::Load<PriceList>("services/prices")) {
        list = packaged;
    }
    std::vector<StoreProduct> products;
    for (const std::string& id : ids)
        products.push_back(list->Product(id));
    return products;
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
