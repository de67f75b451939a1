/*
 * Keeps a scrolling page with a progress line and its rewards in step with the player's progress.
 * Build lays everything out for one chapter; Update repeats that only when the chapter changes and
 * otherwise just redraws the rows. ShowNewProgress then grows the line from its old value and
 * moves the scroll position along with it. LineValue is the level reached, while the drawn line
 * may still lag behind it.
 */
#include "menus/progress/CProgressTrack.h"
#include "account/CLocalUserInfo.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/progress/CProgressMenu.h"
#include "platform/ui/RectTransform.h"
#include "platform/ui/ScrollView.h"
#include "ui/screens/CMenuSourceMarker.h"

DESCRIBE(CProgressTrack, CVandScrollTabContent)
    FIELDS(progressLine, marker, mapMarker)
    ATTRIBUTES(NEEDED(progressLine, marker))
END

void CProgressTrack::Init(CVandTabsMenu* menu, int index) {
    pool = ScrollArea()->Get<CProgressMenuPool>();
    // Must be measured before Build changes either length. An authored content of 1500 with a line
    // of 1200 gives 300, so a line of 3600 gets a content of 3900.
    margins = ScrollArea()->Content()->GetRect().height - progressLine->Height();
    CVandScrollTabContent::Init(menu, index);
    marker->Init();
    Build();
    if (CRewardClaims* claims = CRewardClaims::Current())
        claims->Changed += Bind<&CProgressTrack::RefreshRewards>(this);
    CTranslation::Instance()->OnLanguageChanged += Bind(this, [this](CTranslation&) { pool->ForceRefresh(); });
}

// The first call for a chapter stores its current level, so a chapter met for the first time isn't
// animated.
int& CProgressTrack::Seen(EChapterId chapter) { return seen.try_emplace(chapter, LineValue()).first->second; }

// The content's length follows the line, and the rewards' positions follow the content.
void CProgressTrack::Build() {
    builtFor = Chapter();
    progressLine->Init(Levels(), LevelsInSegment(), CalculateInterpolationMap(), nullptr);
    ScrollArea()->Content()->SetLength(Axis::Y, progressLine->Height() + margins);
    // Seen 3 with 5 reached draws 3 and leaves the rest to ShowNewProgress; seen 7 with 5 reached
    // draws 5.
    progressLine->SetValue(std::min(Seen(*builtFor), LineValue()));
    rewardsData.clear();
    InitRewards();
    pool->Init(rewardsData, false, CProgressMenu::SharedPool());
    OnBuilt();
    RefreshRewards();
}

void CProgressTrack::AddReward(int rewardId, const CConfigStaticRewardsBase::CRewardForProgress& reward) {
    const Vec3 position = ScrollArea()->Content()->ToLocal(progressLine->GetStep(reward.Level));
    rewardsData.push_back({&reward, rewardId, position, this});
}

bool CProgressTrack::IsReached(int level) const {
    // The margin absorbs rounding from mapping the line's position back to a level: at 4.9995
    // level 5 counts as reached, at 4.99 it doesn't.
    return static_cast<float>(level) <= progressLine->ExactValue() + 0.001f;
}

bool CProgressTrack::IsClaimed(int rewardId) const {
    return HasClaimed(rewardId) || CRewardClaims::IsUnderWay(NameOf(rewardId));
}

void CProgressTrack::RefreshRewards() {
    for (CProgressReward* row : pool->ShownRows())
        row->Refresh();
    // Looks at all rewards, not just the shown rows, and by the level reached, so the marker can
    // be ahead of the animated line.
    marker->SetValue(std::ranges::any_of(rewardsData, [this](const auto& one) { return CanClaim(one); }));
    if (mapMarker)
        mapMarker->SetValue(marker->Value());
}

bool CProgressTrack::CanClaim(const CProgressRewardData& reward) const {
    return reward.StaticReward->Level <= LineValue() && !IsClaimed(reward.RewardId);
}

bool CProgressTrack::IsOnScreen(const CProgressRewardData& reward) const {
    const auto corners = RectTransform::Of(&ScrollArea()->GetTransform())->Corners();
    const float y = ScrollArea()->Content()->ToWorld(reward.Position).y;
    return y > corners[0].y && y < corners[2].y;
}

float CProgressTrack::Normalized(int level) const {
    // Both are mapped lengths: if the first 5 of 10 levels are twice as long, level 5 lies at 10 /
    // 15 and not at half.
    return progressLine->MapToValue(static_cast<float>(level)) / progressLine->MapToValue(static_cast<float>(Levels()));
}

void CProgressTrack::ShowNextClaim() {
    const auto isNext = [this](const auto& one) { return CanClaim(one) && IsOnScreen(one); };
    if (marker->Value() > 0 && std::ranges::none_of(rewardsData, isNext))
        ScrollToClaim();
}

void CProgressTrack::ScrollToClaim() {
    const auto last =
        std::find_if(rewardsData.rbegin(), rewardsData.rend(), [this](const auto& one) { return CanClaim(one); });
    ScrollTo(last == rewardsData.rend() ? progressLine->NormalizedValue() : Normalized(last->StaticReward->Level));
}

void CProgressTrack::Update() {
    if (builtFor != Chapter())
        Build();
    else
        RefreshRewards();
}

void CProgressTrack::Follow() {
    Update();
    if (IsOpened()) // the player came here before the progress of the last run was shown
        ShowNewProgress();
}

void CProgressTrack::Open() {
    CVandScrollTabContent::Open();
    Update();
    pool->SetActive(true);
    if (ShowNewProgress())
        return;
    // Seen is raised as soon as an animation starts, so a page closed during one comes here when
    // it opens again. The rows go by the drawn line and must be refreshed after it is set.
    progressLine->SetValue(LineValue());
    RefreshRewards();
    ScrollToClaim();
}

bool CProgressTrack::ShowNewProgress() {
    const int to = LineValue();
    // Stores the new level at once, so the same progress is animated only once: 3 to 5 animates,
    // and the next call finds 5 and returns false.
    if (std::exchange(Seen(*builtFor), to) >= to)
        return false;
    ScrollArea()->SetVertical(progressLine->NormalizedValue());
    progressLine->AnimateValue(
        to,
        [this] {
            RefreshRewards();
            // Cleared before the call, so that it runs once and a scroll stored meanwhile isn't
            // lost.
            if (auto scroll = std::exchange(scrollAfterAnimation, nullptr))
                scroll();
        },
        [this] {
            ScrollArea()->SetVertical(progressLine->NormalizedValue());
            RefreshRewards();
        });
    return true;
}

void CProgressTrack::Close() {
    if (pool) // null when the parent closes this page before Init
        pool->SetActive(false);
    CVandScrollTabContent::Close();
}

void CProgressTrack::ScrollToReward(int level, std::function<void(RectTransform*)> onComplete) {
    auto scroll = [this, level, onComplete = std::move(onComplete)] {
        ScrollTo(Normalized(level), [this, level, onComplete] {
            // Searched only after the scroll, since the pool shows just the rows near the view.
            for (CProgressReward* row : pool->ShownRows())
                if (row->Level() == level)
                    return onComplete(&row->Card());
            onComplete(nullptr);
        });
    };
    if (progressLine->IsAnimating()) // the page scrolls with the animation
        scrollAfterAnimation = std::move(scroll);
    else
        scroll();
}
