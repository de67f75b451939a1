/*
 * Fills the menus of the bonus packs with the contents of the product they sell. Packs with rows
 * list the product's crates first and then the currencies that the subclass names in Contents(),
 * while the two packs with a single currency write one amount into sum. Each SetAppearance lets
 * the base class do its part first and then reads Product(), so what is shown follows the store's
 * data.
 */
#include "menus/packs/CBonusPackMenus.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticRewards.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/RewardVisuals.h"
#include "data/ids/ECurrencyType.h"
#include "engine/scene/NeededAttribute.h"
#include "menus/shop/Offers.h"
#include "net/records/Currencies.h"
#include "platform/core/Log.h"
#include "platform/render/Sprite.h"
#include "platform/scene/Transform.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"

DESCRIBE(CRewardRowsPackBase, CBonusPackMenuBase)
    FIELDS(rewardDisplays, goldIcon)
END
DESCRIBE(CStarterPackMenu, CRewardRowsPackBase)
    FIELDS(silverIcon)
END
DESCRIBE(CHolyWaterPackMenu, CRewardRowsPackBase)
    FIELDS(holyWaterIcon)
END
DESCRIBE(CLuckyWheelsPackMenu, CRewardRowsPackBase)
    FIELDS(wheelIcon)
END
DESCRIBE(CSilverCoinsPackMenu, CBonusPackMenuBase)
    FIELDS(sum)
    ATTRIBUTES(NEEDED(sum))
END
DESCRIBE(CBestValueGoldPack, CBonusPackMenuBase)
    FIELDS(sum)
    ATTRIBUTES(NEEDED(sum))
END

void CRewardRowsPackBase::SetAppearance() {
    CBonusPackMenuBase::SetAppearance();
    size_t used = 0;
    // Hands out the next free row, or null when none is left. used keeps rising past the end: with
    // 3 rows and 4 rewards it reaches 4, which the check at the end needs to notice the overflow.
    auto next = [&] { return used++ < rewardDisplays.size() ? &rewardDisplays[used - 1] : nullptr; };
    for (ERewardId id : Product().rewards)
        if (id != ERewardId::None && IsCrate(CConfigGameValues::rewards()[id].rewardVisual))
            if (const SRewardDisplay* row = next())
                row->SetCrate(id);
    const Offers::SContent content = Offers::ContentOf(Product());
    // The order of Contents() decides the order of the rows. An amount of 0 takes no row, so the
    // next currency moves up.
    for (const auto& [currency, sprite] : Contents())
        if (const int amount = content.gains.*CurrencyOf(currency).reward; amount > 0)
            if (const SRewardDisplay* row = next())
                Show(*row, currency, amount, sprite);
    // Rows without a reward are hidden; with 1 reward and 3 rows only the first stays.
    for (size_t i = 0; i < rewardDisplays.size(); i++)
        rewardDisplays[i].Row->SetActive(i < used);
    if (used > rewardDisplays.size())
        Log::Error("A pack holds more than it can show", this);
}

void CRewardRowsPackBase::Show(const SRewardDisplay& row, ECurrencyType currency, int amount, Sprite* sprite) {
    switch (currency) {
    case ECurrencyType::Gold:
        // The start point of the particles moves to the icon of the row that shows the coins, as
        // that row depends on the crates and currencies before it.
        goldParticleStartPoint = &row.Icon->GetTransform();
        return row.SetGold(amount, sprite);
    case ECurrencyType::Silver:
        silverParticleStartPoint = &row.Icon->GetTransform();
        return row.SetSilver(amount, sprite);
    case ECurrencyType::HolyWater:
        return row.SetHolyWater(amount, sprite);
    case ECurrencyType::WheelSpins:
        return row.SetWheelSpins(amount, sprite);
    default:
        break;
    }
}

std::vector<std::pair<ECurrencyType, Sprite*>> CStarterPackMenu::Contents() const {
    return {{ECurrencyType::Gold, goldIcon.Get()}, {ECurrencyType::Silver, silverIcon.Get()}};
}
std::vector<std::pair<ECurrencyType, Sprite*>> CHolyWaterPackMenu::Contents() const {
    return {{ECurrencyType::HolyWater, holyWaterIcon.Get()}, {ECurrencyType::Gold, goldIcon.Get()}};
}
std::vector<std::pair<ECurrencyType, Sprite*>> CLuckyWheelsPackMenu::Contents() const {
    return {{ECurrencyType::WheelSpins, wheelIcon.Get()}, {ECurrencyType::Gold, goldIcon.Get()}};
}

void CSilverCoinsPackMenu::SetAppearance() {
    CBonusPackMenuBase::SetAppearance();
    sum->SetText(GroupDigits(Offers::ContentOf(Product()).gains.softCurrency));
}

void CBestValueGoldPack::SetAppearance() {
    CBonusPackMenuBase::SetAppearance();
    sum->SetText(GroupDigits(Offers::ContentOf(Product()).gains.hardCurrency));
}
