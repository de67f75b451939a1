#include "menus/packs/CBonusPackMenus.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticRewards.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/RewardVisuals.h"
#include "engine/CExtension.h"
#include "menus/main/CMainMenu.h"
#include "menus/shop/Offers.h"
#include "platform/core/Log.h"
#include "platform/interface/Image.h"
#include "platform/interface/Text.h"
#include "platform/render/Sprite.h"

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
END
DESCRIBE(CBestValueGoldPack, CBonusPackMenuBase)
    FIELDS(sum)
END

constexpr uint32_t lidSound = 3068011476, waterSound = 363151502, wheelSound = 4142609716, coinsSound = 1054958890;

void CRewardRowsPackBase::SetAppearance() {
    CBonusPackMenuBase::SetAppearance();
    size_t used = 0;
    auto next = [&] { return used++ < rewardDisplays.size() ? &rewardDisplays[used - 1] : nullptr; };
    for (ERewardId id : Product().rewards)
        if (id != ERewardId::None && IsCrate(CConfigGameValues::rewards()[id].rewardVisual))
            if (const SRewardDisplay* row = next())
                row->SetCrate(id);
    const Offers::SContent content = Offers::ContentOf(Product());
    for (const auto& [kind, sprite] : Contents()) {
        const int amount = kind == EContent::Gold        ? content.gold
                           : kind == EContent::Silver    ? content.silver
                           : kind == EContent::HolyWater ? content.holyWater
                                                         : content.wheelSpins;
        if (amount > 0)
            if (const SRewardDisplay* row = next())
                Show(*row, kind, amount, sprite);
    }
    for (size_t i = 0; i < rewardDisplays.size(); i++)
        CExtension::SetActiveObject(*rewardDisplays[i].Row, i < used);
    if (used > rewardDisplays.size())
        Log::Error("A pack holds more than it can show", this);
}

void CRewardRowsPackBase::Show(const SRewardDisplay& row, EContent kind, int amount, Sprite* sprite) {
    switch (kind) {
    case EContent::Gold:
        goldParticleStartPoint = &row.Icon->GetTransform();
        return row.SetGold(amount, sprite);
    case EContent::Silver:
        silverParticleStartPoint = &row.Icon->GetTransform();
        return row.SetSilver(amount, sprite);
    case EContent::HolyWater:
        return row.SetHolyWater(amount, sprite);
    case EContent::WheelSpins:
        return row.SetWheelSpins(amount, sprite);
    }
}

std::vector<std::pair<CRewardRowsPackBase::EContent, Sprite*>> CStarterPackMenu::Contents() const {
    return {{EContent::Gold, goldIcon.Get()}, {EContent::Silver, silverIcon.Get()}};
}
std::vector<std::pair<CRewardRowsPackBase::EContent, Sprite*>> CHolyWaterPackMenu::Contents() const {
    return {{EContent::HolyWater, holyWaterIcon.Get()}, {EContent::Gold, goldIcon.Get()}};
}
std::vector<std::pair<CRewardRowsPackBase::EContent, Sprite*>> CLuckyWheelsPackMenu::Contents() const {
    return {{EContent::WheelSpins, wheelIcon.Get()}, {EContent::Gold, goldIcon.Get()}};
}

void CSilverCoinsPackMenu::SetAppearance() {
    CBonusPackMenuBase::SetAppearance();
    sum->SetText(Grouped(Offers::ContentOf(Product()).silver));
}

void CBestValueGoldPack::SetAppearance() {
    CBonusPackMenuBase::SetAppearance();
    sum->SetText(Grouped(Offers::ContentOf(Product()).gold));
}

void CStarterPackMenu::MenuOpenStart() {
    CBonusPackMenuBase::MenuOpenStart();
    CMainMenu::Instance()->PlaySound(lidSound);
}
void CHolyWaterPackMenu::MenuOpenStart() {
    CBonusPackMenuBase::MenuOpenStart();
    CMainMenu::Instance()->PlaySound(waterSound);
}
void CLuckyWheelsPackMenu::MenuOpenStart() {
    CBonusPackMenuBase::MenuOpenStart();
    CMainMenu::Instance()->PlaySound(wheelSound);
}
void CSilverCoinsPackMenu::MenuOpenStart() {
    CBonusPackMenuBase::MenuOpenStart();
    CMainMenu::Instance()->PlaySound(coinsSound);
}
void CBestValueGoldPack::MenuOpenStart() {
    CBonusPackMenuBase::MenuOpenStart();
    CMainMenu::Instance()->PlaySound(coinsSound);
}
