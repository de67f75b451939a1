#include "menus/packs/CBonusPackMenus.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticRewards.h"
#include "data/CConfigStaticStoreSortiment.h"
#include "data/RewardVisuals.h"
#include "menus/main/CMainMenu.h"
#include "menus/shop/Offers.h"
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
    size_t row = 0;
    for (ERewardId id : Product().rewards)
        if (id != ERewardId::None && IsCrate(CConfigGameValues::rewards()[id].rewardVisual) &&
            row < rewardDisplays.size())
            rewardDisplays[row++].SetCrate(id);
    const Offers::SContent content = Offers::ContentOf(Product());
    for (const auto& [kind, sprite] : Contents()) {
        const int amount = kind == EContent::Gold        ? content.gold
                           : kind == EContent::Silver    ? content.silver
                           : kind == EContent::HolyWater ? content.holyWater
                                                         : content.wheelSpins;
        if (amount <= 0 || row >= rewardDisplays.size())
            continue;
        const SRewardDisplay& display = rewardDisplays[row++];
        switch (kind) {
        case EContent::Gold:
            display.SetGold(amount, sprite);
            goldParticleStartPoint = &display.Icon->GetTransform();
            break;
        case EContent::Silver:
            display.SetSilver(amount, sprite);
            silverParticleStartPoint = &display.Icon->GetTransform();
            break;
        case EContent::HolyWater:
            display.SetHolyWater(amount, sprite);
            break;
        case EContent::WheelSpins:
            display.SetWheelSpins(amount, sprite);
        }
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
