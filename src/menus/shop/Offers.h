// What the shop says of its goods, for all pages that sell: what a thing costs, what comes for it, and who is offered
// it.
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

class Sprite;
class Text;
struct CProductBase;
struct CProductStore;
enum class EChapterId : int32_t;
enum class EItemId : int32_t;

namespace Offers {

// What a product brings, as it comes: silver grows with the chapter, and a first purchase may be doubled.
struct SContent {
    CTransportRewardData gains;        // currencies
    ERewardId crate = ERewardId::None; // the first one

    int Coins() const; // of the currency that it brings most of
};
SContent ContentOf(const CProductBase& product, EChapterId chapter, int times = 1);
SContent ContentOf(const CProductBase& product); // for the player, in his chapter and with what is doubled for him
bool IsDoubled(EProductId product);              // its next purchase brings the player double

// "4.99 EUR", in the price's text. False: the store hasn't named one, and nobody may take the last one for it.
bool ShowStorePrice(Text& text, std::string_view storeId);

const CProductStore& PackOf(EProductId product);                             // of what is sold for money
CConfigStaticRewardsBase::CGuarantedItem GunOf(const CProductBase& product); // of a premium weapon's offer
Sprite* PictureOf(ERewardId crate);                                          // null: it is none
std::string NameOf(ERewardId crate);
std::string ChapterText(EChapterId chapter); // "Chapter 5"

// Who may buy what, as numbers of products and hunters: premium weapons, those of the latest chapters first, and
// premium hunters. Packs of one kind are those that the server has for him now.
void FindPacks(bool (*isOne)(EProductId), std::vector<int>& products);
void FindGuns(EChapterId chapter, const std::function<bool(EItemId)>& owns, std::vector<int>& products);
void FindChampions(EChapterId chapter, const std::function<bool(EChampionId)>& owns, std::vector<int>& hunters);

// What a card shows now. Drawing the same again costs nothing; other words are a change too.
template <class T> class Shown {
public:
    bool Changes(const T& now) {
        const std::string& words = CTranslation::Instance()->CurrentLanguage();
        if (shown && *shown == now && language == words)
            return false;
        shown = now;
        language = words;
        return true;
    }
    void Forget() { shown.reset(); }

private:
    std::optional<T> shown;
    std::string language;
};

} // namespace Offers
