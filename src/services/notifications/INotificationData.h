#pragma once
#include <string>

// The content of a notification.
class INotificationData {
public:
    virtual ~INotificationData() = default;
    virtual std::string ToString() const = 0; // for the log
    virtual int Id() const = 0;               // a new notification replaces the one with the same id
    virtual const std::string& Title() const = 0;
    virtual const std::string& Body() const = 0;
    virtual const std::string& SmallIconName() const = 0;
    virtual const std::string& LargeIconName() const = 0;
};
