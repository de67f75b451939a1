#include "platform/services/SignIn.h"
#include "platform/render/Texture.h"
#include "platform/storage/Files.h"
#include "services/signin/CGooglePlay.h"
#include "tests/TestWorld.h"

namespace {
// Counts what became of a login.
struct Logins {
    void Try(CGooglePlay& provider) {
        provider.Login([this] { welcomed++; }, [this] { refused++; });
    }
    int welcomed = 0, refused = 0;
};

Size SizeOf(Texture* picture) { return picture ? picture->GetSize() : Size(); }
} // namespace

TEST(GooglePlay, SignsInAndKeepsThePictureForTheNextStart) {
    TestWorld world;
    Logins logins;
    auto provider = std::make_unique<CGooglePlay>();
    logins.Try(*provider);
    EXPECT_FALSE(provider->IsValid());
    world.Run(0.1f);
    EXPECT_EQ(logins.welcomed, 1);
    EXPECT_EQ(provider->ServiceToken(), Service<SignIn>().Token());
    EXPECT_FALSE(provider->Avatar()) << "nothing is stored yet";
    provider->CustomUpdate();
    EXPECT_EQ(SizeOf(provider->Avatar()), (Size{96, 96}));
    const Bytes file = *Files::Read(world.DataFolder() + "/Avatar.bin");
    EXPECT_EQ(file.size(), 8 + 96 * 96 * 4u);
    EXPECT_EQ(Bytes(file.begin(), file.begin() + 8), (Bytes{96, 0, 0, 0, 96, 0, 0, 0}));

    provider->Logout();
    EXPECT_EQ(provider->Avatar()->Pixels().size(), 96 * 96 * 4u) << "the picture outlives the login";

    provider = std::make_unique<CGooglePlay>();
    logins.Try(*provider);
    world.Run(0.1f);
    const Ref<Texture> stored = provider->Avatar();
    EXPECT_EQ(SizeOf(stored.Get()), (Size{96, 96})) << "before the new one has been fetched";
    provider->CustomUpdate();
    EXPECT_FALSE(provider->Avatar() == stored.Get());
    EXPECT_TRUE(stored) << "the map still shows it";
}

TEST(GooglePlay, RefusesWhoHasNoTokenAndForgetsAnAskerWhoHasGone) {
    TestWorld world;
    Logins logins;
    auto provider = std::make_unique<CGooglePlay>();
    Files::Write(world.DataFolder() + "/player.json", AsBytes(R"({ "signsIn": false })"));
    logins.Try(*provider);
    world.Run(0.1f);
    EXPECT_EQ(logins.refused, 1);

    Files::Remove(world.DataFolder() + "/player.json");
    logins.Try(*provider);
    provider.reset();
    world.Run(0.1f);
    EXPECT_EQ(logins.welcomed, 0);
}

TEST(GooglePlay, ShowsNoDamagedPicture) {
    const Bytes files[] = {
        {1, 0, 0},
        {1, 0, 0, 0, 1, 0, 0, 0, 255, 255, 255},                      // a byte short
        {1, 0, 0, 0, 1, 0, 0, 0, 255, 255, 255, 255, 0},              // one too many
        {0, 0, 0, 0, 1, 0, 0, 0},                                     // no width
        {0, 0, 0, 64, 0, 0, 0, 64, 9, 9, 9, 9},                       // whose product overflows
        {255, 255, 255, 255, 255, 255, 255, 255, 255, 255, 255, 255}, // minus one by minus one
    };
    for (const Bytes& file : files) {
        TestWorld world;
        Files::Write(world.DataFolder() + "/Avatar.bin", file);
        world.Expect("is damaged");
        EXPECT_FALSE(CGoogleAvatarCache([] { return nullptr; }).CachedAvatar());
    }
    TestWorld world;
    Files::Write(world.DataFolder() + "/Avatar.bin", Bytes{1, 0, 0, 0, 1, 0, 0, 0, 9, 9, 9, 255});
    EXPECT_TRUE(CGoogleAvatarCache([] { return nullptr; }).CachedAvatar());
}
