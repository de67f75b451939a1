/*
 * Signs in through CGooglePlay in a TestWorld and checks the avatar that is kept in Avatar.bin in
 * the data folder. Login just starts the work: its callbacks, counted by Logins, arrive while
 * world.Run steps the world, and a newly fetched avatar appears after CustomUpdate. The file
 * player.json controls how the sign-in ends. The last test reads Avatar.bin through
 * CGoogleAvatarCache directly.
 */
#include "platform/services/SignIn.h"
#include "platform/render/Texture.h"
#include "platform/storage/Files.h"
#include "services/signin/CGooglePlay.h"
#include "tests/TestWorld.h"

namespace {
// Counts the callbacks of a login.
struct Logins {
    void Try(CGooglePlay& provider) {
        // Both callbacks hold a pointer to this object, so it must outlive a pending login. The
        // counts add up over several tries.
        provider.Login([this] { succeeded++; }, [this] { failed++; });
    }
    int succeeded = 0, failed = 0;
};

// A missing texture gives an empty size, so a comparison fails instead of dereferencing null.
Size SizeOf(Texture* texture) { return texture ? texture->GetSize() : Size(); }
} // namespace

TEST(GooglePlay, SignsInAndCachesTheAvatar) {
    TestWorld world;
    Logins logins;
    auto provider = std::make_unique<CGooglePlay>();
    logins.Try(*provider);
    EXPECT_FALSE(provider->IsValid());
    world.Run(0.1f);
    EXPECT_EQ(logins.succeeded, 1);
    EXPECT_EQ(provider->ServiceToken(), Service<SignIn>().Token());
    EXPECT_FALSE(provider->Avatar()) << "no avatar is cached yet";
    provider->CustomUpdate();
    EXPECT_EQ(SizeOf(provider->Avatar()), (Size{96, 96}));
    const Bytes file = *Files::Read(world.DataFolder() + "/Avatar.bin");
    EXPECT_EQ(file.size(), 8 + 96 * 96 * 4u);
    // Width and height are little-endian 32-bit numbers. 96 * 96 pixels of four bytes are 36864
    // bytes, with these eight 36872.
    EXPECT_EQ(Bytes(file.begin(), file.begin() + 8), (Bytes{96, 0, 0, 0, 96, 0, 0, 0}));

    provider->Logout();
    EXPECT_EQ(provider->Avatar()->Pixels().size(), 96 * 96 * 4u) << "the avatar stays after signing out";

    // The new provider has never run CustomUpdate, so the avatar seen after its login is the
    // stored one.
    provider = std::make_unique<CGooglePlay>();
    logins.Try(*provider);
    world.Run(0.1f);
    const Ref<Texture> stored = provider->Avatar();
    EXPECT_EQ(SizeOf(stored.Get()), (Size{96, 96})) << "the cached avatar comes first";
    provider->CustomUpdate();
    EXPECT_FALSE(provider->Avatar() == stored.Get());
    EXPECT_TRUE(stored) << "the map may still use the old texture";
}

// With the id and the keys of the server, others could sign in as this player.
TEST(GooglePlay, KeepsTheIdOutOfTheLog) {
    TestWorld world;
    Logins logins;
    CGooglePlay provider;
    world.Expect("player.json, line 1"); // a missing quotation mark
    // The second text ends inside the id, where a message about the damaged JSON could quote it.
    for (const char* player : {R"({ "id": "L24RzPS2gPtelzC1" })", R"({ "id": "L24RzPS2gPtelzC1 })"}) {
        Files::Write(world.DataFolder() + "/player.json", AsBytes(player));
        testing::internal::CaptureStderr();
        logins.Try(provider);
        world.Run(0.1f);
        const std::string log = testing::internal::GetCapturedStderr();
        // Without this check, a log that says nothing at all would pass too.
        EXPECT_NE(log.find("User id: "), log.npos);
        EXPECT_EQ(log.find("L24RzPS2gPtelzC1"), log.npos) << log;
        provider.Logout();
    }
}

TEST(GooglePlay, FailsWithoutATokenAndIsSilentAfterDestruction) {
    TestWorld world;
    Logins logins;
    auto provider = std::make_unique<CGooglePlay>();
    Files::Write(world.DataFolder() + "/player.json", AsBytes(R"({ "signsIn": false })"));
    logins.Try(*provider);
    world.Run(0.1f);
    EXPECT_EQ(logins.failed, 1);

    // Without the file the sign-in succeeds, as in the first test, so a callback after the
    // destruction would be counted.
    Files::Remove(world.DataFolder() + "/player.json");
    logins.Try(*provider);
    provider.reset();
    world.Run(0.1f);
    EXPECT_EQ(logins.succeeded, 0);
}

TEST(GooglePlay, IgnoresADamagedAvatar) {
    // The last two are tricky: 0, 0, 0, 64 is 2^30, whose square is 0 in 32 bits, and -1 * -1 is 1
    // pixel, which matches the four bytes that follow.
    const Bytes files[] = {
        {1, 0, 0},
        {1, 0, 0, 0, 1, 0, 0, 0, 255, 255, 255},                      // one byte missing
        {1, 0, 0, 0, 1, 0, 0, 0, 255, 255, 255, 255, 0},              // one byte too many
        {0, 0, 0, 0, 1, 0, 0, 0},                                     // width 0
        {0, 0, 0, 64, 0, 0, 0, 64, 9, 9, 9, 9},                       // width * height overflows
        {255, 255, 255, 255, 255, 255, 255, 255, 255, 255, 255, 255}, // -1 by -1
    };
    for (const Bytes& file : files) {
        TestWorld world;
        Files::Write(world.DataFolder() + "/Avatar.bin", file);
        world.Expect("is damaged");
        EXPECT_FALSE(CGoogleAvatarCache([] { return nullptr; }).CachedAvatar());
    }
    TestWorld world;
    // The counterpart: 1 by 1 needs exactly 8 + 4 = 12 bytes.
    Files::Write(world.DataFolder() + "/Avatar.bin", Bytes{1, 0, 0, 0, 1, 0, 0, 0, 9, 9, 9, 255});
    EXPECT_TRUE(CGoogleAvatarCache([] { return nullptr; }).CachedAvatar());
}
