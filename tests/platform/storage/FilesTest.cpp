/*
 * Exercises files, preferences, secrets and the database against a real disk, including processes
 * that are killed, full disks and damaged files. Each test makes a ScratchFolder, which redirects
 * the data folder of the whole process and restores the previous one when it goes out of scope.
 * Preferences and Secret follow that folder, so a second ScratchFolder in an inner block acts as
 * another installation, and leaving the block returns to the first. Failures are provoked by
 * putting a folder where a file should go.
 */
#include "platform/storage/Files.h"
#include "platform/core/Threads.h"
#include "platform/storage/Database.h"
#include "platform/storage/FreeSpace.h"
#include "platform/storage/Preferences.h"
#include "platform/storage/Secret.h"
#include "tests/platform/storage/KilledProcess.h"
#include <fcntl.h>
#include <gtest/gtest.h>
#include <sys/stat.h>

TEST(Files, TheOldOrNewVersionIsCompleteIfTheGameIsKilled) {
    ScratchFolder folder;
    // Nothing creates the folder "save" beforehand; Files::Write has to do it.
    std::string path = folder.Path("save/save.bin");
    // Different lengths and letters, so that a cut or mixed file equals neither version.
    Bytes before(10'000, 'a'), after(20'000, 'b');
    int old = 0, renewed = 0;
    // Each round writes the old version again, then kills the writing child one change later than
    // in the round before. The check runs in this process, so its counters add up over all rounds.
    int deaths = KillAtEachChange([&] { Files::Write(path, before); }, [&] { Files::Write(path, after); },
                                  [&] {
                                      // A missing file counts as empty, which is neither version
                                      // and fails too.
                                      Bytes found = Files::Read(path).value_or(Bytes());
                                      ASSERT_TRUE(found == before || found == after) << found.size();
                                      (found == before ? old : renewed)++;
                                  });
    // Without tracing the child ends before it writes anything, so the counts below would prove
    // nothing.
    if (deaths == 0)
        GTEST_SKIP() << "tracing isn't allowed here";
    // More than three rounds must end with the old file still in place, so the work makes several
    // changes before the new version takes over. The last round isn't interrupted and must find
    // the new one.
    EXPECT_GT(old, 3);
    EXPECT_GT(renewed, 0);
    EXPECT_TRUE(Files::Write(path, before)) << "temporary files of killed processes don't matter";
    EXPECT_EQ(Files::Read(path), before);
}

TEST(Files, CanBeWrittenByTwoProcesses) {
    ScratchFolder folder;
    const std::string path = folder.Path("preferences.json");
    // Returns the number of failed writes. Both processes replace the same file 100 times, so a
    // write fails here if they get in each other's way.
    const auto write = [&](char what) {
        int lost = 0;
        for (int i = 0; i < 100; i++)
            lost += !Files::Write(path, Bytes(5000, static_cast<uint8_t>(what)));
        return lost;
    };
    // The child leaves through _exit, so that it doesn't go on with the remaining tests. Its exit
    // code is its number of failures, at most 100, which fits into the 8 bits of an exit code.
    const pid_t other = fork();
    if (other == 0)
        _exit(write('b'));
    EXPECT_EQ(write('a'), 0);
    int state = 0;
    // Waits only after this process has done its own writes; otherwise the two would run one after
    // the other.
    waitpid(other, &state, 0);
    EXPECT_EQ(WEXITSTATUS(state), 0);
}

TEST(Files, FailuresAreReported) {
    ScratchFolder folder;
    EXPECT_FALSE(Files::Read(folder.Path("missing")));
    Files::MakeFolder(folder.Path("taken"));
    EXPECT_FALSE(Files::Write(folder.Path("taken"), AsBytes("text")));
    EXPECT_FALSE(Files::Read(folder.Path("taken")));
    Files::Write(folder.Path("file"), AsBytes("text"));
    // Capturing has to start before the call that logs. A regular file stands where the parent
    // folder should be, so the system's reason is "Not a directory".
    testing::internal::CaptureStderr();
    EXPECT_FALSE(Files::MakeFolder(folder.Path("file/below")));
    EXPECT_NE(testing::internal::GetCapturedStderr().find("Not a directory"), std::string::npos)
        << "the reason is logged";
    EXPECT_NO_THROW(Files::RequireWriting());
    // This data folder can't be created, as its parent is a file. ScratchFolder restores the
    // former one at the end of the test.
    Files::SetDataFolder(folder.Path("file/below"));
    EXPECT_THROW(Files::RequireWriting(), DiskNotWritable);
    // Both kinds of slash are refused on every platform, and so is a name that merely begins with
    // two dots, such as "..a".
    for (auto name : {"", ".", "..", "a/b", "a\\b", "..a"})
        EXPECT_FALSE(Files::IsPlainName(name)) << name;
    EXPECT_TRUE(Files::IsPlainName("save.bin"));
}

TEST(Preferences, AreSavedAtTheEndOfTheFrame) {
    ScratchFolder folder;
    Preferences::SetText("name", "Ann");
    Preferences::SetInt("level", -7);
    // The same key gets a text, then a number. The number replaces the text, so asking for the
    // text below gives the fallback.
    Preferences::SetText("level text", "x");
    Preferences::SetInt("level text", 1);
    Preferences::Remove("nothing");
    // Does the saving due at the end of a frame, before the data folder changes.
    Threads::RunMainThreadWork();
    {
        ScratchFolder other;
        EXPECT_FALSE(Preferences::Has("name"));
    }
    EXPECT_EQ(Preferences::GetText("name"), "Ann");
    EXPECT_EQ(Preferences::GetInt("level", 3), -7);
    EXPECT_EQ(Preferences::GetText("level text", "none"), "none") << "a key holds one value";
    Preferences::Clear();
    EXPECT_TRUE(Preferences::Flush());
    EXPECT_FALSE(Preferences::Has("level"));
}

// The disk is full for a while.
TEST(Preferences, AreSavedLaterIfTheDiskWasFull) {
    ScratchFolder folder;
    const std::string file = folder.Path("preferences.json");
    // Makes Preferences look for its file while there is none. If it first looked after the next
    // line, it would find a folder it can't read and refuse the change.
    EXPECT_FALSE(Preferences::Has("name"));
    // A folder with something in it can't be replaced by a file, so saving fails.
    std::filesystem::create_directories(file + "/in the way");
    Preferences::SetText("name", "Ann");
    Threads::RunMainThreadWork();
    // The failed attempt has to be over before the obstacle is removed; otherwise it might
    // succeed, and no second attempt would be tested.
    Threads::WaitForOrderedWork();
    std::filesystem::remove_all(file);
    // Nothing was set since the failure, so Flush must remember that there is still something to
    // save.
    EXPECT_TRUE(Preferences::Flush());
    EXPECT_TRUE(Files::Exists(file));
}

TEST(Secret, IsCreatedOnceAndReadableOnlyByThisUser) {
    std::string first;
    ScratchFolder folder;
    first = Secret("traffic", 32);
    EXPECT_EQ(first.size(), 32u);
    EXPECT_NE(first, Secret("save", 32));
    struct stat about {};
    ASSERT_EQ(stat(folder.Path("secrets.json").c_str(), &about), 0);
    // The mask drops the file type and leaves the permissions: reading and writing for the owner,
    // nothing for others.
    EXPECT_EQ(about.st_mode & 0777, 0600u);
    {
        ScratchFolder other;
        EXPECT_NE(Secret("traffic", 32), first);
    }
    EXPECT_EQ(Secret("traffic", 32), first);
}

TEST(Secret, IsNotUsedIfItCannotBeSaved) {
    // One secret from each of the two files in which they are kept.
    for (auto [name, file] : {std::pair{"device", "secrets.json"}, {"r1", "server-keys.json"}}) {
        ScratchFolder folder;
        // New contents are first written under this name, so a folder there makes saving fail.
        // Secret must then throw: a key that was handed out but not saved would be different after
        // the next start.
        const std::string inTheWay = folder.Path(file) + ".new";
        Files::MakeFolder(inTheWay);
        EXPECT_THROW(Secret(name, 32), DiskFull);
        Files::Remove(inTheWay);
        const std::string key = Secret(name, 32);
        {
            // Using another folder in between means that the key must be found again for the first
            // one, not just repeated from the last call.
            ScratchFolder other;
            Secret(name, 32);
        }
        EXPECT_EQ(Secret(name, 32), key) << "it was saved";
    }
}

TEST(Secret, CopyingServerKeysLeavesOtherKeysUnchanged) {
    constexpr std::pair<const char*, int> shared[] = {{"r1", 32}, {"r2", 16},    {"r3", 8},
                                                      {"r4", 24}, {"store", 48}, {"sign-in", 48}};
    ScratchFolder home;
    const std::string device = Secret("device", 32), save = Secret("save", 32);
    std::vector<std::string> theirs;
    Bytes file;
    {
        ScratchFolder server;
        Secret("r1", 32); // creates all shared keys
        // Read after asking for "r1" only. If the other keys weren't in the file yet, the copy
        // would lack them and the comparisons below would fail.
        file = Files::Read(server.Path("server-keys.json")).value();
        for (auto [name, length] : shared)
            theirs.push_back(Secret(name, length));
    }
    // The server's folder is gone by now and `home` is the data folder again. Its own two keys are
    // in secrets.json, which this doesn't touch.
    Files::Write(home.Path("server-keys.json"), file);
    for (size_t i = 0; i < theirs.size(); i++)
        EXPECT_EQ(Secret(shared[i].first, shared[i].second), theirs[i]) << shared[i].first;
    EXPECT_EQ(Secret("device", 32), device);
    EXPECT_EQ(Secret("save", 32), save);
}

TEST(Secret, OlderInstallationsKeepTheirKeys) {
    ScratchFolder folder;
    const std::string r1(32, 'a'), store(48, 'b');
    // Here the shared keys are in secrets.json, and there is no server-keys.json. They must be
    // taken over from there instead of being created anew.
    Files::Write(folder.Path("secrets.json"), AsBytes(R"({"r1":")" + r1 + R"(","store":")" + store + "\"}"));
    EXPECT_EQ(Secret("r1", 32), r1);
    EXPECT_EQ(Secret("store", 48), store);
    // The file has no "save", so it gets the value of "r1" instead of a random one.
    EXPECT_EQ(Secret("save", 32), r1) << "runs were saved with it";
}

TEST(Files, DamagedOrUnreadableFilesAreNeverOverwritten) {
    // Damaged contents are set aside under a new name and a fresh file is started, so the calls
    // succeed. A file that can't be read may be intact, so nothing is moved and the calls fail.
    for (bool isDamaged : {true, false}) {
        ScratchFolder folder;
        for (std::string name : {"secrets.json", "preferences.json"}) {
            if (isDamaged)
                Files::Write(folder.Path(name), AsBytes("{ \"texts\": cut"));
            else
                Files::MakeFolder(folder.Path(name)); // exists, but can't be read as a file
        }
        if (isDamaged)
            EXPECT_EQ(Secret("traffic", 32).size(), 32u);
        else
            EXPECT_THROW(Secret("traffic", 32), std::runtime_error);
        EXPECT_EQ(Preferences::SetText("name", "Ann"), isDamaged);
        EXPECT_EQ(Preferences::Flush(), isDamaged);
        int kept = 0;
        // Two files were damaged, so two must have been set aside.
        for (const auto& file : std::filesystem::directory_iterator(folder.Path("")))
            kept += file.path().string().find(".json.damaged-") != std::string::npos;
        EXPECT_EQ(kept, isDamaged ? 2 : 0);
    }
}

TEST(Files, WriteThroughLinksAndPipes) {
    ScratchFolder folder;
    Files::MakeFolder(folder.Path("far"));
    // The target is relative to the link's folder and doesn't exist yet. The first write creates
    // it, the second replaces it; replacing the link itself would leave "far/new" missing or old.
    std::filesystem::create_symlink("far/new", folder.Path("link"));
    for (std::string text : {"first", "second"}) {
        EXPECT_TRUE(Files::Write(folder.Path("link"), AsBytes(text)));
        EXPECT_TRUE(std::filesystem::is_symlink(folder.Path("link")));
        EXPECT_EQ(AsText(*Files::Read(folder.Path("far/new"))), text);
    }
    const std::string pipe = folder.Path("pipe");
    ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
    // Opening a pipe for writing waits for a reader, so the reader comes first. O_NONBLOCK keeps
    // it from waiting for a writer in turn.
    const int reader = open(pipe.c_str(), O_RDONLY | O_NONBLOCK);
    EXPECT_TRUE(Files::Write(pipe, AsBytes("third")));
    // Five letters and a zero that ends the text for the comparison.
    char got[6]{};
    EXPECT_EQ(read(reader, got, 5), 5);
    EXPECT_STREQ(got, "third");
    close(reader);
}

TEST(Files, CreateNothingOverAnExistingFile) {
    ScratchFolder folder;
    const std::string file = folder.Path("accounts.db"), link = folder.Path("link");
    EXPECT_TRUE(Files::CreatePrivate(file, AsBytes("first")));
    // An existing file counts as success, but keeps its contents.
    EXPECT_TRUE(Files::CreatePrivate(file, AsBytes("second")));
    EXPECT_EQ(AsText(*Files::Read(file)), "first");
    std::filesystem::create_symlink(link, link); // its target can't be examined, as after a failed read of the disk
    // Failing to examine a path must not be taken for a free path, or the link would be replaced.
    EXPECT_FALSE(Files::CreatePrivate(link, AsBytes("second")));
    EXPECT_TRUE(std::filesystem::is_symlink(link));
}

TEST(Database, KeepsOnlyCommittedTransactions) {
    ScratchFolder folder;
    auto database = Database::Open(folder.Path("accounts.db"));
    ASSERT_TRUE(database);
    EXPECT_TRUE(database->Run("CREATE TABLE players (name TEXT UNIQUE, gold INTEGER, picture BLOB)"));
    auto add = [&](std::string_view name, int gold) {
        return database->Prepare("INSERT INTO players VALUES (?, ?, ?)").With(name, gold, Bytes{0, 1}).Run();
    };
    // Pasted into the statement, this name would end the text and drop the table. As a bound value
    // it is stored as it is.
    const char* sly = "Ann'); DROP TABLE players; --";
    EXPECT_TRUE(database->InTransaction([&] { return add(sly, 5); }));
    // Names are unique, so the second "Bob" fails and the first is undone with it.
    EXPECT_FALSE(database->InTransaction([&] { return add("Bob", 6) && add("Bob", 7); }));
    // The row is added before its result is thrown, so the exception must undo it as well.
    EXPECT_THROW(database->InTransaction([&]() -> bool { throw add("Eve", 8); }), bool);
    EXPECT_FALSE(database->InTransaction([&] {
        database->InTransaction([&] { return add("Tom", 9); });
        // This ends the outer transaction early and takes "Tom" along, although his inner one
        // succeeded. "Zoe" must not be stored on her own after it.
        database->Run("ROLLBACK"); // SQLite does this after a serious error
        return add("Zoe", 10);
    }));
    // Inside an open transaction each InTransaction is a part that can be undone alone: "Max"
    // stays, "Bob" goes, and Commit stores what is left.
    ASSERT_TRUE(database->Begin());
    EXPECT_TRUE(database->InTransaction([&] { return add("Max", 500); }));
    EXPECT_FALSE(database->InTransaction([&] { return add("Bob", 6) && add("Bob", 7); }));
    EXPECT_TRUE(database->Commit());

    // Opened again, so that the rows come from the file.
    database = Database::Open(folder.Path("accounts.db"));
    Statement rows = database->Prepare("SELECT name, gold, picture FROM players WHERE gold < ?");
    // Below 100 only the first player may appear; 6 to 10 would be rows that should have been
    // undone.
    ASSERT_TRUE(rows.With(100).Next());
    EXPECT_EQ(rows.Text(0), sly);
    EXPECT_EQ(rows.Integer(1), 5);
    EXPECT_EQ(rows.Blob(2), (Bytes{0, 1}));
    EXPECT_FALSE(rows.Next());
    // Binding a new value starts the query again. Now "Max" with 500 is found too, which makes two
    // rows.
    EXPECT_TRUE(rows.With(1000).Next() && rows.Next()) << "a failed part doesn't undo the others";
    // The table doesn't exist, so preparing fails. The calls can still be chained, and Run reports
    // it.
    EXPECT_FALSE(database->Prepare("DELETE FROM nobody WHERE name = ?").With("Ann").Run());

    Files::Write(folder.Path("broken.db"), AsBytes("this is no database, whatever its name says"));
    EXPECT_FALSE(Database::Open(folder.Path("broken.db")));
}
