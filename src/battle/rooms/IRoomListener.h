#pragma once

// Gets the events of a room, for traps, lamps and doors.
class IRoomListener {
public:
    virtual ~IRoomListener() = default;
    virtual void OnRoomActivate(bool state) = 0;
    virtual void OnRoomInited() = 0;
    virtual void OnRoomComplete() = 0;
};
