#pragma once
#include "account/CLocalInfoQuests.h"
#include "ui/screens/CCountdown.h"
#include "ui/screens/CVandScrollTabContent.h"

class CExpirationMenuOverlay;
class CMenuSourceMarker;
class CQuestItem;
class CQuestsPoolableScrollRect;
class Text;

// The quests of a day, a week or a month: the one that counts the others stands above them. What can be taken comes
// first, what was taken last.
class CQuestsSubmenu final : public CVandScrollTabContent {
    DESCRIBED(CQuestsSubmenu)

public:
    // One quest, by its name: the account makes its own anew with each record.
    struct CQuestData {
        const CLocalInfoQuests::CLocalInfoQuest* Data() const; // null: it is gone
        bool IsComplete() const;
        bool IsClaimed() const; // or just being claimed
        bool CanClaim() const { return IsComplete() && !IsClaimed(); }

        std::string Guid;
    };

    void Init(CVandTabsMenu* menu, int index) override;
    void Open() override;
    void Close() override;
    void Refresh(bool resort);
    EQuestType QuestsType() const { return questsType; }

    // For whoever leads the player to a quest.
    std::vector<CQuestItem*> GetAllItemsInProgress() const;
    // Hands on its row, or none.
    void ScrollToQuest(std::string_view guid, std::function<void(CQuestItem*)> onComplete);
    static float PositionOf(int index, int count); // on the list: 1 at its upper end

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

    std::vector<CQuestData> quests; // in the list's order
    Ref<CQuestsPoolableScrollRect> pool;
    CCountdown countdown;
};
