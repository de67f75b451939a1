#pragma once
#include "platform/core/Enum.h"
#include "platform/maths/Maths.h"
#include "platform/scene/Time.h"
#include "platform/services/Service.h"
#include <string>

ENUM(NotificationPermission, int32_t, NotAsked, Allowed, Denied, DeniedForGood, Pending)

// A category of notifications that the player can switch off in the phone's settings.
struct NotificationChannel {
    std::string id = {};
    std::string name = {};
    std::string text = {};
    int importance = 3;
    bool passesDoNotDisturb = false;
    bool showsBadge = true;
    bool lights = false;
    bool vibrates = true;
};

struct NotificationContent {
    std::string title = {};
    std::string text = {};
    std::string smallIcon = {};
    std::string largeIcon = {};
    Color color = {};
    std::string channel = {};
};

// Sends reminders while the game isn't running.
class Notifications : public ExternalService {
public:
    static std::unique_ptr<Notifications> MakeLocal();

    virtual void AddChannel(const NotificationChannel& channel) = 0;
    virtual NotificationPermission Permission() const = 0;
    virtual void RequestPermission() = 0; // Pending until the player has decided
    // Replaces a planned one with the same id.
    virtual void Send(int id, const NotificationContent& note, TimePoint localTime) = 0;
    virtual void CancelAll() = 0;
};
