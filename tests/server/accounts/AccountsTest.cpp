/*
 * Tests what remains of stored accounts after killed processes, full disks, failed reads, damaged
 * files, concurrent servers and logins that move. Typically a test plays through a Fighter or a
 * CHitDispatcher on a scratch file, disturbs it and then opens the same path again, so that only
 * what reached the file counts. KillAfter, FullDisk and FailOnce cause the disturbances. Many
 * checks rest on fixed amounts: a new account has 200 soft currency, and each won battle adds 10
 * and one played game.
 */
#include "net/hits/CRewardSeenRequest.h"
#include "net/hits/CServiceLoginMigrationRequest.h"
#include "net/hits/CValidatePurchaseRequest.h"
#include "platform/services/PlayerToken.h"
#include "platform/services/StoreToken.h"
#include "platform/text/Text.h"
#include "server/CGameServer.h"
#include "tests/platform/storage/KilledProcess.h"
#include "tests/server/accounts/Fighter.h"
#include <gtest/gtest.h>
#include <sqlite3.h>
#include <sys/resource.h>
#include <sys/stat.h>
#include <thread>

// Runs `work` in another process and kills that some microseconds after it has set `marks` marks. Returns the number of
// marks set until then.
static int KillAfter(int marks, int microseconds, const std::function<void(const std::function<bool()>& mark)>& work) {
    // Each mark is one byte in the pipe. Bytes that were written stay readable after the writer
    // has died, so the parent can count exactly how far the child got.
    int pipe[2];
    EXPECT_EQ(::pipe(pipe), 0);
    const pid_t child = fork();
    if (child == 0) {
        work([&] { return write(pipe[1], "+", 1) == 1; });
        // Reached only if the work ends by itself. _exit skips exit handlers and the output
        // buffers copied from the parent, which would otherwise take effect twice.
        _exit(1);
    }
    // As long as the parent held a writing end too, read would never report the end of the pipe,
    // and the last loop below would hang.
    close(pipe[1]);
    char mark = 0;
    int made = 0;
    // Also ends if the child stops before it has made enough marks, because read then returns 0.
    while (made < marks && read(pipe[0], &mark, 1) == 1)
        made++;
    usleep(static_cast<useconds_t>(microseconds));
    // SIGKILL can't be caught, so no destructor runs and SQLite can't close its files properly.
    kill(child, SIGKILL);
    waitpid(child, nullptr, 0);
    // Counts the marks made during the delay, so the result can be greater than `marks`.
    while (read(pipe[0], &mark, 1) == 1)
        made++;
    close(pipe[0]);
    return made;
}

TEST(Accounts, KeepEveryConfirmedChangeWhenTheServerIsKilled) {
    ScratchFolder folder;
    const std::string path = folder.Path("accounts.db");
    int answered = 0;
    for (int round = 0; round < 12; round++) {
        // Round 0 kills right after 3 marks, round 11 after 14 marks and 3300 microseconds more.
        // The varying delay lets the kill hit different moments of a battle or a write.
        answered += KillAfter(3 + round, round * 300, [&](const auto& mark) {
            Fighter fighter(path);
            while (fighter.Fight() && mark()) {
            }
        });
        const CTransportUserInfo account = Fighter(path).account;
        // A mark follows the response, and the response follows the commit. A kill between commit
        // and mark therefore leaves one stored battle more than was counted, but never one less.
        EXPECT_GE(account.playedGamesCount, answered);
        EXPECT_LE(account.playedGamesCount, answered + 1) << "one response may have been lost";
        EXPECT_EQ(account.actualSoftCurrency, 200 + 10 * account.playedGamesCount);
        // Takes over the stored count, so that an unmarked battle of this round doesn't widen the
        // tolerance of the next.
        answered = account.playedGamesCount;
    }
    EXPECT_GT(answered, 12 * 3);
}

TEST(Accounts, FilesOfANewerServerStayUnchanged) {
    ScratchFolder folder;
    const std::string path = folder.Path("accounts.db");
    { Fighter(path).Fight(); }
    auto versionIs = [&](int version) {
        ASSERT_TRUE(Database::Open(path)->Run("PRAGMA user_version = " + ToText(version)));
    };
    versionIs(1000);
    // The version is higher than the one this server knows, so the store must refuse to open the
    // file instead of rewriting it.
    EXPECT_FALSE(CAccountStore(path).IsOpen());
    CHitDispatcher older(
        path, [] { return 0; }, 7);
    EXPECT_EQ(older.Serve(CHitConnectRequest())->error, EErrorState::BadGameVersion) << "the game asks for an update";
    versionIs(0); // a file from before the version was stored
    // The battle from the beginning is still there, so neither the refused opening nor the refused
    // sign-in has replaced the file.
    EXPECT_EQ(Fighter(path).account.playedGamesCount, 1);
}

// Redeems a receipt and collects its gold, if that hasn't happened yet.
static bool Redeem(Fighter& customer, int receipt) {
    // The number serves as the transaction, so calling this again with the same number repeats the
    // same purchase.
    const std::string token = StoreToken{"vandrel.micro_gold_pack", ToText(receipt)}.Sign();
    const auto response =
        customer.Serve(CValidatePurchaseRequest(EProductId::MicroGoldPack, token, EStoreId::GooglePlayStore, false));
    if (Server::IsRefusal(*response))
        return false;
    const auto& gold = dynamic_cast<const CValidatePurchaseResponse&>(*response).rewards;
    // A response without gold means that the reward was collected earlier, which counts as
    // success. That makes the function repeatable after an interruption at any of its steps.
    return !gold || !Server::IsRefusal(*customer.Serve(CRewardSeenRequest(gold->guid, false)));
}

TEST(Accounts, CreditPurchasesOnceWhenTheServerIsKilled) {
    ScratchFolder folder;
    const std::string path = folder.Path("accounts.db");
    const int before = Fighter(path).account.actualHardCurrency;
    int paid = 0;
    for (int round = 0; round < 12; round++) {
        paid += KillAfter(2 + round % 4, round * 250, [&](const auto& mark) {
            Fighter customer(path);
            // The mark comes before the purchase, so the last marked receipt may be unfinished.
            // With `paid` at 0 and three marks, receipts 0 and 1 are complete and 2 may have
            // stopped anywhere.
            for (int receipt = paid; mark() && Redeem(customer, receipt); receipt++) {
            }
        });
        Fighter customer(path); // after a restart, the store reports all receipts again
        // Must complete the interrupted purchase and must not credit the finished ones again. In
        // the example above, the account then has exactly 3 * 80 more gold than at the start.
        for (int receipt = 0; receipt < paid; receipt++)
            EXPECT_TRUE(Redeem(customer, receipt));
        EXPECT_EQ(Fighter(path).account.actualHardCurrency, before + 80 * paid);
    }
}

TEST(Accounts, AreStoredTogetherButDoNotAffectEachOther) {
    ScratchFolder folder;
    CHitDispatcher dispatcher(
        folder.Path("accounts.db"), [] { return 1'800'000'000; }, 7);
    std::vector<std::thread> players;
    for (int i = 0; i < 8; i++)
        players.emplace_back([&, device = ToText(i)] {
            CHitConnectRequest connect;
            connect.deviceId = device;
            const std::string token = dynamic_cast<CHitConnectResponse&>(*dispatcher.Serve(connect)).communicationToken;
            auto serve = [&](auto request) {
                request.communicationToken = token;
                return dispatcher.Serve(request);
            };
            constexpr int battles = 4;
            for (int battle = 0; battle < battles; battle++) {
                const auto started = serve(FirstChapter());
                CEndBattleRequest end = EndOf(dynamic_cast<CStartBattleResponse&>(*started), 0);
                end.softCurrency = 10;
                EXPECT_EQ(serve(end)->error, EErrorState::Ok);
                // The battle was closed by the first request, so the second must earn nothing.
                // Otherwise the sum of 200 + 10 * 4 = 240 below would be exceeded.
                EXPECT_EQ(serve(end)->error, EErrorState::BattleNotFound);
            }
            const auto response = serve(CUserInfoRequest());
            const CTransportUserInfo& account = dynamic_cast<CUserInfoResponse&>(*response).userInfo;
            EXPECT_EQ(account.playedGamesCount, battles);
            EXPECT_EQ(account.actualSoftCurrency, 200 + 10 * battles);
        });
    for (std::thread& player : players)
        player.join();
}

// While it exists, this process can't write beyond `size` bytes of any file.
class FullDisk {
public:
    // A write beyond the limit normally ends the process with SIGXFSZ. With the signal ignored,
    // the write fails with an error instead, as it would on a full disk.
    explicit FullDisk(rlim_t size) : handler(signal(SIGXFSZ, SIG_IGN)) {
        getrlimit(RLIMIT_FSIZE, &before);
        // Lowers only the soft limit. Without privileges a process can't raise its hard limit
        // again, and the destructor couldn't restore it.
        const rlimit limit{size, before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &limit);
    }
    FullDisk(const FullDisk&) = delete;
    // The limit goes first: if the old handler came back while the limit still applied, a write by
    // another thread could end the process.
    ~FullDisk() {
        setrlimit(RLIMIT_FSIZE, &before);
        signal(SIGXFSZ, handler);
    }

private:
    rlimit before{};
    const sighandler_t handler;
};

// Sends the requests one after another while the server is busy, so that they share a transaction. `disturb` runs
// before the first of them is handled.
static void ServeTogether(
    CHitDispatcher& dispatcher, const std::vector<std::function<void()>>& requests,
    const std::function<void()>& disturb = [] {}) {
    // Declared outside the callback, so the threads are joined when this function returns. Joining
    // them inside would wait for requests that in turn wait for the callback to end. Callers can
    // rely on all requests being answered afterwards.
    std::vector<std::jthread> players;
    dispatcher.Change(ELoginService::DeviceId, "busy", [&](CAccount&) {
        for (const auto& request : requests) {
            players.emplace_back(request);
            // Gives each request time to reach the queue before the next one starts, which keeps
            // them in the given order. The last pause lets all of them wait before `disturb` runs.
            std::this_thread::sleep_for(std::chrono::milliseconds(50));
        }
        disturb();
    });
}

TEST(Accounts, LeaveNothingBehindIfTheirTransactionFails) {
    ScratchFolder folder;
    const std::string path = folder.Path("accounts.db");
    CHitDispatcher dispatcher(
        path, [] { return 1'800'000'000; }, 7);
    // Creates the file while there is still room, so that the limit later hits the transaction and
    // not the creation.
    ASSERT_TRUE(dispatcher.Open());
    std::atomic<int> served = 0;
    std::vector<std::function<void()>> signIns;
    for (const std::string device : {"Ann", "Bob", "Eve"})
        signIns.emplace_back([&, device] {
            CHitConnectRequest request;
            request.deviceId = device;
            served += !Server::IsRefusal(*dispatcher.Serve(request));
        });
    std::optional<FullDisk> disk;
    // The limit is set once all three sign-ins are waiting. It is stored in an optional outside,
    // because it must last until their common transaction has failed.
    ServeTogether(dispatcher, signIns, [&] { disk.emplace(4096); });
    disk.reset();
    EXPECT_EQ(served, 0);
    auto file = Database::Open(path);
    // No row at all may exist, so the "busy" account from ServeTogether must be gone as well.
    EXPECT_FALSE(file->Prepare("SELECT * FROM accounts").Next());
    // The same dispatcher must work again once there is room, without a restart.
    ServeTogether(dispatcher, signIns);
    EXPECT_EQ(served, 3);
}

// The new phone signs in again while the old one takes over its login.
TEST(Accounts, CloseASessionThatBeginsWhileItsLoginMoves) {
    ScratchFolder folder;
    CHitDispatcher dispatcher(
        folder.Path("accounts.db"), [] { return 1'800'000'000; }, 7);
    const PlayerToken player{"player", "Player"};
    auto signIn = [&](ELoginService service, const std::string& id) {
        CHitConnectRequest request;
        request.service = service;
        // The name equals the id, so the name in a later response tells which account a session
        // belongs to.
        request.deviceId = request.nickName = id;
        request.serviceToken = player.Sign();
        return dynamic_cast<CHitConnectResponse&>(*dispatcher.Serve(request)).communicationToken;
    };
    auto link = [&](const std::string& token) {
        CServiceLoginMigrationRequest request(player.Sign(), player.id, {}, ELoginService::GooglePlay);
        request.communicationToken = token;
        EXPECT_EQ(dispatcher.Serve(request)->error, EErrorState::Ok);
    };
    const std::string old = signIn(ELoginService::DeviceId, "old");
    // The Google Play login first belongs to the account "new". The sign-in below therefore opens
    // a session for that account, before link(old) moves the login away within the same
    // transaction.
    link(signIn(ELoginService::DeviceId, "new"));
    CUserInfoRequest next;
    ServeTogether(dispatcher, {[&] { next.communicationToken = signIn(ELoginService::GooglePlay, player.id); },
                               [&] { link(old); }});
    // Either the session was ended and the response is of another class, or it leads to the
    // account "old", where the login now points.
    const auto response = dispatcher.Serve(next);
    auto* info = dynamic_cast<CUserInfoResponse*>(response.get());
    EXPECT_TRUE(!info || info->userInfo.name == "old") << "the new phone plays on with an account that nobody finds";
}

// Otherwise every player would have to start his game again, and could lose his run.
TEST(Accounts, KeepTheirSessionsWhenTheServerRestarts) {
    ScratchFolder folder;
    const std::string path = folder.Path("accounts.db");
    int64_t now = 1'800'000'000;
    std::optional<CHitDispatcher> server;
    auto restart = [&] {
        // emplace destroys the old dispatcher before it creates the next one, so nothing but the
        // file carries over.
        server.emplace(
            path, [&] { return now; }, 7);
    };
    auto signIn = [&](const std::string& name) {
        CHitConnectRequest request;
        request.deviceId = request.nickName = name;
        return dynamic_cast<CHitConnectResponse&>(*server->Serve(request)).communicationToken;
    };
    auto nameOf = [&](const std::string& token) {
        CUserInfoRequest request;
        request.communicationToken = token;
        const auto response = server->Serve(request);
        auto* info = dynamic_cast<CUserInfoResponse*>(response.get());
        // Returns the name or the error as text, so that one comparison covers both outcomes and a
        // failure shows what came instead.
        return info ? info->userInfo.name : EnumName(response->error);
    };
    restart();
    // The second sign-in of Bob opens another session for the same account. It stays unused and
    // shows what happens without activity.
    const std::string ann = signIn("Ann"), bob = signIn("Bob"), tablet = signIn("Bob");
    for (int i = 0; i < 3; i++) {
        restart();
        // Each use renews a session: those of Ann and Bob are used every 19 minutes and last
        // through all three rounds, while the unused one has run out after 57 minutes.
        now += 19 * 60;
        EXPECT_EQ(nameOf(ann), "Ann");
        EXPECT_EQ(nameOf(bob), "Bob");
    }
    EXPECT_EQ(nameOf(tablet), "InvalidCommunicationToken") << "expired";

    const size_t secret = ann.find('.');
    // Joins the first part of Bob's token with the secret of Ann's. The secret must fit the
    // session that the first part names, so a valid one from elsewhere isn't enough.
    EXPECT_EQ(nameOf(bob.substr(0, bob.find('.')) + ann.substr(secret)), "InvalidCommunicationToken");
    auto file = Database::Open(path);
    Statement records = file->Prepare("SELECT record FROM accounts");
    while (records.Next())
        EXPECT_EQ(records.Text(0).find(ann.substr(secret + 1)), std::string::npos) << "usable by readers of a backup";
}

TEST(Accounts, EndTheSessionThatWasUnusedForLongest) {
    ScratchFolder folder;
    int64_t now = 1'800'000'000;
    CHitDispatcher dispatcher(
        folder.Path("accounts.db"), [&] { return now; }, 7);
    auto signIn = [&] {
        CHitConnectRequest request;
        request.deviceId = "device";
        return dynamic_cast<CHitConnectResponse&>(*dispatcher.Serve(request)).communicationToken;
    };
    CUserInfoRequest next;
    // Used after each further sign-in, so it must survive, while `unused` becomes the session with
    // the oldest use.
    next.communicationToken = signIn();
    CUserInfoRequest unused;
    unused.communicationToken = signIn();
    // The clock doesn't move forward here, so no session ends by age. It is the number of sign-ins
    // that pushes out the old ones.
    for (int i = 0; i < 120; i++) {
        signIn();
        // From here on, each use of `next` has an earlier time than the last use of `unused`.
        // Choosing by clock time alone would end the wrong session.
        if (i == 60)
            now -= 24 * 60 * 60; // the clock was wrong
        ASSERT_EQ(dispatcher.Serve(next)->error, EErrorState::Ok) << i;
    }
    EXPECT_NE(dispatcher.Serve(unused)->error, EErrorState::Ok);
}

TEST(Accounts, AreSharedByTwoServers) {
    ScratchFolder folder;
    const std::string path = folder.Path("accounts.db");
    Fighter(folder.Path("other.db")); // loads the content, which only the main thread may do
    constexpr int battles = 15;
    std::vector<std::thread> threads;
    std::atomic<int> won = 0;
    for (int i = 0; i < 2; i++)
        threads.emplace_back([&] {
            Fighter fighter(path);
            // Both fighters use the same account, so one can close the battle of the other. Fight
            // then returns false and adds nothing, and the sum may stay below 2 * 15.
            for (int battle = 0; battle < battles; battle++)
                won += fighter.Fight();
        });
    for (std::thread& thread : threads)
        thread.join();
    // A battle that was closed by the other server earns nothing.
    const CTransportUserInfo account = Fighter(path).account;
    EXPECT_GT(won, 0);
    EXPECT_EQ(account.playedGamesCount, won);
    EXPECT_EQ(account.actualSoftCurrency, 200 + 10 * won);
}

TEST(Accounts, UseAPrivateFileAndKeepADamagedOne) {
    ScratchFolder folder;
    const std::string path = folder.Path("accounts.db");
    EXPECT_TRUE(Fighter(path).Fight());
    // The Fighter above is a temporary that is already gone, so its changes are in the main file
    // when this reads it.
    std::string file(AsText(*Files::Read(path)));
    // The first text isn't a database at all and the second ends too early. The third keeps the
    // 100 bytes of the SQLite header and so looks like a database until its pages are read.
    const std::string damaged[] = {
        "no accounts any more, but somebody may still find them in here",
        file.substr(0, 5000),
        file.substr(0, 100) + std::string(file.size() - 100, 'x'),
    };
    for (const std::string& text : damaged) {
        Files::Write(path, AsBytes(text));
        // The damaged file was set aside and a new one begun, so the game count starts at 0. The
        // next two lines show that the new file is kept like any other.
        EXPECT_EQ(Fighter(path).account.playedGamesCount, 0);
        EXPECT_TRUE(Fighter(path).Fight());
        EXPECT_EQ(Fighter(path).account.playedGamesCount, 1);
    }
    struct stat about {};
    ASSERT_EQ(stat(path.c_str(), &about), 0);
    // Only the owner may read or write the file, whatever the umask would have allowed.
    EXPECT_EQ(about.st_mode & 0777, 0600);
    int kept = 0;
    for (const auto& file : std::filesystem::directory_iterator(folder.Path("")))
        kept += file.path().filename().string().starts_with("accounts.db.damaged-");
    // Each damaged file must get a name of its own. If the names clashed, a later one would
    // overwrite an earlier one.
    EXPECT_EQ(kept, 3);
}

TEST(Accounts, WaitForABackupIfASeparateServerFindsThemDamaged) {
    ScratchFolder folder;
    const std::string path = folder.Path("accounts.db");
    EXPECT_TRUE(Fighter(path).Fight());
    const Bytes backup = *Files::Read(path);
    CGameServer server({.path = path, .replaceDamaged = false});
    // SQLite by itself takes an empty file for a new database, yet here it must be refused. The
    // other sizes keep the beginning of the file and lose the rest.
    for (size_t size : {0, 4096, 5000}) {
        const auto cut = std::span(backup).first(size);
        Files::Write(path, cut);
        EXPECT_FALSE(server.OpenAccounts());
        // The bytes must be the same as before, since somebody may still want to rescue accounts
        // from them.
        EXPECT_EQ(Files::Read(path), Bytes(cut.begin(), cut.end()));
    }
    Files::Write(path, backup);
    // The same server object opens the restored file, so no restart is needed after the failures.
    EXPECT_TRUE(server.OpenAccounts());
    EXPECT_EQ(Fighter(path).account.playedGamesCount, 1);
}

// A file in which nothing was ever stored isn't damaged.
TEST(Accounts, AreCreatedIfTheFirstStartOfAServerFailed) {
    std::optional<ScratchFolder> folder;
    const auto begin = [&] { folder.emplace(); };
    const auto start = [&] { return CAccountStore(folder->Path("accounts.db"), false).IsOpen(); };
    // The limits let the first start fail at different points, from the very first byte to later
    // writes.
    for (const rlim_t size : {0, 1000, 4096, 30'000}) {
        SCOPED_TRACE(size);
        begin();
        {
            const FullDisk disk(size);
            // The result is ignored: with a higher limit this start may even succeed. What counts
            // is the next one without a limit.
            start();
        }
        EXPECT_TRUE(start());
    }
    const auto create = [&] { Database::Open(folder->Path("accounts.db")); };
    // A result of 0 means that the creation couldn't be observed, and then the test has proved
    // nothing about interruptions.
    if (KillAtEachChange(begin, create, [&] { EXPECT_TRUE(start()); }) == 0)
        GTEST_SKIP() << "tracing isn't allowed here";
}

// The changes of the replaced file must not get into the backup.
TEST(Accounts, KeepABackupThatWasRestoredBesideAnOldWalFile) {
    ScratchFolder folder;
    const std::string path = folder.Path("accounts.db");
    EXPECT_TRUE(Fighter(path).Fight());
    const Bytes backup = *Files::Read(path);
    KillAfter(3, 0, [&](const auto& mark) {
        const std::string more = R"(
            WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < 20)
            INSERT INTO accounts(record) SELECT hex(zeroblob(1000)) FROM n;)";
        auto file = Database::Open(path);
        // The checkpoint moves the first 20 rows into the main file and empties the WAL file. The
        // child then holds the database open until it is killed, as closing it properly would
        // remove the WAL file.
        file->Run(more + "PRAGMA wal_checkpoint(TRUNCATE);" + more); // the WAL file contains only the second half
        while (mark()) {
        }
    });
    Files::Write(path, backup);
    // SQLite would apply the old WAL file to the backup and mix the pages of two databases. The
    // store must refuse instead and leave the backup as it is.
    EXPECT_FALSE(CAccountStore(path, false).IsOpen());
    EXPECT_EQ(Files::Read(path), backup);
    Files::Remove(path + "-wal");
    EXPECT_EQ(Fighter(path).account.playedGamesCount, 1);
}

// The changes in the WAL file belong to the deleted file.
TEST(Accounts, BeginAnewBesideAnOldWalFile) {
    for (const bool isLink : {false, true}) {
        SCOPED_TRACE(isLink);
        const ScratchFolder folder;
        // SQLite follows the link and puts the WAL file beside the target, so that is where the
        // test looks for it.
        const std::string path = folder.Path("accounts.db"), target = isLink ? folder.Path("target.db") : path;
        if (isLink)
            std::filesystem::create_symlink(target, path);
        KillAfter(3, 0, [&](const auto& mark) {
            Fighter fighter(path);
            while (fighter.Fight() && mark()) {
            }
        });
        EXPECT_TRUE(Files::Exists(target + "-wal"));
        // Deletes the main file but leaves the WAL file, which the kill has kept from being merged
        // and removed.
        EXPECT_TRUE(Files::Remove(target));
        EXPECT_TRUE(CAccountStore(path, false).IsOpen());
        EXPECT_EQ(Fighter(path).account.playedGamesCount, 0);
    }
}

static int readsToFailure = 0, readError = EIO;

// Fails the call at which the counter reaches 0 and passes on all others. With readsToFailure at
// 2, the first read works, the second fails, and later ones work since the counter is negative by
// then.
static ssize_t FailOnce(int file, void* to, size_t size, off_t offset) {
    if (--readsToFailure != 0)
        return pread(file, to, size, offset);
    errno = readError;
    return -1;
}

TEST(Accounts, StayAfterAFailedRead) {
    ScratchFolder folder;
    const std::string path = folder.Path("accounts.db");
    EXPECT_TRUE(Fighter(path).Fight());
    sqlite3_vfs* files = sqlite3_vfs_find(nullptr);
    // Applies to all databases of this process, so it must be undone before other tests run.
    // Passing nullptr later restores the original function.
    files->xSetSystemCall(files, "pread64", reinterpret_cast<sqlite3_syscall_ptr>(FailOnce));
    for (int i = 1; i <= 10; i++) {
        readsToFailure = i;
        EXPECT_TRUE(CAccountStore(path).IsOpen());
        // A counter still above 0 would mean that opening needs fewer than `i` reads, and that
        // this round has tested nothing.
        EXPECT_LE(readsToFailure, 0) << "no read has failed";
    }
    files->xSetSystemCall(files, "pread64", nullptr);
    // A failed read isn't damage. If it were treated as such, the file would have been set aside
    // and the count would be 0.
    EXPECT_EQ(Fighter(path).account.playedGamesCount, 1);
}

// SQLite then undoes the whole transaction, while the handler continues.
TEST(Accounts, KeepNothingOfARequestDuringWhichAReadFails) {
    ScratchFolder folder;
    const std::string path = folder.Path("accounts.db");
    CHitDispatcher dispatcher(
        path, [] { return 1'800'000'000; }, 7);
    CHitConnectRequest connect;
    connect.deviceId = "Ann";
    EXPECT_FALSE(Server::IsRefusal(*dispatcher.Serve(connect)));
    auto other = Database::Open(path);
    sqlite3_vfs* files = sqlite3_vfs_find(nullptr);
    readError = ESTALE; // SQLite takes EIO for damage, which undoes nothing
    int refused = 0;
    for (int i = 1; i <= 10; i++) {
        other->Run("INSERT INTO damaged VALUES(0, 0, '')"); // now the server must read the file again
        readsToFailure = i;
        // Replaced only around this one request. The connection `other` uses the same functions,
        // and its own reads would otherwise use up the counter.
        files->xSetSystemCall(files, "pread64", reinterpret_cast<sqlite3_syscall_ptr>(FailOnce));
        refused += Server::IsRefusal(*dispatcher.Serve(connect));
        files->xSetSystemCall(files, "pread64", nullptr);
    }
    readError = EIO;
    // Not each round has to fail, as a request may need fewer than `i` reads, but at least one
    // must have hit a read.
    EXPECT_GT(refused, 0);
    Statement accounts = other->Prepare("SELECT count(*) FROM accounts");
    EXPECT_TRUE(accounts.Next());
    // If the transaction was undone while looking for the login, the handler could take Ann for a
    // new player. The count shows that no second account was stored.
    EXPECT_EQ(accounts.Integer(0), 1);
}

TEST(Accounts, ThatAreDamagedStartAgainAndAreKept) {
    ScratchFolder folder;
    const std::string path = folder.Path("accounts.db");
    // The first isn't valid JSON. The second is, but has a text where a number belongs, so it
    // fails only when it is read into the account.
    const std::string damaged[] = {"{ \"info\": cut", R"({"info":{"name":"Ann","level":"high"}})"};
    for (const std::string& record : damaged) {
        EXPECT_TRUE(Fighter(path).Fight());
        {
            auto database = Database::Open(path);
            // The connection is closed at the end of this block, before the Fighter opens the file
            // again.
            EXPECT_TRUE(database->Prepare("UPDATE accounts SET record = ?").With(record).Run());
        }
        EXPECT_EQ(Fighter(path).account.playedGamesCount, 0);
        EXPECT_TRUE(Fighter(path).Fight());
        EXPECT_EQ(Fighter(path).account.playedGamesCount, 1);
    }
    auto database = Database::Open(path);
    // Both records can be stored within the same second, and then rowid keeps the order in which
    // they were added.
    Statement kept = database->Prepare("SELECT record FROM damaged ORDER BY time, rowid");
    for (const std::string& record : damaged) {
        ASSERT_TRUE(kept.Next());
        EXPECT_EQ(kept.Text(0), record);
    }
    EXPECT_FALSE(kept.Next()) << "each of them once";
}

// Each part in turn is missing, as if another build had stored it under another name.
TEST(Accounts, GetMissingPartsFromANewAccount) {
    ScratchFolder folder;
    const std::string path = folder.Path("accounts.db");
    for (const std::string part : {"boosters", "freeBooster", "quests", "playerProgress", "champions", "info"}) {
        SCOPED_TRACE(part);
        {
            auto database = Database::Open(path);
            // Without its login, the next Fighter starts a new account, so a round doesn't inherit
            // the changes of the previous one.
            database->Run("DELETE FROM logins");
        }
        EXPECT_TRUE(Fighter(path).Fight());
        {
            auto database = Database::Open(path);
            // Renames the key in the stored text, so "quests": becomes "older quests":, and a
            // reader finds no part with the known name. It replaces every occurrence, nested ones
            // too.
            EXPECT_TRUE(database->Prepare("UPDATE accounts SET record = replace(record, ?, ?)")
                            .With("\"" + part + "\":", "\"older " + part + "\":")
                            .Run());
        }
        Fighter fighter(path);
        // The number of played games lies within "info", so it is lost only in that round. The
        // other parts must not drag it along.
        EXPECT_EQ(fighter.account.playedGamesCount, part == "info" ? 0 : 1) << "all other parts are kept";
        // Even without "info" the account needs an id, which must then come from the new account.
        EXPECT_FALSE(fighter.account.identificationId.empty());
        EXPECT_TRUE(fighter.Fight());
    }
}
