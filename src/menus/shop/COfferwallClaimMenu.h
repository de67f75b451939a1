#pragma once
#include "account/CLocalInfoOfferwall.h"
#include "menus/main/CMenuMainBase.h"
#include "net/client/CServerHits.h"

class Text;

// Pays the gold earned by offers of other apps, one reward after another.
class COfferwallClaimMenu final : public CMenuMainBase<EMenuMain::OfferwallClaim> {
    DESCRIBED(COfferwallClaimMenu)

public:
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;
    EMenuResult CanCloseByEscape() override { return EMenuResult::Denied; }

    // done: called after the last reward, or when claiming fails.
    void Begin(std::function<void()> done);
    bool IsOfferwallLoopRunning() const { return loopEnded != nullptr; }
    void OnButtonClaim();

    struct SAmounts {
        int earned; // without the multiplier
        float multiplier;
    };
    static SAmounts AmountsOf(const CLocalInfoOfferwall::CLocalInfoOfferwallReward& reward);

protected:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;

private:
    void OpenNext();
    static Routine OpenNextLater(Ref<COfferwallClaimMenu> self);
    void AskServer(const std::string& event, float multiplier);
    void EndLoop();

    // authored
    Ref<Button> claimButton;
    Ref<RectTransform> particleStart;
    Ref<CanvasGroup> multiplier;
    Ref<Text> multiplierText;
    Ref<Text> rewardAmountText;

    std::function<void()> loopEnded;
    bool isWaiting = false; // for a response
};
