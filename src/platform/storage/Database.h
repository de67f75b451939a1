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

// A prepared question or order to a database. Values stand as ? in its text and are bound, never written into it.
//
//     Statement names = database.Prepare("SELECT name FROM players WHERE level > ?");
//     for (names.With(10); names.Next();)
//         Greet(names.Text(0));
class Statement {
public:
    // Binds all values, from the first ? on, and begins anew.
    template <class... V> Statement& With(const V&... values) {
        Restart();
        int place = 0;
        (Bind(++place, values), ...);
        return *this;
    }
    void Restart(); // nothing is bound any more
    void Bind(int place, int64_t value);
    void Bind(int place, int value) { Bind(place, static_cast<int64_t>(value)); }
    void Bind(int place, bool value) { Bind(place, static_cast<int64_t>(value)); }
    void Bind(int place, double value);
    void Bind(int place, std::string_view text);
    void Bind(int place, const std::string& text) { Bind(place, std::string_view(text)); }
    void Bind(int place, const char* text) { Bind(place, std::string_view(text)); }
    void Bind(int place, std::span<const uint8_t> bytes);
    void Bind(int place, const Bytes& bytes) { Bind(place, std::span<const uint8_t>(bytes)); }
    void Bind(int place, std::nullptr_t);

    bool Next(); // the next row; false after the last one, or after a fault, which is logged
    bool Run();  // to the end; false after a fault

    // Columns of the row, from 0 on; 0, empty or none where the row has nothing.
    int64_t Integer(int column);
    double Number(int column);
    std::string Text(int column);
    Bytes Blob(int column);
    bool IsNull(int column);

private:
    friend class Database;
    struct End {
        void operator()(sqlite3_stmt* statement) const;
    };
    std::unique_ptr<sqlite3_stmt, End> statement;
    bool hasFailed = false;
};

// A database in one file. One thread at a time.
class Database {
public:
    // Made when it is missing, for this user alone; ":memory:" is nowhere. `isDamaged` tells why there is none: the
    // file is no whole database.
    static std::optional<Database> Open(std::string_view path, bool* isDamaged = nullptr);

    Statement Prepare(std::string_view sql); // a wrong text is logged, and the statement then fails
    bool Run(std::string_view sql);          // several orders without values, as when tables are made
    // All that `work` writes, or nothing when it answers false or raises something.
    bool InTransaction(const std::function<bool()>& work);
    int64_t LastRow() const; // the number of the row that was inserted last
    int Changes() const;     // rows that the last order changed
    bool IsDamaged() const;  // the last order met a file that is no whole database

private:
    struct End {
        void operator()(sqlite3* database) const;
    };
    std::unique_ptr<sqlite3, End> database;
};
