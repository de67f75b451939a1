#include "platform/scene/Routine.h"
#include "platform/scene/Transform.h"
#include "tests/TestWorld.h"
#include <random>

// Randomly destroys, hides, moves, stops and copies itself and others from within every hook, and checks that each hook
// is called exactly when it should be.
class CUnruly : public Component {
    DESCRIBED(CUnruly)

public:
    CUnruly() { all.emplace_back(this); }
    ~CUnruly() override { EXPECT_EQ(isCreated, isEnded) << "OnDestroy wasn't called"; }

    static inline std::mt19937 dice;
    static inline std::vector<Ref<CUnruly>> all;
    static inline Listeners<> shouts;
    static inline bool isPeace = false;

    Routine Roam() {
        while (true) {
            EXPECT_TRUE(IsAlive() && GetObject().IsActiveInTree());
            Act();
            switch (dice() % 4) {
            case 0:
                co_await EndOfFrame();
                break;
            case 1:
                co_await Until([this] {
                    Act();
                    return dice() % 2 == 0;
                });
                break;
            case 2:
                co_await Rest();
                break;
            default:
                co_await NextFrame();
            }
        }
    }
    Routine Rest() {
        Act();
        co_await Seconds(0.05f);
    }
    void OnShout() {
        EXPECT_TRUE(IsAlive());
        Act();
    }

protected:
    void OnCreate() override {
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
        if (isPeace || depth > 3 || all.empty() || dice() % 4)
            return;
        depth++;
        CUnruly& other = *all[dice() % all.size()];
        Transform& place = all[dice() % all.size()]->GetTransform();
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
                other.GetObject().Add<CUnruly>();
            break;
        case 7:
            if (!place.IsBelow(other.GetTransform()))
                other.GetTransform().SetParent(&place);
            break;
        case 8:
            if (other.GetObject().IsActiveInTree())
                other.StartRoutine(other.Roam());
            break;
        case 9:
            other.StopRoutines();
            break;
        default:
            shouts.Add(Bind<&CUnruly::OnShout>(&other));
            shouts();
            shouts.Remove(Bind<&CUnruly::OnShout>(&other));
        }
        depth--;
    }

    bool isCreated = false, isOn = false, isStarted = false, isEnded = false;
};
DESCRIBE(CUnruly, Component)
END

TEST(ComponentFuzz, EveryHookIsCalledExactlyOnce) {
    for (uint32_t seed = 1; seed <= 100 && !testing::Test::HasFailure(); seed++) {
        SCOPED_TRACE(seed);
        TestWorld world;
        CUnruly::dice.seed(seed);
        CUnruly::isPeace = false;
        for (int frame = 0; frame < 60; frame++) {
            for (int i = frame % 10 ? 1 : 8; i > 0; i--)
                world.Spawn<CUnruly>();
            world.Step();
        }
        CUnruly::isPeace = true;
    }
}
