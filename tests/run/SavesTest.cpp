/*
 * Writes small records through CSaveGameHandler and reads them back, first with many saves in a
 * row, then with a file altered behind the handler's back.
 */
#include "platform/storage/Files.h"
#include "run/CSaveGameHandler.h"
#include "tests/TestWorld.h"

struct SDiary {
    DESCRIBED(SDiary)
    int page = 0;
};
DESCRIBE(SDiary)
    FIELDS(page)
END

TEST(Saves, LoadWaitsForPendingWrites) {
    TestWorld world;
    for (int page = 1; page <= 30; page++) {
        CSaveGameHandler::Save(SDiary{page}, "diary.bin");
        // Loads only pages 5, 10, 15 and so on, so each load directly follows five saves of the
        // same file and must return the last of them.
        if (page % 5 > 0)
            continue;
        auto diary = CSaveGameHandler::Load<SDiary>("diary.bin");
        ASSERT_TRUE(diary);
        EXPECT_EQ(diary->page, page);
    }
}

TEST(Saves, DamagedFilesAreRejected) {
    TestWorld world;
    CSaveGameHandler::Save(SDiary{7}, "diary.bin");
    const std::string path = CSaveGameHandler::FullPath("diary.bin");
    const Bytes whole = *Files::Read(path);
    auto isValid = [&](Bytes file) {
        Files::Write(path, file);
        return CSaveGameHandler::IsSaveValid("diary.bin");
    };
    EXPECT_TRUE(isValid(whole));
    world.Expect("damaged");
    world.Expect("corrupted");
    for (size_t index : {size_t(0), size_t(4), size_t(5), size_t(8), whole.size() / 2, whole.size() - 3}) {
        Bytes bad = whole;
        // Flipping one bit makes the byte differ whatever its value was.
        bad[index] ^= 1;
        EXPECT_FALSE(isValid(bad)) << index;
    }
    EXPECT_FALSE(isValid(Bytes(whole.begin(), whole.begin() + 4)));
    EXPECT_FALSE(isValid({}));
    EXPECT_FALSE(CSaveGameHandler::Load<SDiary>("diary.bin"));
    CSaveGameHandler::DeleteSave("diary.bin");
    // The second delete finds no file and must be harmless.
    CSaveGameHandler::DeleteSave("diary.bin");
    EXPECT_FALSE(CSaveGameHandler::IsSaveValid("diary.bin"));
}
