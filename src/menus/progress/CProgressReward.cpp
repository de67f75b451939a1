/*
 * Shows rewards as pooled rows and claims them. A row gets its record through Set, which draws the
 * fixed content; Refresh draws only what changes with progress and claims, so the track can call
 * it at each step of the line's animation. In the other direction, Claim hands the reward and a
 * server request to CRewardClaims, and ApplyClaimedReward puts the answer into the account.
 */
#include "menus/progress/CProgressReward.h"
#include "account/CLocalUserInfo.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CResources.h"
#include "data/RewardVisuals.h"
#include "data/records/CConfigBooster.h"
#include "data/records/CConfigItemWeapon.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/crates/CCrateInfoButton.h"
#include "menus/progress/CProgressTrack.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/rewards/RewardLook.h"
#include "net/hits/CClaimRewardForChapterRequest.h"
#include "net/hits/CClaimRewardForLevelRequest.h"
#include "net/records/Currencies.h"
#include "platform/render/Sprite.h"
#include "platform/text/Format.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/ScrollView.h"
#include "platform/ui/Text.h"
#include "services/CAnalytics.h"
#include "ui/widgets/CTweener.h"
#include "ui/widgets/FitText.h"

DESCRIBE(CProgressReward, CExtendedBehaviour)
    FIELDS(background, cell, icon, text, levelText, claimButton, crateInfoButton, claimCanvasGroup, checkmark, light,
           textColor, claimedColor, reachedLevel, comingLevel)
    ATTRIBUTES(NEEDED(background, cell, icon, text, levelText, claimButton, claimCanvasGroup, checkmark, light))
END

DESCRIBE(CProgressMenuPool, CScrollRectPool<CProgressReward, CProgressRewardData>)
END

CProgressMenuPool::SPoolWindow CProgressMenuPool::GetWindow() const {
    const Rect view = GetWorldRect(*CachedRectTransform());
    // Positions are compared in world space, so the row height is scaled by the view's world
    // height over its local height: rows of 200 in a view of 1000 that is 10 high in the world
    // give a reach of 2. Rows up to this far beyond either edge still count, so one that is partly
    // visible isn't dropped.
    const float reach = elementHeight() * view.height / CachedRectTransform()->GetRect().height;
    // An empty range, with the minimum above the maximum; it stays so if no reward is near the
    // view. Hits at 4, 5 and 6 turn it into 4 to 6.
    SPoolWindow window{Count(), -1, false, false};
    for (int i = 0; i < Count(); i++) {
        const float y = Get<ScrollView>()->Content()->ToWorld(At(i).Position).y;
        if (y < view.y - reach || y > view.y + view.height + reach)
            continue;
        window.minIndex = std::min(window.minIndex, i);
        window.maxIndex = i;
    }
    return window;
}

void CProgressReward::Init() {
    claimTween = claimButton->Get<CTweener>();
    CButtonDebugger::OnClickAddListener(claimButton.Get(), Bind<&CProgressReward::Claim>(this));
}

RectTransform& CProgressReward::Card() const { return background->GetRectTransform(); }

// --- Appearance ------------------------------------------------------------------------------------------------------

void CProgressReward::Set(int, const CProgressRewardData& record) {
    // The copy still points to the StaticReward that was given to AddReward, which must outlive
    // the row's use of it.
    data = record;
    SetContent();
    levelText->SetText(ToText(Level()));
    Refresh();
}

// Adds the boosters and item parts to what RewardOf yields. The label and the claim both start
// from this result, so they agree on the currency.
static CTransportRewardData GainsOf(const CConfigStaticRewardsBase::CRewardForProgress& reward) {
    CTransportRewardData gains = RewardOf(reward);
    gains.boosters = reward.boosters;
    for (const auto& part : reward.guarantedItems)
        gains.rewards.push_back({part.item, {.softCurrency = 0, .addedParts = part.count, .compensatedParts = 0}});
    return gains;
}

void CProgressReward::SetContent() {
    const auto& reward = *data.StaticReward;
    const std::vector<RewardLook::SAmount> coins = RewardLook::CurrenciesOf(GainsOf(reward));
    // Rows are reused, so a tint left on the icon by an earlier reward is reset to white.
    const auto show = [this](Sprite* sprite, const std::string& label) {
        icon->SetSprite(sprite);
        icon->SetColor(Color::white);
        text->SetText(label);
        FitText(*text, 44);
    };
    bool isWide = false;
    // Only one part of a reward is shown, and the first match wins: item, currency, crate,
    // booster. A reward of 500 coins and a crate shows the coins, though Claim passes on both.
    if (!reward.guarantedItems.empty()) {
        const auto& part = reward.guarantedItems.front();
        const auto* item = CResources::GetItemConfig<CConfigItemBase>(part.item);
        isWide = dynamic_cast<const CConfigItemWeapon*>(item) != nullptr;
        show(item ? item->icon.Get() : nullptr, GroupDigits(part.count) + "x");
    } else if (!coins.empty()) {
        show(nullptr, coins.front().Text());
        // Has to follow show, which clears the sprite and the colour.
        RewardLook::ShowCurrency(*icon, coins.front().currency);
    } else if (reward.crate != ERewardId::None)
        show(RewardLook::CrateIcon(reward.rewardVisual, true), VisualToTitle(reward.rewardVisual));
    else if (const CConfigBooster* book =
                 reward.boosters.empty() ? nullptr : CResources::GetBooster(reward.boosters.front()))
        show(book->SmallIcon.Get(),
             CTranslation::Instance()->GetText(Format("Booster.{0}.Title", static_cast<int>(reward.boosters.front()))));
    else
        Require(false, "Empty reward");
    // Set for each reward, since a reused row may still have the width of a weapon.
    cell->GetRectTransform().SetLength(Axis::X, isWide ? 260.0f : 140.0f);
}

void CProgressReward::Refresh() {
    // A row has no track until its first Set.
    if (!data.track)
        return;
    // Reached goes by the line as drawn, so while it grows the buttons appear one after another. A
    // claim under way already counts as claimed, which hides the button before the server answers.
    const bool isClaimed = data.track->IsClaimed(data.RewardId), isReached = data.track->IsReached(Level());
    const bool canClaim = isReached && !isClaimed;
    CExtension::SetEnableCanvas(*claimCanvasGroup, canClaim);
    RewardLook::SetInfo(crateInfoButton.Get(), data.StaticReward->crate);
    CExtension::SetEnableCanvas(*checkmark, isClaimed);
    CExtension::SetEnableCanvas(*light, canClaim);
    text->SetColor(isClaimed ? claimedColor : textColor);
    levelText->SetColor(isReached ? reachedLevel : comingLevel);
    claimTween->SetTweening(canClaim);
}

// --- Claiming --------------------------------------------------------------------------------------------------------

// Everything except a crate is credited here. The response contains the new total of gold.
template <class R> static const CTransportReward* ApplyClaimedReward(const R& response) {
    CLocalUserInfo& account = Account();
    CAnalytics::ServerCurrencyChanged(response.analyticsData);
    CRewardClaims::TakeParts(response.newData.rewards, ECurrencyModificationSource::ProgressRewardCoins, nullptr);
    account.SetClaimedRewards(response.progress);
    account.quests.Update(response.currentQuests);
    account.ResetCleanup(); // totals of earlier responses don't include this gain
    account.SetFinalGold(response.newData.hardCurrency);
    account.Cleanup(true, false);
    // Points into the response, so it is valid only as long as that lives. Null means that no
    // crate came with the answer.
    return response.chestData ? &*response.chestData : nullptr;
}

void CProgressReward::Claim() {
    using enum ECurrencyModificationSource;
    CRewardClaims* claims = CRewardClaims::Current();
    const auto& reward = *data.StaticReward;
    // All checks come before the request, so a refusal here leaves the reward as it was.
    if (!claims || !data.track || !CRewardClaims::CheckRoomFor(reward.boosters))
        return;
    // The name's kind decides how RewardId is read: the same number can stand for a level's reward
    // or a chapter's, and each has its own request and response type.
    const CRewardClaims::SName name = data.track->NameOf(data.RewardId);
    CRewardClaims::SClaim claim{.name = name,
                                .gains = GainsOf(reward),
                                .starts = CRewardClaims::From(&icon->GetTransform()),
                                .source = ProgressRewardCoins,
                                .bringsCrate = reward.crate != ERewardId::None,
                                .cratePlacement = "ProgressReward",
                                .crateSource = ProgressRewardCrate};
    CServerHits& hits = Hits();
    // Copied, as the pooled row may show another reward by the time the request is sent.
    const int id = data.RewardId;
    if (name.kind == CRewardClaims::EKind::Level)
        claims->Claim<CClaimRewardForLevelResponse>(
            std::move(claim),
            [&hits, id](auto answered, auto failed, bool lock) {
                hits.ClaimRewardForLevelRequest(static_cast<ERewardForLevel>(id), lock, answered, failed);
            },
            &ApplyClaimedReward<CClaimRewardForLevelResponse>);
    else
        claims->Claim<CClaimRewardForChapterResponse>(
            std::move(claim),
            [&hits, id](auto answered, auto failed, bool lock) {
                hits.ClaimRewardForChapterRequest(static_cast<ERewardForRoom>(id), lock, answered, failed);
            },
            &ApplyClaimedReward<CClaimRewardForChapterResponse>);
    // Comes after the claim is handed over: a reward whose claim is under way no longer counts as
    // claimable, so the track looks for another one.
    data.track->ShowNextClaim();
}
