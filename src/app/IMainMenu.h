#pragma once
#include "platform/core/Object.h"
#include <functional>
#include <map>
#include <memory>
#include <span>
#include <vector>

class Component;
class CRewardSeenResponse;
struct CTransportReward;
struct CTransportUserInfo;
class Transform;
enum class EBoosterId : int32_t;
enum class EChapterId : int32_t;
enum class ECurrencyModificationSource : int32_t;
enum class ECurrencyType : int32_t;
enum class EEquipmentSlotId : int32_t;

// Where the icons of a reward start flying. Missing entries have a default.
struct SRewardStarts {
    std::map<ECurrencyType, Ref<Transform>> currencies;
    Ref<Transform> boosters;
};

// The interface of the main menu for the account and other lower layers.
class IMainMenu {
public:
    static IMainMenu* Current() { return current; } // null if the main menu isn't loaded, or while the game quits
    virtual Component& Root() = 0;                  // for routines and timers that end with the menu
    virtual void OnUnload() = 0;                    // called by the scene manager before each scene change

    // Show what the player has gained since the last visit, step by step. `done` is always called exactly once, even if
    // there is nothing to show. The account is updated before an animation starts.
    virtual void OpenLastMenu() = 0;
    virtual void ShowLevelUp(int lastSeen, int level, std::function<void()> done) = 0;
    virtual void ShowExp(int level, int from, int to) = 0;
    virtual void ShowCurrency(ECurrencyType type, int change, ECurrencyModificationSource source,
                              std::function<void()> done) = 0;
    // On the map. Until it is shown there, the account may still update the record.
    virtual void ShowProgress(std::shared_ptr<const CTransportUserInfo> record, std::function<void()> done) = 0;
    virtual void ClaimOfferwall(std::function<void()> done) = 0;
    virtual void OnResolved(int newTrophies, int changePosition) = 0; // updates markers, tutorials, arena and locks
    // Something flies to its counter, or the map shows progress: don't cover it.
    virtual bool IsShowingGains() = 0;

    // rewards
    virtual int AnimationsLeft() const = 0;
    virtual void ShowCrate(const CTransportReward& reward, ECurrencyModificationSource source,
                           std::function<void(bool bonus)> done) = 0; // bonus: the extra item was earned, too
    virtual void ShowGains(const CTransportReward& reward, ECurrencyModificationSource source,
                           const SRewardStarts& starts) = 0;
    virtual void ShowBoosters(const std::vector<EBoosterId>& boosters, const SRewardStarts& starts) = 0;
    virtual void OnRewardConfirmed(const CRewardSeenResponse& response) = 0;

    virtual void BlockInput() = 0;
    virtual void ReleaseInput() = 0;
    virtual void HideMarkers() = 0;
    virtual void RefreshMarkers(float delay) = 0;
    virtual void ChooseSlot(std::span<const EEquipmentSlotId> slots, std::function<void(EEquipmentSlotId)> chosen) = 0;
    virtual void PreloadModels(EChapterId chapter) = 0;

protected:
    virtual ~IMainMenu() { Leave(); }
    void Enter() { current = this; } // call when the scene is loaded
    void Leave() {
        if (current == this)
            current = nullptr;
    }

private:
    static inline IMainMenu* current = nullptr;
};
