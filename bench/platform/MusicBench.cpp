#include "bench/Measure.h"
#include "platform/content/Content.h"
#include "platform/sound/MusicPiece.h"
#include "platform/sound/Performance.h"

// A page lasts six seconds, and a worker makes it meanwhile.
static void PlayTheDensestMusic(benchmark::State& state) {
    auto* piece = Content::Load<MusicPiece>("sound/hunts/Devil");
    if (!piece)
        return state.SkipWithError("there is no such piece");
    auto performance = piece->Perform(0);
    for (int i = 0; i < 12; i++) // until all play
        performance->Play();
    Measure(state, [&] { benchmark::DoNotOptimize(performance->Play()); }, {.milliseconds = 200});
}
BENCHMARK(PlayTheDensestMusic)->Unit(benchmark::kMillisecond)->MinTime(0.5);

// The loudest moment of all pieces, of a share of what a loudspeaker can do. Beyond 0.8 music is pressed.
static void KeepHeadRoom(benchmark::State& state) {
    constexpr int pages = 12; // a good minute: by then all that follow a boss have joined in
    std::string loudest;
    int peak = 0;
    for (auto _ : state)
        for (std::string_view folder : {"sound/music", "sound/hunts"})
            for (auto* piece : Content::LoadFolder<MusicPiece>(folder)) {
                auto performance = piece->Perform(0);
                for (int i = 0; i < pages; i++)
                    for (int16_t value : performance->Play().values)
                        if (std::abs(value) > peak) {
                            peak = std::abs(value);
                            loudest = piece->Name();
                        }
            }
    AtMost(state, "loudest", peak / 32768.0, 0.8);
    state.SetLabel(loudest);
}
BENCHMARK(KeepHeadRoom)->Iterations(1)->Unit(benchmark::kMillisecond);
