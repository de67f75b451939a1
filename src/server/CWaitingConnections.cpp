/*
 * Lists waiting streams by age under a mutex and, beyond the limit, ends the input of the oldest.
 */
#include "server/CWaitingConnections.h"

CWaitingConnections::CWaiting::CWaiting(CWaitingConnections& connections, TcpStream& stream)
    : connections(connections), stream(stream) {
    std::lock_guard lock(connections.mutex);
    connections.streams.push_back(&stream);
    if (connections.streams.size() <= connections.most)
        return;
    connections.streams.front()->EndInput(); // makes the blocked read in its thread return
    connections.streams.pop_front();
}

void CWaitingConnections::CWaiting::End() {
    std::lock_guard lock(connections.mutex);
    // Changes nothing when repeated or after being pushed out, so the destructor can call it too.
    connections.streams.remove(&stream);
}
