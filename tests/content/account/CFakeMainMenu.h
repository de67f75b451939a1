/*
 * Lets the flow of a main menu run in a scene that has no menu built, with `lines` and
 * `isInputFree` open to whoever wants to watch it. The methods of IMainMenu drive it, and each
 * reports through Write, through the account or not at all. Where a method takes `done`, the delay
 * set by `pace` takes the place of an animation.
 */
#pragma once
#include "account/CLocalUserInfo.h"
#include "app/IMainMenu.h"
#include "platform/scene/Component.h"

// A main menu without a view: credits the rewards that it is told to show, as every main menu must, and logs each step.
class CFakeMainMenu final : public Component, public IMainMenu {
    DESCRIBED(CFakeMainMenu)

public:
    std::vector<std::string> lines; // newest last
    Listeners<> OnLine;

    // There is no separate view, so the component is its own root.
    Component& Root() override { return *this; }
    // Does nothing unless this menu is the current one, so OnDestroy can call it again.
    void OnUnload() override;

    void OpenLastMenu() override;
    void ShowLevelUp(int lastSeen, int level, std::function<void()> done) override;
    void ShowExp(int level, int from, int to) override;
    void ShowCurrency(ECurrencyType type, int change, ECurrencyModificationSource source,
                      std::function<void()> done) override;
    void ShowProgress(std::shared_ptr<const CTransportUserInfo> record, std::function<void()> done) override;
    void BlockInput() override;
    void ClaimOfferwall(std::function<void()> done) override;
    void OnResolved(int newTrophies, int changePosition) override;

    // ShowGains credits at once, so there is never anything to wait for.
    bool IsShowingGains() override { return false; }
    int AnimationsLeft() const override { return animations; }
    void ShowCrate(const CTransportReward& reward, ECurrencyModificationSource source,
                   std::function<void(bool)> done) override;
    void ShowGains(const CTransportReward& reward, ECurrencyModificationSource source,
                   const SRewardStarts& starts) override;
    void ShowBoosters(const std::vector<EBoosterId>& boosters, const SRewardStarts& starts) override;
    void OnRewardConfirmed(const CRewardSeenResponse& response) override;

    void ReleaseInput() override;
    void HideMarkers() override { Write("markers hidden"); }
    void RefreshMarkers(float) override {}
    void ChooseSlot(std::span<const EEquipmentSlotId> slots, std::function<void(EEquipmentSlotId)> chosen) override;
    void PreloadModels(EChapterId) override {}

    // Cleared by BlockInput, set by ReleaseInput, which OnResolved calls too.
    bool isInputFree = false;
    // Read by ShowCrate, not by ShowGains or ShowBoosters.
    bool rejectsRewards = false; // true: shows no rewards

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    void Write(std::string line);
    // Adds currencies; the parts of items are added by ShowCrate itself.
    void Credit(const CTransportRewardData& data);
    // Calls it after the duration of an animation.
    void Later(std::function<void()> call);

    // authored
    float pace = 0.3f;

    int animations = 0;
};
