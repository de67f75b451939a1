#pragma once
#include "data/ids/ELoginService.h"
#include "platform/storage/Database.h"
#include "server/CAccount.h"

// All accounts, in one file that only this user can read. Several servers may share it.
class CAccountStore {
public:
    explicit CAccountStore(const std::string& path); // a file that is no database any more is moved aside

    bool IsOpen() const { return database.has_value(); }
    bool IsNewer() const { return isNewer; } // made by a server that knows more: this one leaves it alone
    // What `work` writes reaches the disk whole before this returns true; nothing of it when it answers false, or when
    // this does.
    bool Change(const std::function<bool()>& work);

    // Only inside of `work`.
    std::optional<int64_t> FindLogin(ELoginService service, std::string_view userId);
    int64_t Add(ELoginService service, std::string_view userId, const CAccount& account); // 0: it failed
    bool AddLogin(ELoginService service, std::string_view userId, int64_t account);
    // A damaged record is put aside, and its player begins anew. What one lacks is as with a new player.
    std::optional<CAccount> Read(int64_t id);
    bool Write(int64_t id, const CAccount& account);
    bool Remove(int64_t id); // with its logins and all that was put aside

    // Who has redeemed a purchase, and what he was answered.
    struct SReceipt {
        int64_t account = 0;
        std::string answer;
    };
    std::optional<SReceipt> FindReceipt(std::string_view transaction);
    bool AddReceipt(std::string_view transaction, const SReceipt& receipt);

private:
    std::optional<Database> Open(const std::string& path, bool& isDamaged);

    bool isNewer = false;
    std::optional<Database> database;
    struct SQuestions {
        Statement login, read, write, addAccount, addLogin, removeLogins, removeAccount, receipt, addReceipt,
            keepDamaged, removeDamaged;
    };
    std::optional<SQuestions> questions;
};
