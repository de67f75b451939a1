#pragma once
#include "data/CSubtractiveRandom.h"
#include "platform/core/Describe.h"
#include <vector>

ENUM(ERandomType, int32_t, Ability = 0, Mission = 1, ExtraRoomAbility = 2)

// A stream as a save knows it.
struct SSerializedRandom {
    DESCRIBED(SSerializedRandom)
    ERandomType type = ERandomType::Ability;
    int seed = 0;
    int usesCount = 0;
};

// The run's own chances. A resumed run goes on with the very next draw of each stream.
class CRandom {
public:
    static constexpr int maxUses = 1'000'000; // a save that claims more is damaged

    static float Next(ERandomType type); // 0.00, 0.01 ... 0.99
    // One draw as well, but a fine one: skills add to a chance by thousandths, and some gifts weigh as little.
    static float NextFine(ERandomType type);
    static bool Happens(ERandomType type, float chance) { return NextFine(type) < chance; }
    static void Init(const std::vector<SSerializedRandom>& saved = {});
    static SSerializedRandom GetRandomSerialized(ERandomType type);

    class CRandomInstance {
    public:
        CRandomInstance(ERandomType type, int seed, int usesCount);
        float GetNext() { return static_cast<float>(Roll(100)) / 100; }
        int Roll(int count); // 0 to below count

        ERandomType type;
        int seed;
        int UsesCount;

    private:
        CSubtractiveRandom generator;
    };

private:
    static CRandomInstance* Find(ERandomType type);
    static CRandomInstance& Stream(ERandomType type);
    static inline std::vector<CRandomInstance> randoms;
};
