/*
 * Fills one page of quests from the account and keeps its rows, countdown and claim marker
 * current. Changes of the account, of pending claims and of the language end in Refresh(false),
 * which updates the shown rows in place, while opening the page sorts anew. The list holds only
 * guids, and each question about a quest looks it up again, so one that has vanished is neither
 * complete nor claimed.
 */
#include "menus/quests/CQuestsSubmenu.h"
#include "account/CLocalUserInfo.h"
#include "app/CBaseGame.h"
#include "data/CValueFormatter.h"
#include "engine/scene/NeededAttribute.h"
#include "engine/texts/CTranslation.h"
#include "menus/quests/CQuestsMenu.h"
#include "menus/quests/CQuestsPoolableScrollRect.h"
#include "menus/rewards/CRewardClaims.h"
#include "menus/shop/CExpirationMenuOverlay.h"
#include "platform/ui/ScrollView.h"
#include "platform/ui/Text.h"
#include "ui/screens/CMenuSourceMarker.h"
#include <algorithm>

DESCRIBE(CQuestsPoolableScrollRect, CScrollRectPool<CQuestItem, CQuestsSubmenu::CQuestData>)
END

DESCRIBE(CQuestsSubmenu, CVandScrollTabContent)
    FIELDS(timer, questsType, mainTask, claimMarker, expiredOverlay)
    ATTRIBUTES(NEEDED(timer, mainTask, expiredOverlay))
END

const CLocalInfoQuests::CLocalInfoQuest* CQuestsSubmenu::CQuestData::Data() const {
    return Account().quests.quests.Find(Guid);
}
bool CQuestsSubmenu::CQuestData::IsComplete() const {
    const auto* quest = Data();
    return quest && quest->ProgressPoints >= quest->TargetProgressPoints;
}
bool CQuestsSubmenu::CQuestData::IsClaimed() const {
    const auto* quest = Data();
    // A pending claim makes CanClaim() false at once, before the account marks the quest as
    // claimed.
    return quest && (quest->Claimed || CRewardClaims::IsUnderWay({CRewardClaims::EKind::Quest, 0, Guid}));
}

void CQuestsSubmenu::Init(CVandTabsMenu* menu, int index) {
    // SetQuests relies on this range when it derives the type of the main quest.
    Require(questsType >= EQuestType::Daily && questsType <= EQuestType::Monthly, "Invalid quests type for menu");
    // The pool and the main task must be ready before Refresh(true) below, which fills both.
    pool = ScrollArea()->Get<CQuestsPoolableScrollRect>();
    expiredOverlay->Init([this] { return countdown.IsOver(); }, [this] { return countdown.HasEnded(); });
    claimMarker->Init(EMarkerStaticId::QuestsMainButton);
    CVandScrollTabContent::Init(menu, index);
    mainTask->Init();
    Refresh(true);
    Account().quests.OnRefreshQuests += Bind<&CQuestsSubmenu::RefreshWithoutResort>(this);
    if (CRewardClaims* claims = CRewardClaims::Current())
        claims->Changed += Bind<&CQuestsSubmenu::RefreshWithoutResort>(this);
    CTranslation::Instance()->OnLanguageChanged += Bind(this, [this](CTranslation&) { Refresh(false); });
}

void CQuestsSubmenu::Open() {
    // Within this class only Init, Open, a vanished quest or the end of the countdown renew the
    // order. Otherwise a claimed row keeps its place while the player looks at the list.
    Refresh(true);
    pool->SetActive(true);
    CVandScrollTabContent::Open();
}

void CQuestsSubmenu::Close() {
    if (pool) // null when the parent closes this page before Init
        pool->SetActive(false);
    CVandScrollTabContent::Close();
}

void CQuestsSubmenu::Refresh(bool resort) {
    // The order matters: SetMarker counts the quests collected here, and the overlay asks the
    // countdown that SetTimer starts.
    SetQuests(resort);
    SetTimer();
    SetMarker();
    expiredOverlay->Refresh();
}

// Claimable quests first, then open ones, then claimed ones.
static int Rank(const CQuestsSubmenu::CQuestData& quest) { return quest.IsClaimed() ? 2 : quest.IsComplete() ? 0 : 1; }

void CQuestsSubmenu::SetQuests(bool resort) {
    // In EQuestType a main quest's type lies three places after the type of the quests it belongs
    // to, so the enum must keep that distance.
    const auto mainType = static_cast<EQuestType>(static_cast<int>(questsType) + 3);
    for (const auto& [guid, quest] : Account().quests.quests)
        if (quest.Type == mainType)
            mainTask->Set(-1, {guid});
    const auto isThere = [](const CQuestData& quest) { return quest.Data() != nullptr; };
    // Rows can be updated in place only while each guid still leads to a quest. If one is gone,
    // the list is rebuilt even without a request to sort.
    if (!resort && std::ranges::all_of(quests, isThere)) {
        for (CQuestItem* row : pool->ShownRows())
            row->OnModify();
        return;
    }
    quests.clear();
    for (const auto& [guid, quest] : Account().quests.quests)
        if (quest.Type == questsType)
            quests.push_back({guid});
    // Stable, so quests of equal rank keep the account's order: ranks 1, 0, 2, 0 become 0, 0, 1, 2
    // with the two claimable ones in their former sequence.
    std::ranges::stable_sort(quests, {}, Rank);
    pool->Init(quests, true, static_cast<CQuestsMenu*>(ParentMenu())->SharedPool());
}

void CQuestsSubmenu::SetMarker() {
    // The main quest is not part of the list and is added separately: two claimable rows and a
    // claimable main quest give 3.
    claimMarker->SetValue(static_cast<int>(std::ranges::count_if(quests, &CQuestData::CanClaim)) +
                          (mainTask->CanClaim() ? 1 : 0));
}

void CQuestsSubmenu::SetTimer() {
    const int64_t* end = Account().quests.ExpirationTime.Find(questsType);
    // Each refresh starts the countdown again with the account's present end time, or -1 if there
    // is none for this type. Expiry refreshes the page and sorts only if HasEnded() holds.
    countdown.Start(*this, {.end = end ? *end : -1,
                            .onTick =
                                [this](int64_t left) {
                                    timer->SetText(CTranslation::Instance()->GetText("Menu.Quests.TimeLeft") + " " +
                                                   CValueFormatter::FormatTime(left, true));
                                },
                            .onExpired = [this] { Refresh(countdown.HasEnded()); }});
}

// --- Leading the player to a quest -----------------------------------------------------------------------------------

std::vector<CQuestItem*> CQuestsSubmenu::GetAllItemsInProgress() const {
    std::vector<CQuestItem*> rows = pool->ShownRows();
    // Drops quests that are claimed or being claimed. Claimable ones stay, although they are
    // complete, and quests without a shown row are not considered.
    std::erase_if(rows, [](const CQuestItem* row) { return row->IsComplete() && !row->CanClaim(); });
    return rows;
}

float CQuestsSubmenu::PositionOf(int index, int count) {
    // Of five rows, index 0 gives 1, index 2 gives 0.5 and index 4 gives 0. A single row would
    // divide by zero, so it counts as the top.
    return count > 1 ? 1 - static_cast<float>(index) / static_cast<float>(count - 1) : 1;
}

void CQuestsSubmenu::ScrollToQuest(std::string_view guid, std::function<void(CQuestItem*)> onComplete) {
    const auto found = std::ranges::find(quests, guid, &CQuestData::Guid);
    if (found == quests.end())
        return onComplete(nullptr);
    // The row is looked up after scrolling, since rows are pooled and the wanted one may not be
    // shown before. The guid is copied because the caller's text may be gone by then.
    ScrollTo(PositionOf(static_cast<int>(found - quests.begin()), static_cast<int>(quests.size())),
             [this, wanted = std::string(guid), onComplete = std::move(onComplete)] {
                 const std::vector<CQuestItem*> rows = pool->ShownRows();
                 const auto* row = FindIn(rows, wanted, &CQuestItem::Guid);
                 onComplete(row ? *row : nullptr);
             });
}
