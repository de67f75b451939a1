#include "app/bundles/CBundleServer.h"
#include "tests/TestWorld.h"
#include <gmock/gmock.h>

// The server of the downloads must provide them at this address.
TEST(BundleServer, HasAFolderForEachVersion) {
    const TestWorld world;
    EXPECT_THAT(CBundleServer::Url() + "/" + CBundleServer::GameVersion(),
                testing::MatchesRegex(".*/Data/[0-9]+[.][0-9]+"));
}
