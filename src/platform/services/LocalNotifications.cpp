/*
 * Plans notifications in memory and writes each to the service log once its local time has come.
 * Send fills the list, and a static function registered with the frame's Device phase checks it
 * and removes what is due. That function reaches the list through a pointer to the most recently
 * constructed instance. Plans are not stored, so they end with the object.
 */
#include "platform/scene/Frame.h"
#include "platform/services/Notifications.h"
#include "platform/services/ServiceLog.h"
#include "platform/text/Text.h"

namespace {
// Keeps planned notifications and logs them when they are due.
class LocalNotifications final : public Notifications {
public:
    // Also called while the app is paused, which is when notifications matter.
    static void Watch() {
        if (current)
            current->ShowDue();
    }
    LocalNotifications() { current = this; }
    ~LocalNotifications() override {
        // If a newer instance has already taken over the pointer, destroying the older one must
        // not clear it.
        if (current == this)
            current = nullptr;
    }

    void AddChannel(const NotificationChannel& channel) override {
        // Adding a channel again replaces its id, so the list holds no duplicates.
        std::erase_if(channels, [&](const std::string& id) { return id == channel.id; });
        channels.push_back(channel.id);
    }

    NotificationPermission Permission() const override { return permission; }

    void RequestPermission() override {
        permission = NotificationPermission::Pending;
        // Permission reads as Pending until this runs. Send does not look at it.
        Later([this] { permission = NotificationPermission::Allowed; });
    }

    void Send(int id, const NotificationContent& note, TimePoint localTime) override {
        // An id has at most one plan, so sending it again replaces the earlier one. That one is
        // gone even if the channel below turns out to be unknown.
        Remove(id);
        if (!Contains(channels, note.channel))
            return ServiceLog::Write("Notifications", "no channel " + note.channel + " for " + note.title);
        ServiceLog::Write("Notifications", "planned " + note.title);
        planned.push_back({id, note, localTime});
    }

    void CancelAll() override {
        if (!planned.empty())
            ServiceLog::Write("Notifications", "cancelled " + ToText(planned.size()));
        planned.clear();
    }

private:
    struct Planned {
        int id;
        NotificationContent note;
        TimePoint localTime;
    };

    void Remove(int id) {
        std::erase_if(planned, [id](const Planned& one) { return one.id == id; });
    }

    void ShowDue() {
        // The clock is read only if something is planned; otherwise the value goes unused.
        TimePoint now = planned.empty() ? TimePoint() : Time::LocalNow();
        std::erase_if(planned, [now](const Planned& one) {
            // A time equal to now counts as due, and one already past is shown at the next check.
            if (one.localTime > now)
                return false;
            ServiceLog::Write("Notifications", "shown: " + one.note.title + " - " + one.note.text);
            return true;
        });
    }

    static inline LocalNotifications* current = nullptr;
    std::vector<std::string> channels;
    std::vector<Planned> planned;
    NotificationPermission permission = NotificationPermission::NotAsked;
};

// Registers the check during static initialisation, possibly before an instance exists, which is
// why Watch tests the pointer. The comma expression only gives the constant a value.
const bool areNotificationsRegistered [[maybe_unused]] = (Frame::Add(Phase::Device, &LocalNotifications::Watch), true);
} // namespace

std::unique_ptr<Notifications> Notifications::MakeLocal() { return std::make_unique<LocalNotifications>(); }
