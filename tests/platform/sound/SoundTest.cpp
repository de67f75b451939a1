/*
 * Posts sound events from a small bank and checks what plays, through the list of playing sounds
 * and through the mixer's output. Game time and mixer time are separate: world.Run advances the
 * game, while Loudness draws a tenth of a second from the mixer and advances the game by only a
 * hundredth. Many tests therefore call Loudness once and ignore the result, to let a change or
 * fade pass, before they measure. The last tests synthesise notes, loops and music pages directly,
 * without the mixer.
 */
#include "platform/sound/Sound.h"
#include "platform/content/Content.h"
#include "platform/core/Threads.h"
#include "platform/render/Camera.h"
#include "platform/scene/Time.h"
#include "platform/scene/Transform.h"
#include "platform/sound/MusicPiece.h"
#include "platform/sound/MusicStream.h"
#include "platform/sound/PlayingSounds.h"
#include "platform/sound/SoundBank.h"
#include "platform/sound/Synth.h"
#include "tests/TestWorld.h"
#include "tests/platform/TestContentReader.h"

class SoundTest : public testing::Test {
protected:
    SoundTest() {
        reader.Read<SoundClip>("shot", R"({"tones": [{"wave": "Noise", "decay": 0.2}]})");
        reader.Read<SoundClip>("beam", R"({"tones": [{"decay": 0.3}]})");
        reader.Read<SoundClip>("fire", R"({"loops": true, "length": 0.5, "tones": [{"hold": 0.5, "decay": 0.1}]})");
        reader.Read<SoundClip>("song", R"({"loops": true, "length": 2, "tones": [{"hold": 2, "decay": 0.1}]})");
        reader.Read<SoundClip>("dirge", R"({"loops": true, "length": 2, "tones": [{"hold": 2, "decay": 0.1}]})");
        reader.Read<SoundClip>("flute", R"({"tones": [{"pitch": 440, "hold": 0.1, "decay": 0.5}]})");
        // At tempo 60 a beat lasts a second. The piece has an F chord for two seconds and a C
        // chord for two, and repeats from beat 2, so the F chord is heard only once.
        reader.Read<MusicPiece>("air", R"({"loops": true, "tempo": 60, "beats": 4, "again": 2, "volume": 0.5,
            "harmony": "A2+C3+F3:2 G2+C3+E3:2", "parts": [{"sound": "flute", "notes": "A3:1"}]})");
        // The tests refer to these ids. The first event plays "beam" instead of "shot" if switch 7
        // is in state 71; 7 climbs by seven semitones when repeated; 2 is a loop that replaces
        // itself and that 3 ends; 4, 5 and 11 are music; 6 turns music off; 8 and 9 are
        // interludes, and 10 ends 8; 12 fits its pitch to the music.
        Sound::UseBank(reader.Read<SoundBank>("bank", R"({
            "values": [{"id": 90, "level": "MasterVolume", "decibels": [[0, -80], [1, 0]]}],
            "events": [
                {"id": 4078825889, "clips": ["shot"], "by": 7, "choices": [{"state": 71, "clips": ["beam"]}]},
                {"id": 7, "clips": ["beam"], "climb": 7},
                {"id": 2, "clips": ["fire"], "loop": true, "fade": 0.02, "silences": [2]}, {"id": 3, "silences": [2]},
                {"id": 4, "clips": ["song"], "loop": true, "group": "Music"},
                {"id": 5, "clips": ["dirge"], "loop": true, "group": "Music"}, {"id": 6, "music": false},
                {"id": 8, "clips": ["song"], "loop": true, "group": "Music", "interlude": true},
                {"id": 11, "clips": ["air"], "loop": true, "group": "Music", "fade": 0.1},
                {"id": 9, "clips": ["shot"], "group": "Music", "interlude": true}, {"id": 10, "silences": [8]},
                {"id": 12, "clips": ["beam"], "inHarmony": true}]})"));
        PlayingSounds::SetOutput(true);
    }
    ~SoundTest() override { PlayingSounds::SetOutput(false); }

    // Lists the clips in the order of the sounds' list. Stopped sounds may still be in it, for
    // example while they fade, and are left out.
    std::string Playing() {
        std::string names;
        for (const PlayingSound& sound : PlayingSounds::All())
            if (!sound.isStopped)
                names += (names.empty() ? "" : " ") + std::string(sound.clip->Name());
        return names;
    }
    // The peak level of the next tenth of a second.
    float Loudness() {
        // Waits for work on other threads, so that the level doesn't depend on how fast they are.
        Threads::WaitUntilIdle();
        world.Step(0.01f);
        // Two values for each moment, one for the left and one for the right.
        std::vector<float> stereo(2 * SoundMixer::rate / 10);
        SoundMixer::Get().Fill(stereo);
        float loudest = 0;
        for (float value : stereo)
            loudest = std::max(loudest, std::abs(value));
        return loudest;
    }

    TestWorld world;
    TestContentReader reader;
};

TEST_F(SoundTest, ASwitchOfTheObjectOrItsParentSelectsTheSound) {
    SceneObject& hero = SceneObject::Create("Hero");
    SceneObject& gun = SceneObject::Create("Gun", &hero.GetTransform());
    // Neither id is in the bank, and posting them must do nothing.
    Sound::Post(0, &hero);
    Sound::Post(12345, &hero);
    EXPECT_EQ(Playing(), "");
    Sound::Post(4078825889u, &gun);
    EXPECT_EQ(Playing(), "shot");
    Sound::Post(4078825889u, &gun); // ignored, too soon after the first one
    EXPECT_EQ(Playing(), "shot");
    world.Run(0.5f);
    EXPECT_EQ(Playing(), "");
    // Set on the parent but posted on the child, which has no switch of its own.
    Sound::SetSwitch(7, 71, &hero);
    Sound::Post(4078825889u, &gun);
    EXPECT_EQ(Playing(), "beam");
}

TEST_F(SoundTest, DifferentSoundsOverlapAndRepetitionsRiseInPitch) {
    SceneObject& rat = SceneObject::Create("Rat");
    Sound::SetSwitch(7, 71, &rat);
    Sound::Post(4078825889u, nullptr);
    Sound::Post(4078825889u, &rat);
    SceneObject& bat = SceneObject::Create("Bat"); // has no sound of its own
    Sound::SetSwitch(7, 72, &bat);
    // State 72 has no choice in the bank, so this falls back to "shot", which is ignored because
    // the same clip has only just started. The rat's "beam" wasn't, although it belongs to the
    // same event.
    Sound::Post(4078825889u, &bat);
    EXPECT_EQ(Playing(), "shot beam");
    // Seven semitones give 2^(7/12) = 1.4983. Fourteen would give 2.245, so the third sound is
    // held at 2.
    for (float pitch : {1.0f, 1.4983f, 2.0f, 2.0f}) { // rises by a fifth, up to an octave
        Sound::Post(7, nullptr);
        EXPECT_NEAR(PlayingSounds::All().back().pitch, pitch, 0.001f);
        world.Run(0.2f);
    }
    // Together with the last 0.2 seconds this pause is long enough for the climb to begin again at
    // 1.
    world.Run(0.5f);
    Sound::Post(7, nullptr);
    EXPECT_EQ(PlayingSounds::All().back().pitch, 1);
}

TEST_F(SoundTest, LoopsPauseWithTheGameAndEndWithTheirObject) {
    SceneObject& camp = SceneObject::Create("Camp");
    SceneObject& other = SceneObject::Create("Other");
    Sound::Post(2, &camp);
    // Six times the clip's length of 0.5 seconds, so it can only still play by looping.
    world.Run(3);
    EXPECT_EQ(Playing(), "fire");
    // Silences only sounds of the same object, so the camp's fire goes on.
    Sound::Post(3, &other);
    EXPECT_EQ(Playing(), "fire");
    EXPECT_GT(Loudness(), 0.1f);
    Time::SetScale(0); // paused by a menu
    Loudness();
    EXPECT_EQ(Loudness(), 0);
    Sound::Post(2, nullptr); // a sound of the menu, which isn't paused
    EXPECT_GT(Loudness(), 0.1f);
    // Ends the menu's sound, so that the silence below can come only from the camp's paused loop.
    PlayingSounds::End(PlayingSounds::All().back());
    // The same event, but on an object of the paused game, so it stays silent until the time scale
    // is 1 again.
    Sound::Post(2, &camp);
    Loudness();
    EXPECT_EQ(Loudness(), 0);
    Time::SetScale(1);
    Loudness();
    EXPECT_GT(Loudness(), 0.1f);
    Sound::Post(3, &camp);
    EXPECT_EQ(Playing(), "");
    Sound::Post(2, &other);
    Destroy(&other);
    world.Run(0.1f);
    EXPECT_EQ(Playing(), "");
    Loudness();
    EXPECT_EQ(Loudness(), 0);
}

TEST_F(SoundTest, LoopsEndedDuringAPauseFreeTheirChannel) {
    SceneObject& camp = SceneObject::Create("Camp");
    for (int i = 0; i < 50; i++) { // more than the mixer has channels
        Sound::Post(2, &camp);
        Loudness();
        Time::SetScale(0);
        Loudness();
        // Ends the loop while it is paused and silent. If it kept its channel, the channels would
        // run out during these rounds and the last loop would be inaudible.
        Sound::Post(3, &camp);
        Loudness();
        Time::SetScale(1);
    }
    Sound::Post(2, &camp);
    Loudness();
    EXPECT_GT(Loudness(), 0.1f);
}

TEST_F(SoundTest, ASoundOnTheLeftIsLouderInTheLeftChannel) {
    world.Spawn<Camera>().GetTransform().SetPosition({0, 0, -10});
    SceneObject& camp = SceneObject::Create("Camp");
    camp.GetTransform().SetPosition({-2, 0, 0});
    Sound::Post(2, &camp);
    Loudness();
    std::vector<float> stereo(2 * SoundMixer::rate / 10);
    SoundMixer::Get().Fill(stereo);
    float left = 0, right = 0;
    // The values alternate between left and right, starting with left.
    for (size_t i = 0; i < stereo.size(); i += 2) {
        left += std::abs(stereo[i]);
        right += std::abs(stereo[i + 1]);
    }
    EXPECT_GT(left, right * 1.1f);
}

TEST_F(SoundTest, ManyEqualLoopsAreHardlyLouderThanOne) {
    // Each loop needs its own object, because the event silences its earlier sound on the same
    // one.
    auto kindle = [](const char* name) { Sound::Post(2, &SceneObject::Create(name)); };
    Sound::SetLevel("SfxVolume", -40); // avoids the mixer's limiter
    kindle("Storm");
    Loudness();
    const float one = Loudness();
    for (int i = 1; i < 14; i++)
        kindle("Another");
    Loudness();
    // Fourteen equal loops simply added up could be fourteen times as loud.
    EXPECT_LT(Loudness(), 3 * one);
}

TEST_F(SoundTest, LoudMomentsAreLoweredRatherThanClipped) {
    auto tone = std::make_shared<SoundSamples>();
    for (int i = 0; i < SoundMixer::rate; i++)
        tone->values.push_back(static_cast<int16_t>(30000 * std::sin(static_cast<float>(i) * 0.1f)));
    // Each tone peaks at about 0.92 of full scale, so four in step would reach about 3.7.
    for (int i = 0; i < 4; i++)
        SoundMixer::Get().Start(tone, {}, 1, false, 0);
    std::vector<float> stereo(2048);
    SoundMixer::Get().Fill(stereo);
    // A few values may still exceed the limit.
    EXPECT_LT(std::ranges::count_if(stereo, [](float value) { return std::abs(value) > 0.92f; }), 100);
}

TEST_F(SoundTest, OnlyOnePieceOfMusicPlaysAndLevelsApply) {
    SceneObject& room = SceneObject::Create("Room");
    Sound::Post(4, &room);
    Sound::Post(5, &room);
    EXPECT_EQ(Playing(), "dirge");
    Loudness();
    float full = Loudness();
    Sound::SetLevel("MusicVolume", -6);
    Loudness();
    // A change of -6 decibels multiplies the level by 10^(-6/20), about 0.501.
    EXPECT_NEAR(Loudness(), full * 0.501f, 0.01f);
    EXPECT_EQ(Sound::Level("MusicVolume"), -6);
    // The bank maps 0 to -80 decibels and 1 to 0 decibels. At -80 the output must be exactly zero,
    // not merely faint.
    Sound::SetValue(90, 0);
    EXPECT_EQ(Sound::Level("MasterVolume"), -80);
    Loudness();
    EXPECT_EQ(Loudness(), 0);
    // Restores the master level, so that the silence below is due to event 6 alone.
    Sound::SetValue(90, 1);
    Sound::Post(6, &room);
    Loudness();
    EXPECT_EQ(Loudness(), 0);
    EXPECT_EQ(Playing(), "dirge"); // it continues inaudibly
}

TEST_F(SoundTest, MusicResumesAfterAnInterlude) {
    SceneObject &room = SceneObject::Create("Room"), &boss = SceneObject::Create("Boss");
    Sound::Post(5, &room);
    world.Run(1);
    // The dirge was started first, so it stays at the front of the list during the interludes.
    auto age = [] { return PlayingSounds::All().front().age; };
    const float then = age();
    Sound::Post(8, &boss);
    world.Run(1);
    EXPECT_EQ(Playing(), "dirge song");
    Sound::Post(9, &boss); // a new interlude ends the previous one
    EXPECT_EQ(Playing(), "dirge shot");
    // The dirge hasn't aged while the interludes played, so it goes on where it stopped.
    EXPECT_EQ(age(), then);
    world.Run(0.5f);
    EXPECT_EQ(Playing(), "dirge");
    EXPECT_GT(age(), then);
    Sound::Post(8, &boss);
    Sound::Post(10, &room); // the object doesn't matter for music
    EXPECT_EQ(Playing(), "dirge");
    Sound::Post(8, &boss);
    Sound::Post(4, &room);
    EXPECT_EQ(Playing(), "song"); // other music ends both
}

TEST_F(SoundTest, ASoundInHarmonyFitsTheChordOfTheMusic) {
    SceneObject& room = SceneObject::Create("Room");
    auto semitones = [&] {
        Sound::Post(12, &room);
        // Converts the pitch factor into semitones: 2 would give 12, and 1 gives 0.
        return std::round(12 * std::log2(PlayingSounds::All().back().pitch));
    };
    EXPECT_EQ(semitones(), 0); // no music
    Sound::Post(11, &room);
    // F, C and again C, each for two seconds. Shortly before the change, the sound already fits the next chord.
    for (auto [tenths, expected] : {std::pair(10, 3), {9, -2}, {11, -2}, {20, -2}}) {
        // The counts add up to 1.0, 1.9, 3.0 and 5.0 seconds. At 1.9 the chord of second 2 already
        // applies, and at 5.0 the piece has returned to beat 2, where it is still C; from the
        // beginning it would be F.
        for (int i = 0; i < tenths; i++)
            Loudness();
        EXPECT_EQ(semitones(), expected);
    }
    Sound::Post(6, &room); // music off
    world.Run(0.1f);
    EXPECT_EQ(semitones(), 0);
}

TEST_F(SoundTest, StreamedMusicHasNoGapsAndResumes) {
    SceneObject& room = SceneObject::Create("Room");
    Sound::Post(11, &room);
    Loudness();
    Loudness();
    // Nine seconds of output, in which each tenth must be audible.
    for (int i = 0; i < 90; i++) // longer than a page
        ASSERT_GT(Loudness(), 0.2f) << i;
    // The interlude interrupts the streamed piece for half a second of output, and ending it must
    // bring the stream back.
    Sound::Post(8, &room);
    for (int i = 0; i < 5; i++)
        Loudness();
    Sound::Post(10, &room);
    for (int i = 0; i < 3; i++)
        Loudness();
    EXPECT_GT(Loudness(), 0.2f);
}

TEST_F(SoundTest, ASourcePlaysItsClipAtItsPitch) {
    // At half pitch the clip of 0.4 seconds lasts 0.8, so it still plays after 0.7 seconds and has
    // ended after 0.9.
    auto& voice = world.Spawn<SoundSource>({{"pitch", 0.5f}});
    voice.Play();
    // Without a clip, Play has no effect.
    EXPECT_FALSE(voice.IsPlaying());
    voice.SetClip(reader.Read<SoundClip>("word", R"({"tones": [{"attack": 0, "decay": 0.4}]})"));
    voice.Play();
    world.Run(0.7f);
    EXPECT_TRUE(voice.IsPlaying());
    world.Run(0.2f);
    EXPECT_FALSE(voice.IsPlaying());
    voice.SetLoop(true);
    voice.Play();
    world.Run(2);
    EXPECT_TRUE(voice.IsPlaying());
    voice.GetObject().SetActive(false);
    EXPECT_FALSE(voice.IsPlaying());
}

TEST(Synth, ReadsNotesAndRejectsInvalidOnes) {
    std::vector<Synth::Note> notes = Synth::ReadNotes("A4:2 -:1 | C4+A#3:0.5 x");
    // A rest takes time but gives no entry, and each note of a chord gives one, both here at beat
    // 3. The "x" has pitch 0 and lasts one beat from 3.5, and a closing entry marks the end at
    // 4.5.
    ASSERT_EQ(notes.size(), 5u);
    EXPECT_FLOAT_EQ(notes[0].pitch, 440);
    EXPECT_FLOAT_EQ(notes[1].beat, 3);
    EXPECT_NEAR(notes[1].pitch, 261.63f, 0.01f);
    EXPECT_NEAR(notes[2].pitch, 233.08f, 0.01f);
    EXPECT_EQ(notes[3].pitch, 0);
    EXPECT_FLOAT_EQ(notes[4].beat, 4.5f);
    // An unknown letter, a missing octave, lengths that aren't positive, a chord with an empty
    // part and a chord with an incomplete note.
    for (const char* wrong : {"H4:1", "A", "A4:0", "A4:-1", "A4+:1x", "C4+E:1"}) {
        std::string why;
        Synth::ReadNotes(wrong, &why);
        EXPECT_NE(why, "") << wrong;
    }
}

TEST(Synth, ALoopIsSeamless) {
    TestContentReader reader;
    SoundSamples loop = reader
                            .Read<SoundClip>("hum", R"({"loops": true, "length": 0.5, "room": 0.3, "tones": [
            {"pitch": 220, "attack": 0.1, "hold": 0.4, "decay": 0.1}]})")
                            ->Make();
    // Half a second at 44100 samples a second. Attack, hold and decay take 0.6 seconds, but the
    // loop must keep its given length.
    ASSERT_EQ(loop.Count(), 22050u);
    int step = 0;
    for (size_t i = 1; i < loop.values.size(); i++)
        step = std::max(step, std::abs(loop.values[i] - loop.values[i - 1]));
    // The jump from the last sample back to the first may be no larger than the largest step
    // within the loop.
    EXPECT_LE(std::abs(loop.values.front() - loop.values.back()), step);
}

// The samples of the first pages.
static std::vector<int16_t> Listen(const MusicPiece& piece, int pages) {
    std::vector<int16_t> samples;
    auto stream = piece.Stream(0);
    for (int i = 0; i < pages; i++) {
        SoundSamples page = stream->Synthesise();
        // A stereo sample is two values. The first page has no predecessor, so its range is empty
        // and the comparison holds.
        auto last = samples.end() - (i > 0 ? 2 : 0);
        // Starts with the last sample of the previous page.
        EXPECT_TRUE(std::equal(last, samples.end(), page.values.begin()));
        // Leaves out the two values that each page shares with the one before. The first page
        // loses its first sample too, which shifts the timing by only one sample.
        samples.insert(samples.end(), page.values.begin() + 2, page.values.end());
    }
    return samples;
}

TEST(Music, ContinuesOverPagesAndRepeatsFromItsLoopStart) {
    TestContentReader reader;
    reader.Read<SoundClip>("flute", R"({"tones": [{"pitch": 440, "attack": 0.1, "hold": 0.1, "decay": 0.3}]})");
    // The notes sound from 0 to 1.7 and from 3 to 4 seconds. The repeat from beat 2 then gives
    // silence until 5 and the second note until 6.
    auto* piece = reader.Read<MusicPiece>("air", R"({"loops": true, "tempo": 60, "beats": 4, "again": 2, "volume": 0.5,
        "parts": [{"sound": "flute", "notes": "A3:1.7 -:1.3 A3:1"}]})");
    std::vector<int16_t> samples = Listen(*piece, 3);
    int step = 0;
    // Compares values two apart, which belong to the same channel.
    for (size_t i = 2; i < samples.size(); i++)
        step = std::max(step, std::abs(samples[i] - samples[i - 2]));
    EXPECT_LT(step, 1200); // no jumps, since the notes are low
    auto isLoud = [&](float second) {
        // Doubled because of the two channels, so the window of a tenth of the rate covers a
        // twentieth of a second.
        auto begin = samples.begin() + static_cast<int>(second * MusicStream::rate) * 2;
        return *std::max_element(begin, begin + MusicStream::rate / 10) > 5000;
    };
    // Second 4.6 shows where the loop begins: from beat 0 it would be loud, from beat 2 it is in
    // the rest.
    for (auto [second, loud] : {std::pair(1.0f, true), {2.5f, false}, {3.5f, true}, {4.6f, false}, {5.5f, true}})
        EXPECT_EQ(isLoud(second), loud) << second;
}

TEST(Music, EndsNotesOnTimeDuringASlowAttack) {
    TestContentReader reader;
    reader.Read<SoundClip>("choir", R"({"tones": [{"pitch": 440, "attack": 0.8, "hold": 0.5, "decay": 0.2}]})");
    auto* piece = reader.Read<MusicPiece>("air", R"({"loops": true, "tempo": 60, "beats": 4, "volume": 0.5,
        "parts": [{"sound": "choir", "notes": "A4:2 -:1 A4:0.4 -:0.6"}]})");
    std::vector<int16_t> samples = Listen(*piece, 2);
    auto loudest = [&](float second) {
        auto begin = samples.begin() + static_cast<int>(second * MusicStream::rate) * 2;
        return *std::max_element(begin, begin + MusicStream::rate / 10);
    };
    // Attack, hold and decay of the clip last only 1.5 seconds, so it must be held longer to fill
    // the note's two beats.
    EXPECT_GT(loudest(1.9f), 10000);
    EXPECT_GT(loudest(3.35f), 4000); // in the middle of its attack
    // The notes end at 2.0 and 3.4, and with a decay of 0.2 seconds they must be gone by 2.2 and
    // 3.6. The second one ends in mid-attack, without finishing its 0.8 seconds first.
    for (float second : {2.2f, 2.9f, 3.6f, 3.9f})
        EXPECT_LT(loudest(second), 50) << second;
}

TEST(Music, NumberedNotesFollowTheHarmony) {
    TestContentReader reader;
    reader.Read<SoundClip>("flute", R"({"tones": [{"pitch": 440, "hold": 0.1}]})");
    constexpr const char* text = R"({"tempo": 60, "beats": 8, "harmony": "D3+F3+A3:2 C3+E3+G3:2",
        "parts": [{"sound": "flute", "octave": 1, "notes": "%s"}]})";
    auto play = [&](const std::string& notes) {
        std::string written = text;
        return Listen(*reader.Read<MusicPiece>("air", written.replace(written.find("%s"), 2, notes)), 2);
    };
    // Numbers count through the notes of the current chord, 1 being the lowest, and go on into the
    // neighbouring octaves. Over D3 F3 A3, 4 is D4 and 0 is A2; over C3 E3 G3, 3 is G3 and -1 is
    // E2. The harmony lasts four beats and then repeats, so the last note, at beat 4, is D3 again.
    EXPECT_EQ(play("1:1 4+0:1 3:1 -1:1 1:4"), play("D3:1 D4+A2:1 G3:1 E2:1 D3:4"));
}
