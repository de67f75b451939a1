#pragma once

// Who follows a room's life: traps, lamps, doors.
class IRoomListener {
public:
    virtual ~IRoomListener() = default;
    virtual void OnRoomActivate(bool state) = 0;
    virtual void OnRoomInited() = 0;
    virtual void OnRoomComplete() = 0;
};
