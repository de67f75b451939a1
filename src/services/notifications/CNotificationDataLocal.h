/*
 * Holds the content of a notification and, in the derived class, the moment it is due. There are
 * no setters, so a change means building a new object. The timed class can be made from any
 * INotificationData, because it reads the content through that interface.
 */
#pragma once
#include "platform/text/Format.h"
#include "services/notifications/INotificationData.h"
#include <cstdint>

class CNotificationDataLocal : public INotificationData {
public:
    // The strings are taken by value and moved, so a temporary is not copied again.
    CNotificationDataLocal(int id, std::string title, std::string body, std::string smallIconName,
                           std::string largeIconName)
        : id(id), title(std::move(title)), body(std::move(body)), smallIconName(std::move(smallIconName)),
          largeIconName(std::move(largeIconName)) {}

    std::string ToString() const override {
        return Format("Id: {0}, Title: {1}, Body: {2}, SmallIconName: {3}, LargeIconName: {4}", id, title, body,
                      smallIconName, largeIconName);
    }
    int Id() const override { return id; }
    // The reference is valid only as long as this object exists.
    const std::string& Title() const override { return title; }
    const std::string& Body() const override { return body; }
    const std::string& SmallIconName() const override { return smallIconName; }
    const std::string& LargeIconName() const override { return largeIconName; }

private:
    int id;
    std::string title, body, smallIconName, largeIconName;
};

// A notification with its time.
class CDetailedNotificationDataLocal final : public CNotificationDataLocal {
public:
    // Copies the content, so data may be destroyed afterwards.
    CDetailedNotificationDataLocal(const INotificationData& data, int64_t triggerEpochTime)
        : CNotificationDataLocal(data.Id(), data.Title(), data.Body(), data.SmallIconName(), data.LargeIconName()),
          triggerEpochTime(triggerEpochTime) {}

    std::string ToString() const override {
        // The class name is needed before ToString: without it the function would call itself
        // endlessly.
        return Format("{0}, TriggerEpochTime: {1}", CNotificationDataLocal::ToString(), triggerEpochTime);
    }
    int64_t TriggerEpochTime() const { return triggerEpochTime; } // Unix seconds

private:
    int64_t triggerEpochTime;
};
