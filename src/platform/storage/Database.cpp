#include "platform/storage/Database.h"
#include "platform/core/Log.h"
#include "platform/storage/Files.h"
#include <cstring>
#include <filesystem>
#include <sqlite3.h>

namespace {
bool Report(sqlite3* database) {
    Log::Error(std::string("Database: ") + sqlite3_errmsg(database));
    return false;
}
} // namespace

void Statement::End::operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }

void Statement::Restart() {
    hasFailed = !statement;
    if (hasFailed)
        return;
    sqlite3_reset(statement.get());
    sqlite3_clear_bindings(statement.get());
}

void Statement::Bind(int index, int64_t value) {
    hasFailed |= sqlite3_bind_int64(statement.get(), index, value) != SQLITE_OK;
}

void Statement::Bind(int index, double value) {
    hasFailed |= sqlite3_bind_double(statement.get(), index, value) != SQLITE_OK;
}

void Statement::Bind(int index, std::string_view text) {
    const char* data = text.data() ? text.data() : ""; // a null pointer would be stored as NULL
    hasFailed |=
        sqlite3_bind_text64(statement.get(), index, data, text.size(), SQLITE_TRANSIENT, SQLITE_UTF8) != SQLITE_OK;
}

void Statement::Bind(int index, std::span<const uint8_t> bytes) {
    const void* data = bytes.data() ? static_cast<const void*>(bytes.data()) : "";
    hasFailed |= sqlite3_bind_blob64(statement.get(), index, data, bytes.size(), SQLITE_TRANSIENT) != SQLITE_OK;
}

void Statement::Bind(int index, std::nullptr_t) { hasFailed |= sqlite3_bind_null(statement.get(), index) != SQLITE_OK; }

bool Statement::Next() {
    if (hasFailed || !statement) {
        Log::Error("Database: cannot run an invalid statement");
        return false;
    }
    int state = sqlite3_step(statement.get());
    if (state == SQLITE_ROW)
        return true;
    if (state != SQLITE_DONE) {
        hasFailed = true;
        Report(sqlite3_db_handle(statement.get()));
    }
    sqlite3_reset(statement.get());
    return false;
}

bool Statement::Run() {
    while (Next()) {
    }
    return !hasFailed && statement;
}

int64_t Statement::Integer(int column) { return sqlite3_column_int64(statement.get(), column); }

std::string Statement::Text(int column) {
    Bytes bytes = Blob(column);
    return std::string(AsText(bytes));
}

Bytes Statement::Blob(int column) {
    auto* bytes = static_cast<const uint8_t*>(sqlite3_column_blob(statement.get(), column));
    return bytes ? Bytes(bytes, bytes + sqlite3_column_bytes(statement.get(), column)) : Bytes();
}

void Database::End::operator()(sqlite3* database) const { sqlite3_close_v2(database); }

// The file of a database without tables.
static Bytes EmptyDatabase() {
    sqlite3* memory = nullptr;
    sqlite3_open(":memory:", &memory);
    sqlite3_exec(memory, "BEGIN IMMEDIATE; COMMIT", nullptr, nullptr, nullptr); // writes its first page
    sqlite3_int64 size = 0;
    unsigned char* const file = sqlite3_serialize(memory, "main", &size, 0);
    const Bytes bytes(file, file ? file + size : file);
    sqlite3_free(file);
    sqlite3_close(memory);
    return bytes;
}

// SQLite itself would begin with an empty file. If it got no further, for example because the disk is full, that would
// look like a database whose content is lost. SQLite gives its helper files the same permissions.
static bool Create(const std::string& file) {
    // SQLite deletes the WAL file of a deleted database, but only if the new file is empty.
    const bool hasOldChanges = Files::Exists(Files::FollowLinks(file) + "-wal");
    return Files::CreatePrivate(file, hasOldChanges ? Bytes() : EmptyDatabase());
}

std::optional<Database> Database::Open(std::string_view path, bool* isDamaged) {
    const std::string file(path);
    if (path != ":memory:" && !Files::Exists(file) && !Create(file))
        return std::nullopt;
    sqlite3* opened = nullptr;
    int state = sqlite3_open_v2(file.c_str(), &opened, SQLITE_OPEN_READWRITE, nullptr);
    Database database;
    database.database.reset(opened);
    sqlite3_busy_timeout(opened, 5000);
    if (state == SQLITE_OK && sqlite3_db_readonly(opened, "main") == 1) { // otherwise each change would fail later
        Log::Error("The database is write-protected: " + file);
        return std::nullopt;
    }
    // This reads the file for the first time, so it fails if the file isn't a database.
    if (state != SQLITE_OK || !database.Run("PRAGMA foreign_keys = ON; PRAGMA journal_mode = WAL")) {
        if (isDamaged)
            *isDamaged = database.IsDamaged();
        database.KeepFile();
        const int why = sqlite3_system_errno(opened);
        Log::Error("Cannot open the database " + file + (why ? std::string(": ") + std::strerror(why) : ""));
        return std::nullopt;
    }
    return database;
}

Statement Database::Prepare(std::string_view sql) {
    Statement statement;
    sqlite3_stmt* made = nullptr;
    if (sqlite3_prepare_v2(database.get(), sql.data(), static_cast<int>(sql.size()), &made, nullptr) != SQLITE_OK)
        Report(database.get());
    statement.statement.reset(made);
    statement.hasFailed = !made;
    return statement;
}

bool Database::Run(std::string_view sql) {
    return sqlite3_exec(database.get(), std::string(sql).c_str(), nullptr, nullptr, nullptr) == SQLITE_OK ||
           Report(database.get());
}

// After a serious error SQLite undoes the whole transaction, and would store each later change on its own: refuse them.
static bool RunWithoutCommits(sqlite3* database, const std::function<bool()>& work) {
    auto refuse = [](void*) { return 1; };
    auto allow = [](sqlite3* again) { sqlite3_commit_hook(again, nullptr, nullptr); };
    if (sqlite3_commit_hook(database, refuse, database)) // returns the argument of the outer call, if this is nested
        return work();
    const std::unique_ptr<sqlite3, decltype(allow)> refusing(database);
    return work();
}

bool Database::InTransaction(const std::function<bool()>& work) {
    const bool isPart = HasBegun();
    if (!(isPart ? Run("SAVEPOINT part") : Begin()))
        return false;
    auto giveUp = [&] {
        if (HasBegun() && !(isPart && Run("ROLLBACK TO part; RELEASE part")))
            Run("ROLLBACK");
        return false;
    };
    try {
        return (RunWithoutCommits(database.get(), work) && (isPart ? Run("RELEASE part") : Commit())) || giveUp();
    } catch (...) {
        giveUp();
        throw;
    }
}

bool Database::Begin() { return Run("BEGIN IMMEDIATE"); }

bool Database::HasBegun() const { return !sqlite3_get_autocommit(database.get()); }

bool Database::Commit() {
    if (HasBegun() && Run("COMMIT"))
        return true;
    if (HasBegun())
        Run("ROLLBACK");
    return false;
}

void Database::KeepFile() {
    const char* file = sqlite3_db_filename(database.get(), "main");
    std::error_code why;
    if (file && *file && std::filesystem::file_size(sqlite3_filename_wal(file), why) > 0 && !why)
        sqlite3_db_config(database.get(), SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
}

int64_t Database::LastRow() const { return sqlite3_last_insert_rowid(database.get()); }

int Database::Changes() const { return sqlite3_changes(database.get()); }

bool Database::IsDamaged() const {
    int code = sqlite3_errcode(database.get());
    return code == SQLITE_CORRUPT || code == SQLITE_NOTADB;
}
