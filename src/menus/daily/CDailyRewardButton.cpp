/*
 * Shows one reward of the daily menu and passes a press on to its owner. Init stores the index and
 * the kind of reward, from which Rewards() finds the ids in the config. SetAppearance then fills
 * the displays one after another and notes in starts where the icon of each shown currency is. The
 * claim state comes from outside through SetClaimState and decides both the look and what a press
 * does.
 */
#include "menus/daily/CDailyRewardButton.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "app/widgets/CMultiImage.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticDailyRewards.h"
#include "data/CConfigStaticRewards.h"
#include "data/CResources.h"
#include "data/RewardVisuals.h"
#include "data/ids/ECurrencyType.h"
#include "data/records/CConfigCurrency.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/crates/CCrateInfoButton.h"
#include "menus/rewards/RewardLook.h"
#include "platform/core/Log.h"
#include "platform/render/Sprite.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"

DESCRIBE(CDailyRewardButton::SDailyRewardVisual)
    SOME_FIELDS(Icon, Description, crateInfoButton)
END

DESCRIBE(CDailyRewardButton, CExtendedBehaviour)
    FIELDS(claimedOverlayCG, shine, rewardDisplays, Title, goldIcon, silverIcon)
    ATTRIBUTES(NEEDED(claimedOverlayCG, shine, Title))
END

void CDailyRewardButton::Init(int newIndex, std::function<void(CDailyRewardButton&)> newClaimAction, bool newIsEntry) {
    // Index and kind must be set before SetAppearance, because the title and Rewards() depend on
    // them.
    index = newIndex;
    claimAction = std::move(newClaimAction);
    isEntry = newIsEntry;
    CButtonDebugger::OnClickAddListener(CachedButton(), Bind<&CDailyRewardButton::OnClick>(this));
    SetAppearance();
    SetClaimState(EClaimState::CannotClaim);
    CTranslation::Instance()->OnLanguageChanged += Bind(this, [this](CTranslation&) { SetAppearance(); });
}

const std::vector<ERewardId>& CDailyRewardButton::Rewards() const {
    // Static, because a reference to it is returned when the config has no reward for this index.
    static const std::vector<ERewardId> none;
    const auto& table = CConfigGameValues::dailyRewards();
    if (isEntry) {
        const CConfigEntryReward* reward = table.GetEntryReward(index);
        return reward ? reward->rewards : none;
    }
    const CConfigDailyReward* reward = table.GetDailyReward(index);
    return reward ? reward->rewards : none;
}

// --- Appearance ------------------------------------------------------------------------------------------------------

void CDailyRewardButton::SetAppearance() {
    const CTranslation& texts = *CTranslation::Instance();
    // Whole minutes: a cooldown of 300 seconds gives 5, one of 90 gives 1. The index counts from
    // 0, so the title of a daily reward adds 1. An entry reward without a config record gets the
    // daily title too.
    if (const CConfigEntryReward* reward = isEntry ? CConfigGameValues::dailyRewards().GetEntryReward(index) : nullptr)
        Title->SetText(Format("{0} {1}", reward->cooldownInSecs / 60, texts.GetText("Menu.EntryReward.Minutes")));
    else
        Title->SetText(Format("{0} {1}", texts.GetText("Menu.DailyReward.Title"), index + 1));
    // SetAppearance runs repeatedly and Show sets the info only for crates, so a display that
    // showed a crate before would otherwise keep its id.
    for (const SDailyRewardVisual& visual : rewardDisplays)
        RewardLook::SetInfo(visual.crateInfoButton.Get(), ERewardId::None);
    // Show raises this even when no display is left, which is how the check below notices the
    // excess: a crate and a pack of two currencies end at 3, too many for two displays.
    size_t display = 0;
    for (ERewardId id : Rewards())
        Show(CConfigGameValues::rewards()[id], display);
    if (display > rewardDisplays.size())
        Log::Warning(Format("Daily reward #{0} has more rewards defined, than it's possible to display", index), this);
}

void CDailyRewardButton::Show(const CConfigStaticRewardsBase::CRewardDataBase& reward, size_t& display) {
    // A reward with a crate icon takes one display, and its currencies aren't listed.
    if (Sprite* crate = RewardLook::CrateIcon(reward.rewardVisual)) {
        if (display < rewardDisplays.size())
            RewardLook::SetInfo(rewardDisplays[display].crateInfoButton.Get(), reward.rewardId);
        return Show(display++, crate, VisualToTitle(reward.rewardVisual));
    }
    const auto* pack = dynamic_cast<const CConfigStaticRewardsBase::CRewardConstant*>(&reward);
    if (!pack)
        return Log::Error("Daily reward is neither a crate or constant", this);
    for (const auto& [currency, amount] : RewardLook::CurrenciesOf(*pack)) {
        // The check keeps the index in range, as display may already be past the end. If two packs
        // hold the same currency, the later display becomes its start.
        if (display < rewardDisplays.size())
            starts.currencies[currency] = &rewardDisplays[display].Icon->GetTransform();
        // Gold and silver use the sprites authored on this button, other currencies their common
        // icon.
        const Ref<Sprite>& icon = currency == ECurrencyType::Gold     ? goldIcon
                                  : currency == ECurrencyType::Silver ? silverIcon
                                                                      : CResources::GetCurrency(currency)->Icon;
        Show(display++, icon.Get(), GroupDigits(amount));
    }
}

void CDailyRewardButton::Show(size_t display, Sprite* icon, const std::string& description) {
    // Surplus rewards are dropped here without an error. SetAppearance logs the warning once for
    // all of them.
    if (display >= rewardDisplays.size())
        return;
    rewardDisplays[display].Icon->SetSprite(icon);
    rewardDisplays[display].Description->SetText(description);
}

void CDailyRewardButton::SetClaimState(EClaimState state) {
    claimState = state;
    Get<CMultiImage>()->SetImage(state == EClaimState::CanClaim ? 1 : 0);
    CExtension::SetEnableCanvas(*claimedOverlayCG, state == EClaimState::Claimed);
    CExtension::SetEnableCanvas(*shine, state == EClaimState::CanClaim);
}

void CDailyRewardButton::OnClick() {
    if (claimState == EClaimState::CanClaim)
        return claimAction(*this);
    Explain(claimState == EClaimState::Claimed ? "Menu.DailyReward.AlreadyClaimed" : "Menu.DailyReward.CantClaimYet");
}
