/*
 * Shows one quest with its reward and progress, and claims it. Set stores the data, looks up the
 * quest's config and then draws the reward, the slider and the buttons from both, so it has to run
 * before a tap can do anything. A tap either leads the player to the quest or goes to Claim, which
 * hands the gains, the icon's place and a server request to CRewardClaims. The answer updates the
 * account's quests.
 */
#include "menus/quests/CQuestItem.h"
#include "account/CLocalUserInfo.h"
#include "app/menus/CMenuManagerPersistent.h"
#include "app/widgets/CButtonDebugger.h"
#include "data/CConfigGameValues.h"
#include "data/CConfigStaticQuests.h"
#include "data/CConfigStaticRewards.h"
#include "data/CResources.h"
#include "data/RewardVisuals.h"
#include "data/ids/EQuestId.h"
#include "data/records/CConfigBooster.h"
#include "engine/CExtension.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/crates/CCrateInfoButton.h"
#include "menus/guidance/CGoToController.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/rewards/RewardLook.h"
#include "menus/shop/Offers.h"
#include "net/hits/CClaimQuestRequest.h"
#include "platform/core/Log.h"
#include "platform/text/Format.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/CanvasGroup.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/Slider.h"
#include "platform/ui/Text.h"

DESCRIBE(CQuestItem, CExtendedBehaviour)
    FIELDS(title, currencyRewardText, crateChapterVariant, sliderText, slider, background, progressFill, fillUnreached,
           fillReached, fillClaimed, rewardIcon, coinIcon, crateInfoButton, claimButton, claimDoubleButton, goToButton,
           checkmark, isMain, unclaimedTint, claimedTint)
    ATTRIBUTES(NEEDED(title, currencyRewardText, crateChapterVariant, sliderText, slider, background, progressFill,
                      rewardIcon, coinIcon, claimButton, checkmark))
END

namespace {
using Pack = CConfigStaticRewardsBase::CRewardConstant;

// The part must have a CanvasGroup, as the result of Get is dereferenced.
void Show(Component& part, bool state) { CExtension::SetEnableCanvas(*part.Get<CanvasGroup>(), state); }
} // namespace

void CQuestItem::Init() {
    CButtonDebugger::OnClickAddListener(claimButton.Get(), Bind(this, [this] { Claim(false); }));
    CButtonDebugger::OnClickAddListener(goToButton.Get(), Bind<&CQuestItem::GoTo>(this));
    CButtonDebugger::OnClickAddListener(claimDoubleButton.Get(), Bind(this, [this] { Claim(true); }));
    // Show2xButton skips a state equal to the last one, so a first call with false may change
    // nothing. The button is therefore hidden here.
    if (claimDoubleButton)
        Show(*claimDoubleButton, false);
}

// --- Appearance ------------------------------------------------------------------------------------------------------

void CQuestItem::Set(int newIndex, const CQuestsSubmenu::CQuestData& data) {
    index = newIndex;
    questData = data;
    const auto* quest = questData.Data();
    if (!quest)
        return;
    // A null result stays in configQuest, and both Claim and CanBeDoubled refuse to work with it.
    configQuest = CConfigStaticQuests::GetQuest(quest->Id, quest->Type);
    if (!configQuest)
        return Log::Error(
            Format("Quest {0} of type {1} not found in static configs", EnumName(quest->Id), EnumName(quest->Type)),
            this);
    title->SetText(
        CTranslation::Instance()->GetText("Menu.Quests.Quest.Description." + ToText(static_cast<int>(quest->Id))));
    SetReward();
    SetSlider();
    ShowButtons();
}

void CQuestItem::SetReward() {
    // Only the first reward of the quest is used, here as well as in CanBeDoubled and Claim, so
    // the list must not be empty.
    const auto& reward = CConfigGameValues::rewards()[configQuest->reward.front()];
    Sprite* crate = RewardLook::CrateIcon(reward.rewardVisual, !isMain);
    // Null for a reward of another type, which then has neither currency nor booster to show.
    const auto* pack = dynamic_cast<const Pack*>(&reward);
    const auto currency = pack ? RewardLook::CurrencyOf(*pack) : std::nullopt;
    const CConfigBooster* booster =
        pack && !pack->boosters.empty() ? CResources::GetBooster(pack->boosters.front()) : nullptr;
    // A booster takes precedence over the crate's picture and also hides the currency: a pack of
    // 500 coins shows the coin icon and the amount, but with a booster added it shows only the
    // booster.
    Sprite* sprite = !booster ? crate : isMain ? booster->BigIcon.Get() : booster->SmallIcon.Get();
    rewardIcon->GetObject().SetActive(sprite != nullptr);
    // Set even when null, because Claim reads this sprite to choose the icon from which the gains
    // start.
    rewardIcon->SetSprite(sprite);
    RewardLook::SetInfo(crateInfoButton.Get(), crate ? reward.rewardId : ERewardId::None);
    coinIcon->GetObject().SetActive(currency && !booster);
    if (currency)
        RewardLook::ShowCurrency(*coinIcon, currency->currency);
    currencyRewardText->SetText(currency && !booster ? GroupDigits(currency->amount) : "");
    crateChapterVariant->SetText(crate ? Offers::ChapterText(Account().playerProgress.MaxChapter) : "");
}

void CQuestItem::SetSlider() {
    const auto& quest = *questData.Data();
    // The maximum comes first: a slider that limits its value to its range would cut 30 of 50 down
    // to the maximum of the quest shown before.
    slider->SetMax(static_cast<float>(quest.TargetProgressPoints));
    slider->SetValue(static_cast<float>(quest.ProgressPoints));
    sliderText->SetText(GroupDigits(quest.ProgressPoints) + "/" + GroupDigits(quest.TargetProgressPoints));
    // Claimed is tested first, so a quest that is both claimed and complete gets the claimed
    // colour.
    progressFill->SetColor(questData.IsClaimed() ? fillClaimed : IsComplete() ? fillReached : fillUnreached);
}

void CQuestItem::ShowButtons() {
    const bool isClaimed = questData.IsClaimed();
    CExtension::SetEnableCanvas(*checkmark, isClaimed);
    background->SetColor(isClaimed ? claimedTint : unclaimedTint);
    // The checkmark, this button and the go-to button exclude each other: a claimed quest has the
    // checkmark, a complete one can be claimed, and any other offers the way to it.
    Show(*claimButton, !isClaimed && IsComplete());
    if (goToButton)
        Show(*goToButton, !isClaimed && !IsComplete());
    Show2xButton(CanClaim() && CanBeDoubled());
}

// Moves the claim button to make room for it.
void CQuestItem::Show2xButton(bool state) {
    // The move below is relative, so it may run only when the state changes. From x = 0, showing
    // the button moves the other one to -100 and hiding it moves it back to 0; showing it twice
    // without this check would end at -200.
    if (!claimDoubleButton || state == std::exchange(doubleButtonActive, state))
        return;
    Show(*claimDoubleButton, state);
    Transform& claim = claimButton->GetTransform();
    claim.SetLocalPosition(claim.LocalPosition() + Vec3{state ? -100.0f : 100.0f, 0, 0});
}

// Only an unclaimed daily quest outside the main display qualifies, and only if its reward is a
// pack without boosters.
bool CQuestItem::CanBeDoubled() const {
    const auto* quest = questData.Data();
    if (isMain || !quest || !configQuest || questData.IsClaimed() || quest->Type != EQuestType::Daily)
        return false;
    const auto* pack = dynamic_cast<const Pack*>(&CConfigGameValues::rewards()[configQuest->reward.front()]);
    return pack && pack->boosters.empty();
}

RectTransform* CQuestItem::ClaimButtonTransform() const { return RectTransform::Of(&claimButton->GetTransform()); }
RectTransform* CQuestItem::ClaimDoubleButtonTransform() const {
    // Null tells the caller that this row has no such button; the plain claim button is a needed
    // field and isn't checked.
    return claimDoubleButton ? RectTransform::Of(&claimDoubleButton->GetTransform()) : nullptr;
}

RectTransform* CQuestItem::GoToButtonTransform() const {
    return goToButton ? RectTransform::Of(&goToButton->GetTransform()) : nullptr;
}

void CQuestItem::GoTo() {
    const auto* quest = questData.Data();
    // Does nothing once the quest is complete, as there is nothing left to lead the player to.
    if (CGoToController* guide = CMainMenu::Instance()->GoToController(); guide && quest && !IsComplete())
        guide->GoToQuest(static_cast<int>(quest->Id));
}

// --- Claiming --------------------------------------------------------------------------------------------------------

void CQuestItem::Claim(bool isDouble) {
    using enum ECurrencyModificationSource;
    CRewardClaims* claims = CRewardClaims::Current();
    // A quest is identified by its Guid; the number that level and chapter rewards use stays 0.
    const CRewardClaims::SName name{CRewardClaims::EKind::Quest, 0, Guid()};
    if (!claims || !configQuest || questData.IsClaimed() || !claims->MayClaim(name))
        return;
    // Tested after the checks above, so the tooltip appears only for a quest that could otherwise
    // be claimed.
    if (!IsComplete())
        return Explain("Menu.Quests.Tooltip.NotComplete");
    const auto& reward = CConfigGameValues::rewards()[configQuest->reward.front()];
    const auto* pack = dynamic_cast<const Pack*>(&reward);
    if (pack && !CRewardClaims::CheckRoomFor(pack->boosters))
        return;
    // Matches what SetReward has drawn: without a sprite the reward icon is inactive, so the gains
    // start from the coin icon.
    Component& icon = rewardIcon->GetSprite() ? static_cast<Component&>(*rewardIcon) : *coinIcon;
    // Doubling has to be passed on in three places that must agree: the gains are taken twice, the
    // ad source is set, and the request carries isDouble. A reward that isn't a pack has empty
    // gains here.
    claims->Claim<CClaimQuestResponse>(
        {.name = name,
         .gains = pack ? CRewardClaims::GainsOf(*pack, isDouble ? 2 : 1) : CTransportRewardData{},
         .starts = CRewardClaims::From(&icon.GetTransform()),
         .source = QuestReward,
         .bringsCrate = IsCrate(reward.rewardVisual),
         .cratePlacement = "Quest",
         .crateSource = QuestRewardCrate,
         .ad = isDouble ? EAdSources::QuestDoubleReward : EAdSources::None},
        [guid = Guid(), isDouble](auto answered, auto failed, bool lock) {
            Hits().ClaimQuest(guid, isDouble, answered, failed, lock);
        },
        [](const CClaimQuestResponse& response) {
            Account().quests.Update(response.currentQuests);
            // Points into the response and is never null, unlike the crate pointer that a progress
            // reward returns.
            return &response.newData;
        });
}
