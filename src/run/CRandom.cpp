/*
 * Keeps one generator per random type in a shared list and creates a missing one on first use.
 * Draws go through Roll, which counts them, so type, seed and count are enough to rebuild a
 * sequence: the constructor replays that many draws.
 */
#include "run/CRandom.h"
#include "platform/maths/Random.h"

DESCRIBE(SSerializedRandom)
    FIELDS(type, seed, usesCount)
END

static int FreshSeed() { return Random::Range(0, 99999); }

CRandom::CRandomInstance::CRandomInstance(ERandomType type, int seed, int usesCount)
    : type(type), seed(seed), UsesCount(usesCount), generator(seed) {
    // With 3 uses, three samples are discarded and the next Roll gives the fourth number. This
    // holds only while Roll takes one sample per call.
    for (int i = 0; i < usesCount; i++)
        generator.Sample();
}

int CRandom::CRandomInstance::Roll(int count) {
    UsesCount++;
    return generator.Next(0, count);
}

CRandom::CRandomInstance* CRandom::Find(ERandomType type) { return FindIn(randoms, type, &CRandomInstance::type); }

CRandom::CRandomInstance& CRandom::Stream(ERandomType type) {
    CRandomInstance* stream = Find(type);
    // Adding a stream can move the others in the vector, so use the returned reference
    // immediately.
    return stream ? *stream : randoms.emplace_back(type, FreshSeed(), 0);
}

float CRandom::Next(ERandomType type) { return Stream(type).GetNext(); }

float CRandom::NextFine(ERandomType type) {
    constexpr int steps = 100'000;
    return static_cast<float>(Stream(type).Roll(steps)) / steps;
}

void CRandom::Init(const std::vector<SSerializedRandom>& saved) {
    randoms.clear();
    // If a type is saved twice, its first entry wins.
    for (const SSerializedRandom& one : saved)
        if (!Find(one.type))
            randoms.emplace_back(one.type, one.seed, one.usesCount);
    // A type absent from the save is created by drawing once, so it begins with a count of 1.
    for (ERandomType type : {ERandomType::Ability, ERandomType::ExtraRoomAbility, ERandomType::Mission})
        if (!Find(type))
            Next(type);
}

SSerializedRandom CRandom::GetRandomSerialized(ERandomType type) {
    CRandomInstance* stream = Find(type);
    return stream ? SSerializedRandom{type, stream->seed, stream->UsesCount} : SSerializedRandom{type, FreshSeed(), 0};
}
