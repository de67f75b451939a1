/*
 * Offers a bonus to one stat of the run, paid for with gold or an ad. InitOpening stores the
 * reward and fills in its icon and text, and MenuOpenStart then begins the offer. Both ways of
 * paying end in AddBonus and close the menu. They share `training`, and the menu refuses to close
 * while that is awaited.
 */
#include "hud/menus/CUiMenuIngameCoach.h"
#include "app/IBattleHost.h"
#include "app/widgets/CUiSwitchableButton.h"
#include "battle/Battle.h"
#include "battle/CLevelController.h"
#include "data/CAccountRules.h"
#include "data/CValueFormatter.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "platform/animation/Animator.h"
#include "platform/core/Errors.h"
#include "platform/maths/Random.h"
#include "platform/render/Sprite.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/Image.h"
#include "platform/ui/Text.h"
#include "run/CPlayerInfo.h"
#include "services/CAnalytics.h"
#include "services/CSoundEngine.h"
#include "services/EAdSources.h"
#include "services/ESmartSegmentationItem.h"

DESCRIBE(CUiMenuIngameCoach::CCoachRewardIcon)
    FIELDS(id, icon)
END

DESCRIBE(CUiMenuIngameCoach, CMenuIngameBase)
    FIELDS(rewardIcons, rewardText, rewardsIcon, idleLoopAnim, buttons, rewardedAdButton, buyForCurrencyText,
           buyForCurrencyButton)
    ATTRIBUTES(NEEDED(rewardText, rewardsIcon, idleLoopAnim, rewardedAdButton, buyForCurrencyText))
    HANDLERS(button_Close, button_PlayAd)
END

namespace {
constexpr int coachPrice = CAccountRules::coachPrice;
constexpr uint32_t coachSound = 3231299993;

// The bonus, based on the hero's base value.
float BonusOf(ECoachRewardType type, const CPlayerInfo& run) {
    // A base health of 1000 gives 150 and a base damage of 100 gives 20. For attack speed the
    // result is a positive number of seconds, 0.05 for a base of 0.5, and both callers turn it
    // into a reduction themselves.
    switch (type) {
    case ECoachRewardType::MaxHp:
        return 0.15f * run.BaseHealth();
    case ECoachRewardType::Damage:
        return 0.2f * run.BaseDamage();
    case ECoachRewardType::AttackSpeed:
        return 0.1f * run.BaseFireRate(); // fewer seconds between two shots
    default:
        // The callers rely on this throw: after MaxHp and Damage they treat whatever is left as
        // attack speed, so None must not get past this point.
        throw OutOfRange("type", "The coach has no reward " + EnumName(type));
    }
}

std::string GetBonusValueText(ECoachRewardType type, const CPlayerInfo& run) {
    const CTranslation& texts = *CTranslation::Instance();
    auto coloured = [](std::string_view value) { return Format("<color=#4D874D>{0}</color>", value); };
    float bonus = BonusOf(type, run);
    if (type == ECoachRewardType::MaxHp)
        return texts.GetText("Ingame.Coachmenu.Bonus.Health",
                             coloured("+" + CValueFormatter::GetValue(CValueFormatter::EValueType::Health, bonus)));
    if (type == ECoachRewardType::Damage)
        return texts.GetText("Ingame.Coachmenu.Bonus.Damage", coloured("+" + ToText(bonus)));
    // Here the value stands in front of the text instead of being passed into it. It has a minus
    // because less time between two shots is the gain.
    return coloured("-" + CValueFormatter::GetValue(CValueFormatter::EValueType::TimeInSecs, bonus)) + " " +
           texts.GetText("Ingame.Coachmenu.Bonus.AttackSpeed");
}
} // namespace

CMenuBase& CUiMenuIngameCoach::Init(CMenuManagerBase& manager, bool isResourceMenu) {
    idleLoopAnim->SetEnabled(false);
    buyForCurrencyText->SetText(ToText(coachPrice));
    // The sale gets the same `training` as the ad button, so that both ways of paying settle one
    // offer.
    sale.Init(*this, coachPrice, {buyForCurrencyButton.Get(), &buttons, &training}, [this] { OnCoachAbilityBought(); });
    return CMenuIngameBase::Init(manager, isResourceMenu);
}

void CUiMenuIngameCoach::InitOpening(ECoachRewardType newReward, std::function<void()> dismiss) {
    reward = newReward;
    onDismish = std::move(dismiss);
    const auto* icon = FindIn(rewardIcons, reward, &CCoachRewardIcon::id);
    // A reward without an entry in the list clears the sprite, so the icon of the last opening
    // does not stay.
    rewardsIcon->SetSprite(icon ? icon->icon.Get() : nullptr);
    // Needs a current run, since the amount is worked out from its base values. AddBonus works it
    // out again when the reward is granted.
    rewardText->SetText(GetBonusValueText(reward, Run()));
}

// --- Opening and closing ---------------------------------------------------------------------------------------------

void CUiMenuIngameCoach::MenuOpenStart() {
    CMenuIngameBase::MenuOpenStart();
    training.Begin();
    CSoundEngine::PlaySound(coachSound, &GetObject());
    idleLoopAnim->SetEnabled(true);
    idleLoopAnim->Rebind();
    // The chance is rolled anew at each opening. With a chance of 0.3, a roll of 0.25 shows the ad
    // button and one of 0.4 hides it.
    rewardedAdButton->SetActive(BattleHost().GetOfferChance(ESmartSegmentationItem::CoachSpawnChance) >=
                                Random::Value());
    sale.Refresh();
    sale.SetButtons(true);
}

void CUiMenuIngameCoach::MenuCloseEnd() {
    CMenuIngameBase::MenuCloseEnd();
    idleLoopAnim->SetEnabled(false);
}

// The player must get the reward of a running ad.
EMenuResult CUiMenuIngameCoach::CanCloseByEscape() {
    return training.IsAwaited() ? EMenuResult::Denied : CMenuIngameBase::CanCloseByEscape();
}

void CUiMenuIngameCoach::button_Close() {
    // Follows the same rule as Escape for a running ad, and also ignores the tap while the sale
    // reports that taps belong to the shop.
    if (!training.IsAwaited() && !sale.AreTapsForShop())
        QueuCloseThisMenu();
}

// --- Buying the training ---------------------------------------------------------------------------------------------

void CUiMenuIngameCoach::AddBonus(ECoachSource source) {
    CPlayerInfo& run = Run();
    float bonus = BonusOf(reward, run);
    if (reward == ECoachRewardType::MaxHp)
        run.AddAdditionalHealthBoost(bonus);
    else if (reward == ECoachRewardType::Damage)
        run.AddAdditionalDamageBoost(bonus);
    else
        run.AddAdditionalAttackSpeedBoost(-bonus);
    const CLevelController& level = Level();
    CAnalytics::CoachBonusBought(reward, source, level.ChapterId(), level.ArenaEvent(), run.IsHeroMode());
}

void CUiMenuIngameCoach::OnCoachAbilityBought() {
    CAnalytics::SpendGoldCoins(coachPrice, ESpendGoldCoinsSource::InGameCoachAbilityBought);
    Run().OnCoachAbilityBought();
    AddBonus(ECoachSource::HardCurrency);
    // The gold is taken here, by adding a negative amount, so this method must run just once for
    // each purchase.
    BattleHost().AddGold(-coachPrice, ECurrencyModificationSource::IngameCoach);
    QueuCloseThisMenu();
}

void CUiMenuIngameCoach::button_PlayAd() {
    // Granting the bonus and closing both sit in the callback, so the menu stays open with nothing
    // granted until it is called. Hero mode reports its own ad source.
    training.Ask(*this, Run().IsHeroMode() ? EAdSources::CoachMenuHeroMod : EAdSources::CoachMenu, [this] {
        AddBonus(ECoachSource::Commercial);
        QueuCloseThisMenu();
    });
}
