#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "tests/TestWorld.h"

// Records its updates.
class CTurner final : public CAgentEnemy {
    DESCRIBED(CTurner)
public:
    void LoadBalancedUpdate() override { turns += static_cast<char>('a' + number); }
    int number = 0;
    static inline std::string turns;
};
DESCRIBE(CTurner, CAgentEnemy)
END

TEST(EnemyManager, GivesFiveTurnsAFrameAndLeavesNobodyOut) {
    TestWorld world;
    auto& manager = world.Spawn<CEnemyManager>();
    for (int i = 0; i < 12; i++) {
        auto& one = world.Spawn<CTurner>();
        one.number = i;
        manager.agents.emplace_back(&one);
    }
    auto frame = [&] {
        CTurner::turns.clear();
        world.Step();
        return CTurner::turns;
    };
    EXPECT_EQ(frame(), "abcde");
    EXPECT_EQ(frame(), "fghij");
    EXPECT_EQ(frame(), "klabc");
    EXPECT_EQ(frame(), "defgh");
    EXPECT_EQ(frame(), "ijkla");

    // The list gets shorter than the index of the next update.
    frame();
    frame(); // up to k
    manager.agents.resize(8);
    EXPECT_EQ(frame(), "habcd");
    manager.agents.clear();
    EXPECT_EQ(frame(), "");
}
