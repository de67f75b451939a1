#pragma once

// Gets the events of a room, for traps, lamps and doors.
class IRoomListener {
public:
    virtual ~IRoomListener() = default;
    virtual void OnRoomActivate(bool state) = 0; // the hero enters or leaves; also with false after OnRoomInited
    virtual void OnRoomInited() = 0;             // the level starts: the hero isn't in this room yet
    virtual void OnRoomComplete() = 0;
};
