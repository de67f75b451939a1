/*
 * Checks that messages survive being written as JSON and read back, that only named message types
 * yield an object, and how a game server is picked from a list by version. Filler follows an
 * object's type description and writes straight into its memory, with one counter running through
 * the whole walk. The round trip uses two empty objects of the same type: the first is filled and
 * written, and its text is read into the second.
 */
#include "net/wire/CIncomingDataPreparer.h"
#include "net/wire/SServerIpConfigWrapper.h"
#include "platform/storage/Json.h"
#include "platform/text/Text.h"
#include "tests/data/LoggedErrors.h"
#include <gtest/gtest.h>

namespace {
// Sets every field to a different value, and adds two elements to every list.
class Filler {
public:
    // Base fields come first, and the counter isn't reset between base, fields and nested records,
    // so values keep changing throughout one object.
    void Fill(const Type& type, void* record) {
        if (type.base)
            Fill(*type.base, record);
        for (const Field& field : type.fields)
            Fill(*field.type, field.In(record));
    }

private:
    void Fill(const ValueType& type, void* value) {
        next++;
        switch (type.kind) {
        case ValueKind::Bool:
            *static_cast<bool*>(value) = true;
            break;
        case ValueKind::Integer:
        case ValueKind::Enumeration: // including numbers without an enumerator, which a newer server may send
            // Each byte gets its own value: with next at 1, a four-byte number consists of the
            // bytes 7, 8, 9 and 10, so a lost or truncated byte shows in the text.
            for (uint32_t i = 0; i < type.size; i++)
                static_cast<uint8_t*>(value)[i] = static_cast<uint8_t>(next * 7 + i);
            break;
        case ValueKind::Float:
            *static_cast<float*>(value) = static_cast<float>(next) / 7;
            break;
        // The text holds a non-ASCII letter, a quote and a line break, which must survive the
        // escaping in JSON.
        case ValueKind::Text:
            *static_cast<std::string*>(value) = "Zoë \"" + ToText(next) + "\"\n";
            break;
        case ValueKind::Record:
            Fill(type.type(), value);
            break;
        case ValueKind::Optional:
            Fill(*type.element, type.append(value));
            break;
        case ValueKind::List:
            for (int i = 0; i < 2; i++)
                Fill(*type.element, type.append(value));
            break;
        default:
            ADD_FAILURE() << "Messages have no such fields";
        }
    }
    int next = 0;
};
} // namespace

TEST(Catalogue, EveryMessageIsReadAsItWasWritten) {
    for (EHit hit : EnumValues<EHit>()) {
        if (hit == EHit::None)
            continue;
        auto sent = CIncomingDataPreparer::GetIncomingEmptyHit(hit);
        auto got = CIncomingDataPreparer::GetIncomingEmptyHit(hit);
        ASSERT_TRUE(sent) << EnumName(hit);
        EXPECT_EQ(sent->hit, hit);
        // This must be written before Filler changes the object, since it is the reference for the
        // reset below.
        std::string empty = Json::Write(*sent);
        Filler().Fill(Json::ClassOf(*sent), sent.get());
        std::string text = Json::Write(*sent), why;
        EXPECT_TRUE(Json::Fill(*got, text, &why)) << EnumName(hit) << ": " << why;
        EXPECT_EQ(Json::Write(*got), text);
        // The object still holds the filled values here, so a field that null leaves untouched
        // would show in the next comparison.
        EXPECT_TRUE(Json::Fill(*got, empty)) << "missing values are sent as null";
        EXPECT_EQ(Json::Write(*got), empty);
    }
}

TEST(Catalogue, KnowsNoOtherMessages) {
    LoggedErrors errors;
    for (int number = 0; number < 256; number++) {
        const EHit hit = static_cast<EHit>(number);
        // None counts as unknown even if the enumeration has a name for it.
        const bool isKnown = hit != EHit::None && EnumOf<EHit>().HasName(number);
        EXPECT_EQ(CIncomingDataPreparer::GetIncomingEmptyHit(hit) != nullptr, isKnown) << number;
        // Take is called once per number, so each unknown number must add exactly one error and
        // each known one none.
        EXPECT_EQ(errors.Take().size(), isKnown ? 0 : 1) << number;
    }
}

TEST(ServerAddresses, UseTheFirstThatServesTheVersion) {
    const std::string list =
        R"({"data":[{"MinVersion":"soon"},{"MinVersion":"1.5.0","ServerPort":1},{"MinVersion":"9.9.9","ServerPort":2}]})";
    // An entry serves versions up to its MinVersion: 1.5 still equals 1.5.0 and gets port 1, while
    // 1.6.0 moves on to port 2. Parts are compared as numbers, because 10.0 is above 9.9.9 and
    // finds nothing, which isn't reported as an error. The unreadable "soon" is skipped.
    const struct {
        std::string list, version;
        int port;
        const char* why = "";
    } cases[] = {{list, "1.4.0", 1},
                 {list, "1.5", 1},
                 {list, "1.6.0", 2},
                 {list, "10.0", 0},
                 {list, "beta", 0, "Cant parse beta"},
                 {list.substr(0, 40), "1.4.0", 0, "The list of game servers cannot be read"},
                 {"<html>", "1.4.0", 0, "The list of game servers cannot be read"},
                 {R"({"data":[{"MinVersion":"9.9"}]})", "1.4.0", 0, "The list of game servers has no port for 1.4.0"}};
    LoggedErrors errors;
    for (const auto& row : cases) {
        std::string why;
        auto found = SServerIpConfigWrapper::Find(row.list, row.version, why);
        // A missing result and a port of 0 look alike here; the text in why tells the cases apart.
        EXPECT_EQ(found ? found->ServerPort : 0, row.port) << row.version;
        EXPECT_EQ(why, row.why);
    }
}
