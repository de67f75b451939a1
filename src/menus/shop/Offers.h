// Prices, contents and availability of products, for all pages that sell.
#pragma once
#include "data/CConfigStaticRewardsBase.h"
#include "data/ids/EChampionId.h"
#include "data/ids/EProductId.h"
#include "data/ids/ERewardId.h"
#include "engine/texts/CTranslation.h"
#include "net/records/CTransportRewardData.h"
#include <algorithm>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

class Text;
struct CProductBase;
struct CProductStore;
enum class EChapterId : int32_t;
enum class EItemId : int32_t;

namespace Offers {

// What a product brings. Silver grows with the chapter, and a first purchase may be doubled.
struct SContent {
    CTransportRewardData gains;        // currencies
    ERewardId crate = ERewardId::None; // the first one

    int Coins() const; // amount of the currency of which there is most
};
SContent ContentOf(const CProductBase& product, EChapterId chapter, int times = 1);
SContent ContentOf(const CProductBase& product); // with the player's chapter and first-purchase bonus
bool IsDoubled(EProductId product);              // the player's next purchase of it is doubled

// Shows a price such as "4.99 EUR". False: the store doesn't know the product, and the text is "???".
bool ShowStorePrice(Text& text, std::string_view storeId);

const CProductStore& PackOf(EProductId product);                             // a product for real money
CConfigStaticRewardsBase::CGuarantedItem GunOf(const CProductBase& product); // the weapon in a premium offer
std::string TitleOf(EProductId product);
std::string ChapterText(EChapterId chapter); // "Chapter 5"

// What the player can buy now, as ids of products and champions: packs that the server has granted, premium weapons
// (those of the latest chapters first), and premium champions.
void FindPacks(bool (*isOne)(EProductId), std::vector<int>& products);
void FindGuns(EChapterId chapter, const std::function<bool(EItemId)>& owns, std::vector<int>& products);
void FindChampions(EChapterId chapter, const std::function<bool(EChampionId)>& owns, std::vector<int>& champions);

// Remembers what a card shows, so that it is drawn again only after a change. A new language is a change too.
template <class T> class Shown {
public:
    bool Changes(const T& now) {
        const std::string& currentLanguage = CTranslation::Instance()->CurrentLanguage();
        if (shown && *shown == now && language == currentLanguage)
            return false;
        shown = now;
        language = currentLanguage;
        return true;
    }
    void Forget() { shown.reset(); }

private:
    std::optional<T> shown;
    std::string language;
};

} // namespace Offers
