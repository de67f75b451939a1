#pragma once
#include "data/ids/ELoginService.h"
#include "platform/storage/Database.h"
#include "server/CAccount.h"

// All accounts, in a database that only the current user of the system can read. Several servers may share it.
class CAccountStore {
public:
    // A damaged file is renamed and replaced by a new one, or stays closed if `replaceDamaged` is false.
    explicit CAccountStore(const std::string& path, bool replaceDamaged = true);

    bool IsOpen() const { return database.has_value(); }
    bool IsNewer() const { return isNewer; } // the file belongs to a newer version of the server, and stays closed
    // A transaction of several changes. If Change returns false, its `work` has changed nothing. If Commit returns
    // true, all changes are on the disk, otherwise none.
    bool Begin() { return database && database->Begin(); }
    bool Change(const std::function<bool()>& work) { return database->InTransaction(work); }
    bool HasBegun() const { return database->HasBegun(); } // false after a serious error: then call Commit
    bool Commit() { return database->Commit(); }

    // Call these only inside `work`.
    std::optional<int64_t> FindLogin(ELoginService service, std::string_view userId);
    int64_t Add(ELoginService service, std::string_view userId, const CAccount& account); // 0: failed
    bool AddLogin(ELoginService service, std::string_view userId, int64_t account);
    bool MoveLogin(ELoginService service, std::string_view userId, int64_t account);
    // A damaged record is kept in another table, and its player starts again. Missing fields are as in a new account.
    std::optional<CAccount> Read(int64_t id);
    bool Write(int64_t id, const CAccount& account);
    bool Remove(int64_t id); // with its logins and damaged records

    // A redeemed purchase: its account and the response that it got.
    struct SReceipt {
        int64_t account = 0;
        std::string response;
    };
    std::optional<SReceipt> FindReceipt(std::string_view transaction);
    bool AddReceipt(std::string_view transaction, const SReceipt& receipt);

private:
    std::optional<Database> Open(const std::string& path, bool& isDamaged);

    bool isNewer = false;
    std::optional<Database> database;
    struct SStatements {
        Statement login, read, write, addAccount, addLogin, moveLogin, removeLogins, removeAccount, receipt, addReceipt,
            keepDamaged, removeDamaged;
    };
    std::optional<SStatements> statements;
};
