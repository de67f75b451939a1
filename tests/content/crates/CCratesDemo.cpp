/*
 * Builds a reward from the chosen crate and content, and hands it to both the demo server's
 * account and the local one. button_Content cycles through the contents; button_Open does the
 * rest, and does nothing without a main menu. The object is kept across scene changes, and with it
 * the selected content.
 */
#include "tests/content/crates/CCratesDemo.h"
#include "account/CLocalUserInfo.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticItem.h"
#include "data/RewardVisuals.h"
#include "data/ids/EItemId.h"
#include "menus/main/CMainMenu.h"
#include "net/records/CTransportReward.h"
#include "platform/scene/Scenes.h"
#include "platform/ui/Text.h"
#include "server/CAccount.h"
#include "tests/content/account/CDemoServer.h"

DESCRIBE(CCratesDemo, CExtendedBehaviour)
    FIELDS(label, content)
    HANDLERS(button_Open, button_Content)
END

void CCratesDemo::OnStart() {
    Scenes::Keep(GetObject());
    label->SetText(EnumName(content));
}

void CCratesDemo::button_Content() {
    // Wraps around after the last value: from Nothing, (5 + 1) % 6 gives 0, which is Coins. This
    // relies on values numbered from zero without gaps.
    content =
        static_cast<EContent>((static_cast<int>(content) + 1) % static_cast<int>(EnumOf<EContent>().values.size()));
    label->SetText(EnumName(content));
}

static CTransportRewardItem Parts(EItemId id, int added, int compensated = 0) {
    // Each compensated part brings 60 soft currency, so the 10 of TooMany give 600.
    return {id, {.softCurrency = compensated * 60, .addedParts = added, .compensatedParts = compensated}};
}

static std::vector<CTransportRewardItem> OneOfEachRarity() {
    std::vector<CTransportRewardItem> items;
    // Takes the middle item of each rarity, such as index 3 of 7; a rarity without items is left
    // out.
    for (const auto& [rarity, all] : CConfigGameValues::items().itemsByRarity)
        if (!all.empty())
            items.push_back(Parts(all[all.size() / 2]->id, 12));
    return items;
}

void CCratesDemo::button_Open(int crate) {
    if (CMainMenu::IsNull())
        return;
    CTransportReward reward;
    // Finds the visual that belongs to the crate. If several do, the last one wins; if none does,
    // the reward keeps its default visual.
    for (int visual = 0; visual <= static_cast<int>(ERewardVisualId::WeaponCrateMedium); visual++)
        if (static_cast<int>(VisualToCrate(static_cast<ERewardVisualId>(visual))) == crate)
            reward.rewardVisualVisual = static_cast<ERewardVisualId>(visual);
    CTransportRewardData& data = reward.reward;
    if (content != EContent::Nothing) {
        data.hardCurrency = 14;
        data.softCurrency = 3910;
        data.goldenSafeCurrency = 12;
    }
    if (content == EContent::Coins)
        data.energy = data.holyWater = 3;
    else if (content == EContent::Twice)
        data.rewards = {Parts(EItemId::Weapon_Stg44, 12), Parts(EItemId::Weapon_Stg44, 30)};
    else if (content == EContent::TooMany)
        data.rewards = {Parts(EItemId::Weapon_Mp5, 4, 10)};
    else if (content != EContent::Nothing)
        data.rewards = OneOfEachRarity();
    // Bonus has got the same items as Things from the last branch above; this comes on top.
    if (content == EContent::Bonus)
        data.bonusItem = Parts(EItemId::Weapon_P90, 15);
    // The id must be set before the reward is copied to the server, so that both sides hold the
    // same one.
    reward.guid = CAccount::NewId();
    CDemoServer::Change([&reward](CAccount& own) { // so that the server credits it, too
        own.unseenRewards.push_back({reward, EServerCurrencyModificationSource::None, true});
    });
    Account().rewardsToClaim.ApplyReward(reward, "", ECurrencyModificationSource::None, false, {});
}
