#pragma once
#include "data/ids/EBoosterId.h"
#include "data/ids/ERewardVisualId.h"
#include "engine/CExtendedBehaviour.h"
#include "net/records/CTransportRewardData.h"
#include "services/ECurrencyModificationSource.h"
#include <deque>
#include <functional>
#include <memory>
#include <optional>

class CTransportReward;
struct SRewardStarts;

// Everything that is won in the main menu is shown here, once and one thing after another, whichever page gave it:
//
//     using Queue = CRewardAnimationQueue;
//     menu.RewardAnimationQueue()->Add<Queue::CCurrencyRewardAnimation>(
//         Queue::CCurrencyParticleVisual{50, &cell.GetTransform()}, {}, {}, {}, {}, source);
//
// The account has the amounts when they fly. A server's reward comes through CLocalInfoRewards::ApplyReward instead.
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

    struct CCurrencyParticleVisual {
        int Amount = 0;
        Ref<Transform> StartPosition{}; // may be gone when its turn comes
    };
    struct CCurrencyRewardAnimation final : CRewardAnimationBase {
        using Flight = std::optional<CCurrencyParticleVisual>;
        CCurrencyRewardAnimation(Flight gold, Flight silver, Flight energy, Flight holyWater, Flight luckyWheelSpins,
                                 ECurrencyModificationSource source, Action onStart = nullptr, Action onEnd = nullptr);
        static int Amount(const Flight& visual) { return visual ? visual->Amount : 0; }
        int GetGold() const { return Amount(gold); }
        int GetSilver() const { return Amount(silver); }
        int GetEnergy() const { return Amount(energy); }

        Flight gold, silver, energy, holyWater, luckyWheelSpins;
        ECurrencyModificationSource modificationSource;
    };
    struct CChestRewardAnimation final : CRewardAnimationBase {
        CChestRewardAnimation(std::vector<CTransportRewardItem> items, int gold, int silver, int energy, int holyWater,
                              int goldenSafeGold, std::optional<CTransportRewardItem> itemForAd, Action onStart,
                              ECurrencyModificationSource source, ERewardVisualId visual, Action onEnd);

        std::vector<CTransportRewardItem> Items;
        int gold, silver, energy, holyWater, goldenSafeGold;
        std::optional<CTransportRewardItem> itemForAd;
        ECurrencyModificationSource currencyModificationSource;
    };
    using Animation = std::shared_ptr<CRewardAnimationBase>;

    void Init(std::function<Routine(Animation)> pAnimationCallback, Action pOnQueueFinished);
    void Add(Animation pData); // begins at once when nothing else is shown
    template <class T, class... A> void Add(A&&... values) { Add(std::make_shared<T>(std::forward<A>(values)...)); }
    int AnimationsLeft() const { return static_cast<int>(toAnimateQueue.size()); } // without the one that plays
    bool IsRunning() const { return isRunning; }
    bool IsEmpty();
    bool HoldsCrate() const; // also one that is just being opened
    int SpinsWaiting() const;
    // The account has them before the first one flies.
    void AnimateBoosterParticles(const std::vector<EBoosterId>& pBoosters, Transform* pStart);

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
