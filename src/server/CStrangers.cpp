/*
 * Limits the registered streams to MOST: under a shared mutex, a new CStay that exceeds it closes
 * the oldest one.
 */
#include "server/CStrangers.h"

CStrangers::CStay::CStay(CStrangers& strangers, TcpStream& stream) : strangers(strangers), stream(stream) {
    std::lock_guard lock(strangers.mutex);
    strangers.streams.push_back(&stream);
    if (strangers.streams.size() <= MOST)
        return;
    strangers.streams.front()->Close(); // ends the reading of its own thread
    strangers.streams.pop_front();
}

void CStrangers::CStay::End() {
    std::lock_guard lock(strangers.mutex);
    // Finds nothing if a newer stay has already pushed this one out.
    strangers.streams.remove(&stream);
}
