#pragma once
#include "account/CLocalInfoOfferwall.h"
#include "menus/main/CMenuMainBase.h"
#include "net/client/CServerHits.h"

class Text;

// Pays out what offers of other apps have earned: one reward after another, until none waits.
class COfferwallClaimMenu final : public CMenuMainBase<EMenuMain::OfferwallClaim> {
    DESCRIBED(COfferwallClaimMenu)

public:
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;
    EMenuResult CanCloseByEscape() override { return EMenuResult::Denied; }

    // "done" comes when the last one was taken, or can't be.
    void Begin(std::function<void()> done);
    bool IsOfferwallLoopRunning() const { return loopEnded != nullptr; }
    void OnButtonClaim();

    struct SAmounts {
        int earned; // before the days on which it is more
        float multiplier;
    };
    static SAmounts AmountsOf(const CLocalInfoOfferwall::CLocalInfoOfferwallReward& reward);

protected:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;

private:
    void GoOn();
    static Routine GoOnSoon(Ref<COfferwallClaimMenu> self);
    void AskServer(const std::string& event, float multiplier);
    void EndLoop();

    // authored
    Ref<Button> claimButton;
    Ref<RectTransform> particleStart;
    Ref<CanvasGroup> multiplier;
    Ref<Text> multiplierText;
    Ref<Text> rewardAmountText;

    std::function<void()> loopEnded;
    bool isWaiting = false; // for an answer
};
