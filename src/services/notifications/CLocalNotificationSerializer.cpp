/*
 * Saves pending notifications as JSON and restores them, using plain described structs between the
 * file and the notification classes. Serialize writes the whole list each time. Failures are
 * logged and not reported to the caller.
 */
#include "services/notifications/CLocalNotificationSerializer.h"
#include "platform/core/Log.h"
#include "platform/storage/Files.h"
#include "platform/storage/Json.h"

namespace {
struct CSerializedNotification {
    DESCRIBED(CSerializedNotification)
    int Id = 0;
    // Serialize fills this struct by position, so the order of the fields must match the order
    // there. Swapped strings would still compile.
    std::string Title, Body, SmallIconName, LargeIconName;
    int64_t TriggerEpochTime = 0;
};
struct CSerializedData {
    DESCRIBED(CSerializedData)
    std::vector<CSerializedNotification> notifications;
};

DESCRIBE(CSerializedNotification)
    FIELDS(Id, Title, Body, SmallIconName, LargeIconName, TriggerEpochTime)
END
DESCRIBE(CSerializedData)
    FIELDS(notifications)
END
} // namespace

std::string CLocalNotificationSerializer::FilePath() { return Files::DataFolder() + "/notifications_data.txt"; }

void CLocalNotificationSerializer::Serialize(const CPendingLocalNotifications::List& notifications) {
    CSerializedData data;
    for (const CDetailedNotificationDataLocal& one : notifications)
        data.notifications.push_back(
            {one.Id(), one.Title(), one.Body(), one.SmallIconName(), one.LargeIconName(), one.TriggerEpochTime()});
    if (!Files::Write(FilePath(), AsBytes(Json::Write(data))))
        Log::Error("The notifications could not be written to " + FilePath());
}

CPendingLocalNotifications::List CLocalNotificationSerializer::Deserialize() {
    auto file = Files::Read(FilePath());
    // A missing file or a stored null is a normal empty list and is not logged.
    if (!file || AsText(*file) == "null")
        return {};
    CSerializedData data;
    // Damaged data gives an empty list, even if some entries had already been read into data.
    if (std::string why; !Json::Fill(data, AsText(*file), &why)) {
        Log::Error(FilePath() + ", " + why);
        return {};
    }
    CPendingLocalNotifications::List list;
    // Rebuilt in the order of the file, with the absolute trigger times unchanged.
    for (const CSerializedNotification& one : data.notifications)
        list.emplace_back(CNotificationDataLocal(one.Id, one.Title, one.Body, one.SmallIconName, one.LargeIconName),
                          one.TriggerEpochTime);
    return list;
}
