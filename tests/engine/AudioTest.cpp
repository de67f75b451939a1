/*
 * Plays short sounds through a small controller and checks when its pooled sources are busy, free
 * or destroyed. The fixture reads one clip and two configs, an effect and a piece of music, and
 * hands them to the controller, which looks them up by number. Time passes only when a test runs
 * the world, so durations can be checked closely.
 */
#include "engine/audio/CAudioControllerBase.h"
#include "platform/scene/Transform.h"
#include "platform/sound/Sound.h"
#include "tests/TestWorld.h"
#include "tests/platform/TestContentReader.h"

class CConfigNoise final : public CConfigAudioClipBase<int> {
    DESCRIBED(CConfigNoise)
};
DESCRIBE(CConfigNoise, CConfigAudioClipBase<int>)
    FIELDS(id, audioClipType, clips, volume, pitch)
END

class CNoises final : public CAudioControllerBase<int, CConfigNoise> {
    DESCRIBED(CNoises)
public:
    std::map<int, CConfigNoise*> noises;
    // Indexing the map adds a null entry for an unknown key, so such a sound is answered with
    // null.
    CConfigNoise* GetAudioClip(int key) override { return noises[key]; }
};
DESCRIBE(CNoises, CAudioControllerCore)
END

class AudioTest : public testing::Test {
protected:
    enum { Bell = 1, Song = 2, Unknown = 3 };
    AudioTest() : noises(world.Spawn<CNoises>({{"poolSize", 2}})) {
        // The clip is read first because both configs refer to it by name.
        author.Read<SoundClip>("two", R"({"length": 2, "tones": [{"decay": 1}]})");
        noises.noises[Bell] = author.Read<CConfigNoise>("bell", R"({"audioClipType": "Sfx", "clips": ["two"]})");
        noises.noises[Song] = author.Read<CConfigNoise>("song", R"({"audioClipType": "Music", "clips": ["two"]})");
        noises.Init();
    }
    // Levels belong to Sound and not to the fixture, so a muted music level would carry over into
    // later tests.
    ~AudioTest() override { Sound::SetLevel("MusicVolume", 0); }
    TestContentReader author;
    TestWorld world;
    CNoises& noises;
};

TEST_F(AudioTest, ASourceIsFreeAfterItsClipEvenIfItWasFaded) {
    // The clip lasts 2 seconds and is asked to fill 4, so it plays at half pitch.
    CAudioSourceWrapper* bell = noises.PlayClip(Bell, 4, false);
    EXPECT_EQ(bell->Source().Pitch(), 0.5f);
    noises.FadeIn(1, 0.6f);
    world.Run(0.5f);
    EXPECT_NEAR(bell->Source().Volume(), 0.5f, 0.05f);
    CAudioSourceWrapper* song = noises.PlayClip(Song, true);
    EXPECT_NE(noises.PlayClip(Bell, false), bell); // uses a third source
    EXPECT_EQ(noises.PlayClip(Unknown, false), nullptr);
    // Now 0.5 + 3.4 = 3.9 of the 4 seconds have passed. The next 0.2 go beyond the end, and the
    // source must be free although its volume was faded.
    world.Run(3.4f);
    EXPECT_TRUE(bell->IsPlaying());
    EXPECT_EQ(bell->Source().Volume(), 0.6f);
    world.Run(0.2f);
    EXPECT_FALSE(bell->IsPlaying());
    noises.StopAllSfx();
    EXPECT_TRUE(song->IsPlaying());
    noises.StopAllMusic();
    EXPECT_FALSE(song->IsPlaying());
}

TEST_F(AudioTest, A3DSoundMayBeDestroyedWithItsObject) {
    SceneObject& cart = SceneObject::Create("Cart");
    CAudioSourceWrapper* wheel = noises.PlayClip3D(Bell, cart.GetTransform(), false);
    EXPECT_EQ(wheel->GetTransform().Parent(), &cart.GetTransform());
    // Stopping takes the source off the cart, so that it doesn't perish with it.
    wheel->StopWhilePlaying();
    EXPECT_NE(wheel->GetTransform().Parent(), &cart.GetTransform());
    Ref<CAudioSourceWrapper> lost = noises.PlayClip3D(Bell, cart.GetTransform(), true);
    Destroy(&cart);
    world.Step();
    EXPECT_FALSE(lost);
    // The pool must still hand out sources after one of them was destroyed from outside.
    EXPECT_TRUE(noises.PlayClip(Bell, false));
    EXPECT_TRUE(noises.PlayClip(Bell, false));
}

TEST_F(AudioTest, VolumesAreKeptInDecibels) {
    // Silence has no finite value in decibels, so 0 is mapped to -80. For -6 the result is 10 to
    // the power of -6/20, about 0.501.
    EXPECT_EQ(CNoises::LinearToDecibels(0), -80);
    EXPECT_EQ(CNoises::LinearToDecibels(1), 0);
    EXPECT_NEAR(CNoises::DecibelsToLinear(-6), 0.501f, 0.001f);
    // Volumes above 1 are limited to 1, which is 0 decibels.
    noises.SetMusicVolume(1.5f);
    EXPECT_EQ(Sound::Level("MusicVolume"), 0);
    noises.MuteAllMusic(true);
    EXPECT_EQ(Sound::Level("MusicVolume"), -80);
}
