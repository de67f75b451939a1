/*
 * Stores accounts as JSON text in an SQLite file, next to tables of logins, redeemed purchases and
 * damaged records. The constructor opens and checks the file, then prepares one set of statements
 * that the other methods share; they exist only once the store is open. A login leads to an
 * account id, and the id to the record, which Read completes or resets while loading. Methods that
 * change several rows don't undo them on failure: the enclosing transaction has to.
 */
#include "server/CAccountStore.h"
#include "platform/core/Log.h"
#include "platform/storage/Json.h"
#include "platform/storage/JsonReader.h"
#include "platform/text/Text.h"
#include <chrono>
#include <filesystem>
#include <thread>

static constexpr const char* tables = R"(
    PRAGMA synchronous = FULL;
    CREATE TABLE IF NOT EXISTS accounts(id INTEGER PRIMARY KEY AUTOINCREMENT, record TEXT NOT NULL);
    CREATE TABLE IF NOT EXISTS logins(service INTEGER NOT NULL, userId TEXT NOT NULL,
                                      account INTEGER NOT NULL REFERENCES accounts(id), PRIMARY KEY(service, userId));
    CREATE TABLE IF NOT EXISTS receipts(purchase TEXT PRIMARY KEY, account INTEGER NOT NULL, answer TEXT NOT NULL);
    CREATE TABLE IF NOT EXISTS damaged(account INTEGER NOT NULL, time INTEGER NOT NULL, record TEXT NOT NULL);
)";

// Schema version. After a change of the tables, raise it and migrate older files here.
static constexpr int64_t version = 1;

// SQLite reports 0 for a file that was never given a version, such as a new one.
static int64_t VersionOf(Database& database) {
    Statement statement = database.Prepare("PRAGMA user_version");
    return statement.Next() ? statement.Integer(0) : 0;
}

static bool MakeTables(Database& database) {
    return database.Run(tables) &&
           (VersionOf(database) == version || database.Run("PRAGMA user_version = " + ToText(version)));
}

static bool FindsDamage(Database& database) {
    // Stops at the first problem; a sound file gives the single row "ok". Without a row the check
    // itself failed, which needn't mean damage, so the database's own flag decides.
    Statement check = database.Prepare("PRAGMA quick_check(1)");
    return check.Next() ? check.Text(0) != "ok" : database.IsDamaged();
}

// Checks twice: a failed read of the disk looks like damage, too.
static bool IsDamaged(Database& database) { return FindsDamage(database) && FindsDamage(database); }

static void RenameDamaged(const std::string& path) {
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    const std::string newPath = path + ".damaged-" + ToText(now / std::chrono::milliseconds(1));
    std::error_code why;
    std::filesystem::rename(path, newPath, why);
    // The -wal file can hold committed changes that the main file lacks, so it has to stay with
    // it, and must not lie beside the new database.
    for (const char* part : {"-wal", "-shm"}) {
        std::error_code ignored; // these files may be missing
        std::filesystem::rename(path + part, newPath + part, ignored);
    }
    Log::Error("The accounts in " + path + " are damaged; the file is kept as " + newPath +
               (why ? ", but: " + why.message() : ""));
}

// Tries several times: another server may be creating or locking the same file.
std::optional<Database> CAccountStore::Open(const std::string& path, bool& isDamaged) {
    constexpr int attempts = 5;
    for (int i = 0; i < attempts; i++) {
        isDamaged = false;
        std::optional<Database> opened = Database::Open(path, &isDamaged);
        isDamaged = isDamaged || (opened && IsDamaged(*opened));
        if (isDamaged) {
            if (opened)
                opened->KeepFile();
            return {};
        }
        // Has to come before MakeTables, which would stamp the file with this older version.
        if (opened && VersionOf(*opened) > version) {
            Log::Error("The accounts in " + path + " were written by a newer server");
            isNewer = true;
            return {};
        }
        if (opened && MakeTables(*opened))
            return opened;
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
    }
    // `isDamaged` is false here, so the constructor doesn't rename a file that was merely locked.
    return {};
}

// For example, after a backup was restored to a full disk. SQLite would take it for a new file.
static bool IsEmptyFile(const std::string& path) {
    std::error_code why;
    // For a missing file, file_size returns the highest value and sets `why`, so it doesn't count
    // as empty and can be created.
    auto isEmpty = [&] { return std::filesystem::file_size(path, why) == 0 && !why; };
    if (!isEmpty())
        return false;
    std::this_thread::sleep_for(std::chrono::milliseconds(100)); // another server may be creating it
    return isEmpty();
}

CAccountStore::CAccountStore(const std::string& path, bool replaceDamaged) {
    bool isDamaged = !replaceDamaged && IsEmptyFile(path);
    if (!isDamaged)
        database = Open(path, isDamaged);
    if (isDamaged && !replaceDamaged)
        Log::Error("The accounts in " + path + " are damaged. Restore a backup as described in README.md, or delete " +
                   "the file to start without accounts");
    else if (isDamaged) {
        // If the renaming fails, Open finds the same damage again and the store stays closed.
        RenameDamaged(path);
        database = Open(path, isDamaged);
    }
    if (!database)
        return;
    // The tables have to exist by now, because SQLite looks them up when it prepares a statement.
    // The order must match the members of SStatements: all have the same type, so the compiler
    // wouldn't notice a swap.
    statements = SStatements{
        database->Prepare("SELECT account FROM logins WHERE service = ? AND userId = ?"),
        database->Prepare("SELECT record FROM accounts WHERE id = ?"),
        database->Prepare("UPDATE accounts SET record = ? WHERE id = ?"),
        database->Prepare("INSERT INTO accounts(record) VALUES(?)"),
        database->Prepare("INSERT INTO logins(service, userId, account) VALUES(?, ?, ?)"),
        database->Prepare("UPDATE logins SET account = ? WHERE service = ? AND userId = ?"),
        database->Prepare("DELETE FROM logins WHERE account = ?"),
        database->Prepare("DELETE FROM accounts WHERE id = ?"),
        database->Prepare("SELECT account, answer FROM receipts WHERE purchase = ?"),
        database->Prepare("INSERT INTO receipts(purchase, account, answer) VALUES(?, ?, ?)"),
        database->Prepare("INSERT INTO damaged SELECT id, unixepoch(), record FROM accounts WHERE id = ?"),
        database->Prepare("DELETE FROM damaged WHERE account = ?"),
    };
}

std::optional<int64_t> CAccountStore::FindLogin(ELoginService service, std::string_view userId) {
    Statement& login = statements->login.With(static_cast<int>(service), userId);
    if (!login.Next())
        return {};
    int64_t account = login.Integer(0);
    login.Restart();
    return account;
}

int64_t CAccountStore::Add(ELoginService service, std::string_view userId, const CAccount& account) {
    if (!statements->addAccount.With(Json::Write(account)).Run())
        return 0;
    // Read before AddLogin, whose insert changes the last row, too. Ids start at 1, which leaves 0
    // for failure.
    const int64_t id = database->LastRow();
    return AddLogin(service, userId, id) ? id : 0;
}

bool CAccountStore::AddLogin(ELoginService service, std::string_view userId, int64_t account) {
    return statements->addLogin.With(static_cast<int>(service), userId, account).Run();
}

bool CAccountStore::MoveLogin(ELoginService service, std::string_view userId, int64_t account) {
    return statements->moveLogin.With(account, static_cast<int>(service), userId).Run();
}

bool CAccountStore::Remove(int64_t id) {
    return statements->removeDamaged.With(id).Run() && statements->removeLogins.With(id).Run() &&
           statements->removeAccount.With(id).Run();
}

std::optional<CAccountStore::SReceipt> CAccountStore::FindReceipt(std::string_view transaction) {
    Statement& receipt = statements->receipt.With(transaction);
    if (!receipt.Next())
        return {};
    SReceipt found{receipt.Integer(0), receipt.Text(1)};
    receipt.Restart();
    return found;
}

bool CAccountStore::AddReceipt(std::string_view transaction, const SReceipt& receipt) {
    return statements->addReceipt.With(transaction, receipt.account, receipt.response).Run();
}

static const JsonNode& NewAccountRecord() {
    static const JsonNode record = [] {
        CAccount account = CAccount::New("", 0);
        account.info.identificationId.clear(); // each account gets its own
        return ParseJson(Json::Write(account)).value();
    }();
    return record;
}

// Adds all fields that the stored record lacks, with the values of a new account. Returns their names.
static std::string AddMissing(JsonNode& record, const JsonNode& newAccount) {
    std::string added;
    auto* parts = std::get_if<std::vector<JsonMember>>(&record.value);
    for (const JsonMember& part : newAccount.Members()) {
        // Fields that are null in a new account stay missing. A stored value that isn't an object
        // gets nothing.
        if (!parts || part.value.IsNull())
            continue;
        // With {a: {b: 1}} stored and {a: {b: 0, c: 2}, d: 3} as the new account, b stays 1, c and
        // d are added, and the result is " c d".
        if (auto* own = FindIn(*parts, part.name, &JsonMember::name); own && !own->value.IsNull()) {
            added += AddMissing(own->value, part.value);
            continue;
        }
        parts->push_back(part);
        added += " " + part.name;
    }
    return added;
}

std::optional<CAccount> CAccountStore::Read(int64_t id) {
    Statement& read = statements->read.With(id);
    if (!read.Next())
        return {};
    JsonNode record;
    std::string why;
    bool isValid = ParseJson(read.Text(0), record, &why, false);
    read.Restart();
    const std::string added = AddMissing(record, NewAccountRecord());
    std::optional<CAccount> account(std::in_place);
    JsonReader reader;
    // Runs even if parsing failed, because &= doesn't stop early: a name that can still be read is
    // kept for the new account below.
    isValid &= reader.Fill(TypeOf<CAccount>(), &*account, record);
    if (isValid) {
        if (!added.empty())
            Log::Warning("Account " + ToText(id) + " lacked fields, which got the values of a new account:" + added);
        // The id is empty if it was just added from the template. The new one lasts only if the
        // caller writes the account.
        if (account->info.identificationId.empty())
            account->info.identificationId = CAccount::NewId();
        account->SetUnknownAside();
        return account;
    }
    if (why.empty())
        why = reader.Why();
    Log::Error("Account " + ToText(id) + " is damaged and was reset; the old record is kept: " + why);
    // Without this copy, the caller's next Write would destroy the old record, so a failed copy
    // ends the loading.
    if (!statements->keepDamaged.With(id).Run())
        return {};
    return CAccount::New(account->info.name, 0);
}

bool CAccountStore::Write(int64_t id, const CAccount& account) {
    // An UPDATE of an id that doesn't exist succeeds, too, but changes no row.
    return statements->write.With(Json::Write(account), id).Run() && database->Changes() == 1;
}
