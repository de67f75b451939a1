#pragma once
#include "app/IMainMenu.h"
#include "data/ids/EBoosterId.h"
#include "data/ids/ERewardVisualId.h"
#include "engine/CExtendedBehaviour.h"
#include "net/records/CTransportRewardData.h"
#include "services/ECurrencyModificationSource.h"
#include <deque>
#include <functional>
#include <memory>

struct CTransportReward;

// Shows everything that is won in the main menu, one reward after another, whichever page it comes from:
//
//     menu.RewardAnimationQueue()->Add<CRewardAnimationQueue::CCurrencyRewardAnimation>(
//         response.reward, CRewardClaims::From(&cell.GetTransform()), source);
//
// Currencies are credited when they fly. A reward from the server comes through CLocalInfoRewards::ApplyReward instead.
class CRewardAnimationQueue final : public CExtendedBehaviour {
    DESCRIBED(CRewardAnimationQueue)

public:
    using Action = std::function<void()>;

    struct CRewardAnimationBase {
        CRewardAnimationBase(ERewardVisualId visual, Action onStart, Action onEnd)
            : Visual(visual), onStart(std::move(onStart)), onEnd(std::move(onEnd)) {}
        virtual ~CRewardAnimationBase() = default;
        void Start() { Once(onStart); }
        void End() { Once(onEnd); }

        ERewardVisualId Visual;

    private:
        static void Once(Action& action) {
            if (const Action call = std::exchange(action, nullptr))
                call();
        }
        Action onStart, onEnd;
    };

    // The currencies of a reward, and silver for parts that the player can't use.
    struct CCurrencyRewardAnimation final : CRewardAnimationBase {
        CCurrencyRewardAnimation(CTransportRewardData reward, SRewardStarts starts, ECurrencyModificationSource source,
                                 Action onStart = nullptr, Action onEnd = nullptr);
        int GetGold() const { return reward.hardCurrency; }
        int GetSilver() const { return reward.softCurrency; }
        int GetEnergy() const { return reward.energy; }

        CTransportRewardData reward;
        SRewardStarts starts; // may be destroyed before its turn
        ECurrencyModificationSource modificationSource;
    };
    struct CChestRewardAnimation final : CRewardAnimationBase {
        CChestRewardAnimation(const CTransportReward& crate, ECurrencyModificationSource source, Action onEnd);

        CTransportRewardData reward;
        ECurrencyModificationSource currencyModificationSource;
    };
    using Animation = std::shared_ptr<CRewardAnimationBase>;

    void Init(std::function<Routine(Animation)> newAnimationCallback, Action onQueueFinished);
    void Add(Animation data); // starts immediately if nothing else is playing
    template <class T, class... A> void Add(A&&... values) { Add(std::make_shared<T>(std::forward<A>(values)...)); }
    int AnimationsLeft() const { return static_cast<int>(toAnimateQueue.size()); } // without the one that is playing
    bool IsRunning() const { return isRunning; }
    bool IsEmpty();
    bool HoldsCrate() const; // including the one that is being opened
    int SpinsWaiting() const;
    // Credits the boosters before the first one flies.
    void AnimateBoosterParticles(const std::vector<EBoosterId>& boosters, Transform* start);

protected:
    void OnDestroy() override { animationCallback = nullptr; }

private:
    Routine Play();
    Routine PlayOne(Animation animation);
    Routine EmitBoosters(std::vector<std::pair<EBoosterId, int>> counts, Ref<Transform> start);

    std::deque<Animation> toAnimateQueue;
    bool isRunning = false;
    bool isOpeningCrate = false;
    std::function<Routine(Animation)> animationCallback;
    Action onFinished;
};
