#pragma once
#include "account/CLocalInfoQuests.h"
#include "ui/screens/CCountdown.h"
#include "ui/screens/CVandScrollTabContent.h"

class CExpirationMenuOverlay;
class CMenuSourceMarker;
class CQuestItem;
class CQuestsPoolableScrollRect;
class Text;

// The quests of a day, a week or a month. The main quest, which counts the others, is above the list. Claimable quests
// come first, claimed ones last.
class CQuestsSubmenu final : public CVandScrollTabContent {
    DESCRIBED(CQuestsSubmenu)

public:
    // Refers to a quest by its guid, since the account recreates its quests with each response.
    struct CQuestData {
        const CLocalInfoQuests::CLocalInfoQuest* Data() const; // null if it no longer exists
        bool IsComplete() const;
        bool IsClaimed() const; // also while the claim is pending
        bool CanClaim() const { return IsComplete() && !IsClaimed(); }

        std::string Guid;
    };

    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void Close() override;
    void Refresh(bool resort);
    EQuestType QuestsType() const { return questsType; }

    // Used to lead the player to a quest.
    std::vector<CQuestItem*> GetAllItemsInProgress() const;
    // Passes its row, or null.
    void ScrollToQuest(std::string_view guid, std::function<void(CQuestItem*)> onComplete);
    static float PositionOf(int index, int count); // scroll position: 1 at the top

private:
    void RefreshWithoutResort() { Refresh(false); }
    void SetQuests(bool resort);
    void SetTimer();
    void SetMarker();

    // authored
    Ref<Text> timer;
    EQuestType questsType = EQuestType::None;
    Ref<CQuestItem> mainTask;
    Ref<CMenuSourceMarker> claimMarker;
    Ref<CExpirationMenuOverlay> expiredOverlay;

    std::vector<CQuestData> quests; // in the order of the list
    Ref<CQuestsPoolableScrollRect> pool;
    CCountdown countdown;
};
