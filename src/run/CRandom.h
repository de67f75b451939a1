#pragma once
#include "data/CSubtractiveRandom.h"
#include "platform/core/Describe.h"
#include <vector>

ENUM(ERandomType, int32_t, Ability = 0, Mission = 1, ExtraRoomAbility = 2)

// The saved state of a random sequence.
struct SSerializedRandom {
    DESCRIBED(SSerializedRandom)
    ERandomType type = ERandomType::Ability;
    int seed = 0;
    int usesCount = 0;
};

// The random numbers of a run, in separate sequences. A resumed run continues each sequence at the next number.
class CRandom {
public:
    static constexpr int maxUses = 1'000'000; // larger values mean a damaged save

    static float Next(ERandomType type); // 0.00, 0.01 ... 0.99
    // Also uses one number, but with a finer resolution: some skills and abilities change a probability by less than
    // 0.01.
    static float NextFine(ERandomType type);
    static bool Happens(ERandomType type, float chance) { return NextFine(type) < chance; }
    static void Init(const std::vector<SSerializedRandom>& saved = {});
    static SSerializedRandom GetRandomSerialized(ERandomType type);

    class CRandomInstance {
    public:
        CRandomInstance(ERandomType type, int seed, int usesCount);
        float GetNext() { return static_cast<float>(Roll(100)) / 100; }
        int Roll(int count); // 0 to count - 1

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
