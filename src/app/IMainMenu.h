#pragma once
#include "platform/core/Object.h"
#include <functional>
#include <map>
#include <span>
#include <vector>

class Component;
class CRewardSeenResponse;
class CTransportReward;
class CTransportUserInfo;
class Transform;
enum class EBoosterId : int32_t;
enum class EChapterId : int32_t;
enum class ECurrencyModificationSource : int32_t;
enum class ECurrencyType : int32_t;
enum class EEquipmentSlotId : int32_t;

// Where the things of a reward fly from; each may be missing.
struct SRewardStarts {
    std::map<ECurrencyType, Ref<Transform>> currencies;
    Ref<Transform> boosters;
};

// The main menu as the account and everything else below it sees it.
class IMainMenu {
public:
    static IMainMenu* Current() { return current; } // null while there is none, also when the game quits
    virtual Component& Root() = 0;                  // for routines and timers that end with the menu
    virtual void OnUnload() = 0;                    // from the scene manager, on every way out

    // What the player gained since he was last here, step by step. "done" comes exactly once, also when there is
    // nothing to show. Amounts are written to the account before their animation starts.
    virtual void OpenLastMenu() = 0;
    virtual bool ShowLevelUp(int lastSeen, int level, std::function<void()> done) = 0; // false: another is closing
    virtual void ShowExp(int level, int from, int to) = 0;
    virtual void ShowCurrency(ECurrencyType type, int change, ECurrencyModificationSource source,
                              std::function<void()> done) = 0;
    virtual void ShowProgress(const CTransportUserInfo& record, std::function<void()> done) = 0; // on the map
    virtual void ClaimOfferwall(std::function<void()> done) = 0;
    virtual void OnResolved(int newTrophies, int changePosition) = 0; // markers, lessons, arena, locks

    // rewards
    virtual int AnimationsLeft() const = 0;
    virtual void ShowCrate(const CTransportReward& reward, ECurrencyModificationSource source,
                           std::function<void(bool bonus)> done) = 0; // bonus: the extra item was earned too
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
    void Enter() { current = this; } // once its scene stands
    void Leave() {
        if (current == this)
            current = nullptr;
    }

private:
    static inline IMainMenu* current = nullptr;
};
