/*
 * Checks music in four ways: computing time, peak level, loudness on a small speaker, and memory.
 * The first three pull sections straight from a piece's stream with Synthesise, while the last
 * plays a piece through PlayingSounds and the mixer as the game would. Peak, loudness and memory
 * are results rather than timings, so those benchmarks run a single iteration and pass a number to
 * AtMost.
 */
#include "bench/Measure.h"
#include "platform/content/Content.h"
#include "platform/core/Threads.h"
#include "platform/scene/App.h"
#include "platform/sound/MusicPiece.h"
#include "platform/sound/MusicStream.h"
#include "platform/sound/PlayingSounds.h"
#include "platform/sound/SoundBank.h"
#include <cmath>
#include <malloc.h>
#include <set>

// A section of six seconds. In the game it is computed by a worker thread.
static void PlayTheDensestMusic(benchmark::State& state) {
    auto* piece = Content::Load<MusicPiece>("sound/boss-music/Evilian");
    if (!piece)
        return state.SkipWithError("there is no such piece");
    auto stream = piece->Stream(0);
    for (int i = 0; i < 12; i++) // until all instruments play
        stream->Synthesise();
    // 160 milliseconds for six seconds of music is under 3% of the playing time.
    Measure(state, [&] { benchmark::DoNotOptimize(stream->Synthesise()); }, {.milliseconds = 160});
}
BENCHMARK(PlayTheDensestMusic)->Unit(benchmark::kMillisecond)->MinTime(0.5);

// Highest peak of all music, as a factor of full scale. Limit: 0.8; louder music is compressed.
static void KeepHeadRoom(benchmark::State& state) {
    constexpr int pages = 12; // more than a minute; by then all instruments of the boss music play
    std::string loudest;
    int peak = 0;
    for (auto _ : state)
        for (std::string_view folder : {"sound/music", "sound/boss-music"})
            for (auto* piece : Content::LoadFolder<MusicPiece>(folder)) {
                auto stream = piece->Stream(0);
                for (int i = 0; i < pages; i++)
                    for (int16_t value : stream->Synthesise().values)
                        if (std::abs(value) > peak) {
                            // The value is widened to int before abs, so -32768 becomes 32768
                            // without overflow. Only a higher peak replaces the old one, so on a
                            // tie the label keeps the first piece.
                            peak = std::abs(value);
                            loudest = piece->Name();
                        }
            }
    // Dividing by 32768 makes full scale 1; the limit of 0.8 is a peak of about 26214.
    AtMost(state, "loudest", peak / 32768.0, 0.8);
    state.SetLabel(loudest);
}
BENCHMARK(KeepHeadRoom)->Iterations(1)->Unit(benchmark::kMillisecond);

// Loudness of the loudest of a piece's first stretches, each `seconds` long, on a phone's speaker, which plays hardly
// anything below 350 Hz.
static double LoudnessOnAPhone(const MusicPiece& piece, float seconds, int stretches, float decibels) {
    // How far a simple low-pass filter moves towards its input with each sample, for a cutoff of
    // 350 Hz. At 44100 samples a second it would be 1 - exp(-0.0499), about 0.049.
    const double share = 1 - std::exp(-2 * M_PI * 350 / MusicStream::rate);
    // Samples per channel in one stretch. It is used as a divisor, so `seconds` must not be so
    // short that it becomes zero.
    const auto count = static_cast<size_t>(seconds * MusicStream::rate);
    auto stream = piece.Stream(0);
    double low = 0, stillLow = 0, sum = 0, loudest = 0;
    // `heard` grows in the inner loop, so stretches may begin and end in the middle of a page. The
    // condition is tested only between pages, so the last page is heard to its end.
    for (size_t heard = 0; heard < count * static_cast<size_t>(stretches);) {
        const SoundSamples page = stream->Synthesise();
        for (size_t i = 1; i < page.Count(); i++) {
            // Averages left and right, which alternate in the page, and scales to -1 to 1: 16384
            // on both sides gives 0.5.
            const double value = (page.values[2 * i] + page.values[2 * i + 1]) / 65536.0;
            // `low` follows the slow part of the signal, and what remains after subtracting it is
            // the high part. The second filter does the same to that remainder, so that low notes
            // fade twice as steeply, by about 12 decibels per octave.
            low += share * (value - low);
            stillLow += share * (value - low - stillLow);
            sum += std::pow(value - low - stillLow, 2);
            // At the end of a stretch, its sum of squares is compared with the loudest so far and
            // starts again at zero. An unfinished stretch doesn't count.
            if (++heard % count == 0)
                loudest = std::max(loudest, std::exchange(sum, 0));
        }
    }
    // The root of the mean square, times the volume: 20 decibels are a factor of 10, -6 about a
    // half.
    return std::sqrt(loudest / static_cast<double>(count)) * std::pow(10, decibels / 20);
}

// Limit: boss music is louder than the music of any chapter, whenever the boss comes.
static void BossMusicIsLouderThanRooms(benchmark::State& state) {
    constexpr uint32_t levelStarts = 703890614, bossStands = 2590710;
    constexpr float aWhile = 30, fewBars = 8;
    const auto* bank = Content::Load<SoundBank>("sound/SB_Main");
    // Calls `judge` once for each piece among an event's choices. Choices whose first clip isn't a
    // MusicPiece are passed over, and a shared piece is judged with the volume of its first choice
    // only. The volumes are in decibels and therefore added: -3 and -2 make -5. The bank, the
    // event and a first clip in each choice must exist.
    auto visit = [&](uint32_t id, auto judge) {
        const SoundEvent* event = bank->Find(id);
        std::set<const MusicPiece*> visited; // several choices may share a piece
        for (const SoundChoice& choice : event->choices)
            if (auto* piece = dynamic_cast<MusicPiece*>(choice.clips.front().Get());
                piece && visited.insert(piece).second)
                judge(*piece, event->volume + choice.volume, choice.note);
    };
    // `room` looks for a maximum and starts at the bottom; `boss` looks for a minimum and starts
    // at full scale.
    double room = 0, boss = 1;
    std::string softest;
    for (auto _ : state) {
        visit(levelStarts, [&](const MusicPiece& piece, float decibels, const std::string&) {
            // Rounded up so that the whole piece is heard: 95 seconds make four stretches of 30.
            const int all = static_cast<int>(std::ceil(piece.Length() / aWhile));
            room = std::max(room, LoudnessOnAPhone(piece, aWhile, all, decibels));
        });
        // Only the opening of boss music counts, since that is what follows the room's music, and
        // it has to beat the loudest stretch of any room.
        visit(bossStands, [&](const MusicPiece& piece, float decibels, const std::string& name) {
            if (const double loudness = LoudnessOnAPhone(piece, fewBars, 1, decibels); loudness < boss) {
                boss = loudness;
                softest = name;
            }
        });
    }
    // Loudness of 0.1 in a room and 0.125 for a boss gives 0.8, which is within the limit.
    AtMost(state, "room to boss", room / boss, 1);
    state.SetLabel(softest);
}
BENCHMARK(BossMusicIsLouderThanRooms)->Iterations(1)->Unit(benchmark::kMillisecond);

// Limit: memory doesn't grow, because played sections are freed.
static void PlayFiveMinutesOfMusic(benchmark::State& state) {
    App::Reset();
    PlayingSounds::SetOutput(true);
    PlayingSound menu;
    menu.clip = Content::Load<MusicPiece>("sound/music/Menu");
    menu.group = SoundGroup::Music;
    menu.loops = true;
    PlayingSounds::Begin(std::move(menu));
    // A tenth of a second in stereo, the same span as one App::Step below. The two must match, so
    // that 600 rounds are one minute for both the game and the mixer.
    std::vector<float> stereo(2 * SoundMixer::rate / 10);
    auto playAMinute = [&] {
        for (int i = 0; i < 600; i++) {
            // The order matters: the step comes first, then the wait for the worker threads, so
            // that the mixer doesn't run ahead of the sections they compute.
            App::Step(0.1f);
            Threads::WaitUntilIdle();
            SoundMixer::Get().Fill(stereo);
        }
        // glibc counts large blocks, which it maps separately, in hblkhd and not in uordblks, so
        // both are needed for the memory in use.
        return static_cast<double>(mallinfo2().uordblks + mallinfo2().hblkhd) / 1e6;
    };
    double first = 0, last = 0;
    for (auto _ : state) {
        // The first minute fills caches and buffers and serves as the base. Only the fifth is
        // compared with it: 50 MB and then 51.5 MB would be 1.5 more, which passes.
        first = playAMinute();
        for (int minute = 2; minute <= 5; minute++)
            last = playAMinute();
    }
    AtMost(state, "MB more", last - first, 2);
    PlayingSounds::SetOutput(false);
    App::Reset();
}
BENCHMARK(PlayFiveMinutesOfMusic)->Iterations(1)->Unit(benchmark::kMillisecond);
