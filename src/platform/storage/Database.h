#pragma once
#include "platform/storage/Bytes.h"
#include <functional>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <string_view>

struct sqlite3;
struct sqlite3_stmt;

// A prepared SQL statement. Values are bound to the ? in its text, never written into it.
//
//     Statement names = database.Prepare("SELECT name FROM players WHERE level > ?");
//     for (names.With(10); names.Next();)
//         Greet(names.Text(0));
class Statement {
public:
    // Restarts the statement and binds all values in order.
    template <class... V> Statement& With(const V&... values) {
        Restart();
        int index = 0;
        (Bind(++index, values), ...);
        return *this;
    }
    void Restart(); // also clears all bound values
    void Bind(int index, int64_t value);
    void Bind(int index, int value) { Bind(index, static_cast<int64_t>(value)); }
    void Bind(int index, bool value) { Bind(index, static_cast<int64_t>(value)); }
    void Bind(int index, double value);
    void Bind(int index, std::string_view text);
    void Bind(int index, const std::string& text) { Bind(index, std::string_view(text)); }
    void Bind(int index, const char* text) { Bind(index, std::string_view(text)); }
    void Bind(int index, std::span<const uint8_t> bytes);
    void Bind(int index, const Bytes& bytes) { Bind(index, std::span<const uint8_t>(bytes)); }
    void Bind(int index, std::nullptr_t);

    bool Next(); // moves to the next row; false after the last one, or after an error, which is logged
    bool Run();  // runs the statement to its end; false after an error

    // Columns of the current row, from 0 on. NULL reads as 0 or empty.
    int64_t Integer(int column);
    std::string Text(int column);
    Bytes Blob(int column);

private:
    friend class Database;
    struct End {
        void operator()(sqlite3_stmt* statement) const;
    };
    std::unique_ptr<sqlite3_stmt, End> statement;
    bool hasFailed = false;
};

// An SQLite database. Use it on one thread at a time.
class Database {
public:
    // Creates the file if it is missing, readable only by this user; ":memory:" has no file. After a failure,
    // `isDamaged` tells whether the file isn't a valid database.
    static std::optional<Database> Open(std::string_view path, bool* isDamaged = nullptr);

    Statement Prepare(std::string_view sql); // an error in the text is logged, and the statement then fails
    bool Run(std::string_view sql);          // runs several statements without values, for example to create tables
    // Commits everything that `work` writes, or nothing if it returns false or throws. Between Begin and Commit, this
    // keeps or undoes only the changes of `work`.
    bool InTransaction(const std::function<bool()>& work);
    bool Begin();
    bool HasBegun() const;   // a serious error may end a transaction early
    bool Commit();           // if this returns false, nothing has changed
    void KeepFile();         // call if it is damaged: then closing doesn't write the WAL file's changes into it
    int64_t LastRow() const; // the id of the last inserted row
    int Changes() const;     // number of rows changed by the last statement
    bool IsDamaged() const;  // true if the last statement failed because the file isn't a valid database

private:
    struct End {
        void operator()(sqlite3* database) const;
    };
    std::unique_ptr<sqlite3, End> database;
};
