/*
 * Stress-tests the life cycle of components with reproducible random actions. Every hook, routine
 * and event handler of CChaoticComponent first checks its flags and then calls Act, which may
 * change any living component and so trigger further hooks from within the current one. The dice,
 * the list of components and the event are static and shared, so the test has to reset them for
 * each seed.
 */
#include "platform/scene/Routine.h"
#include "platform/scene/Transform.h"
#include "tests/TestWorld.h"
#include <random>

// Randomly destroys, hides, moves, stops and copies itself and others from within every hook, and checks that each hook
// is called exactly when it should be.
class CChaoticComponent : public Component {
    DESCRIBED(CChaoticComponent)

public:
    // Copies and added components register themselves here too. The references become null when
    // their component is gone.
    CChaoticComponent() { all.emplace_back(this); }
    // Equal flags also allow for a component that was never created and therefore gets no
    // OnDestroy.
    ~CChaoticComponent() override { EXPECT_EQ(isCreated, isEnded) << "OnDestroy wasn't called"; }

    static inline std::mt19937 dice;
    static inline std::vector<Ref<CChaoticComponent>> all;
    static inline Listeners<> event;
    static inline bool isOver = false;

    Routine RunRoutine() {
        while (true) {
            EXPECT_TRUE(IsAlive() && GetObject().IsActiveInTree());
            Act();
            switch (dice() % 4) {
            case 0:
                co_await EndOfFrame();
                break;
            case 1:
                // The condition acts as well, so a routine may be stopped or its component
                // destroyed while it's being polled.
                co_await Until([this] {
                    Act();
                    return dice() % 2 == 0;
                });
                break;
            case 2:
                co_await RunInnerRoutine();
                break;
            default:
                co_await NextFrame();
            }
        }
    }
    Routine RunInnerRoutine() {
        Act();
        co_await Seconds(0.05f);
    }
    void OnEvent() {
        EXPECT_TRUE(IsAlive());
        Act();
    }

protected:
    void OnCreate() override {
        // exchange returns the former value, so a second call finds true and fails.
        EXPECT_FALSE(std::exchange(isCreated, true));
        Act();
    }
    void OnEnable() override {
        EXPECT_TRUE(isCreated && !std::exchange(isOn, true) && IsAlive());
        Act();
    }
    void OnStart() override {
        EXPECT_TRUE(isOn && !std::exchange(isStarted, true));
        Act();
    }
    void OnPhysicsStep() override { Work(); }
    void OnUpdate() override { Work(); }
    void OnLateUpdate() override { Work(); }
    void OnDisable() override {
        EXPECT_TRUE(std::exchange(isOn, false));
        Act();
    }
    void OnDestroy() override {
        EXPECT_TRUE(isCreated && !isOn && !std::exchange(isEnded, true) && !IsAlive());
        Act();
    }

private:
    void Work() {
        EXPECT_TRUE(isOn && isStarted && IsAlive());
        Act();
    }

    void Act() {
        static int depth = 0;
        std::erase(all, nullptr);
        // Hooks nest through Act, so this stops after four levels. Otherwise one call in four
        // acts. The check for an empty list must come before the modulo below.
        if (isOver || depth > 3 || all.empty() || dice() % 4)
            return;
        depth++;
        CChaoticComponent& other = *all[dice() % all.size()];
        Transform& transform = all[dice() % all.size()]->GetTransform();
        // Limits copying and adding, or the population could grow without end.
        bool isFull = all.size() > 60;
        switch (dice() % 11) {
        case 0:
            Destroy(&other.GetObject());
            break;
        case 1:
            Destroy(&other);
            break;
        case 2:
        case 3:
            other.GetObject().SetActive(!other.GetObject().IsActive());
            break;
        case 4:
            other.SetEnabled(!other.IsEnabled());
            break;
        case 5:
            if (!isFull)
                Instantiate(&other, dice() % 2 ? &GetTransform() : nullptr); // perhaps from its own OnDestroy
            break;
        case 6:
            if (!isFull)
                other.GetObject().Add<CChaoticComponent>();
            break;
        case 7:
            // A parent from below the moved object would close a loop in the tree.
            if (!transform.IsBelow(other.GetTransform()))
                other.GetTransform().SetParent(&transform);
            break;
        case 8:
            if (other.GetObject().IsActiveInTree())
                other.StartRoutine(other.RunRoutine());
            break;
        case 9:
            other.StopRoutines();
            break;
        default:
            // A nested call can raise this event again and change its list while an outer call is
            // still going through it.
            event.Add(Bind<&CChaoticComponent::OnEvent>(&other));
            event();
            event.Remove(Bind<&CChaoticComponent::OnEvent>(&other));
        }
        depth--;
    }

    bool isCreated = false, isOn = false, isStarted = false, isEnded = false;
};
DESCRIBE(CChaoticComponent, Component)
END

TEST(ComponentFuzz, EveryHookIsCalledExactlyOnce) {
    // Stops at the first failing seed, which the trace names, so that run can be repeated.
    for (uint32_t seed = 1; seed <= 100 && !testing::Test::HasFailure(); seed++) {
        SCOPED_TRACE(seed);
        TestWorld world;
        CChaoticComponent::dice.seed(seed);
        CChaoticComponent::isOver = false;
        for (int frame = 0; frame < 60; frame++) {
            // Eight on every tenth frame, otherwise one: 6 * 8 + 54 = 102 per seed.
            for (int i = frame % 10 ? 1 : 8; i > 0; i--)
                world.Spawn<CChaoticComponent>();
            world.Step();
        }
        // Set before the world is destroyed at the end of this scope: the hooks still check, but
        // no longer create or move anything.
        CChaoticComponent::isOver = true;
    }
}
