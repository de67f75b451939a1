/*
 * Checks that the manager updates five agents per step in list order, goes on where the last step
 * ended, and copes with a list that shrinks in between. Each recorder appends its letter to one
 * shared string, which is cleared before each step.
 */
#include "ai/CAgentEnemy.h"
#include "ai/CEnemyManager.h"
#include "tests/TestWorld.h"

// Records its updates.
class CUpdateRecorder final : public CAgentEnemy {
    DESCRIBED(CUpdateRecorder)
public:
    void LoadBalancedUpdate() override { updates += static_cast<char>('a' + number); }
    int number = 0;
    static inline std::string updates;
};
DESCRIBE(CUpdateRecorder, CAgentEnemy)
END

TEST(EnemyManager, UpdatesFiveEnemiesPerFrameInOrder) {
    TestWorld world;
    auto& manager = world.Spawn<CEnemyManager>();
    for (int i = 0; i < 12; i++) {
        auto& one = world.Spawn<CUpdateRecorder>();
        one.number = i;
        manager.agents.emplace_back(&one);
    }
    auto frame = [&] {
        CUpdateRecorder::updates.clear();
        world.Step();
        return CUpdateRecorder::updates;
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
    // The next index was 11, but only 8 agents are left: the last of them, h, comes first, and
    // then the list wraps.
    EXPECT_EQ(frame(), "habcd");
    manager.agents.clear();
    EXPECT_EQ(frame(), "");
}
