/*
 * Keeps streams in order of arrival and closes the oldest when a 41st registers.
 */
#include "server/CNewConnections.h"

CNewConnections::CNewConnection::CNewConnection(CNewConnections& newConnections, TcpStream& stream)
    : newConnections(newConnections), stream(stream) {
    std::lock_guard lock(newConnections.mutex);
    newConnections.streams.push_back(&stream);
    if (newConnections.streams.size() <= MOST)
        return;
    newConnections.streams.front()->Close(); // makes the blocked read in its thread return
    newConnections.streams.pop_front();
}

// Harmless to repeat, or after the stream was pushed out: remove() then finds nothing.
void CNewConnections::CNewConnection::End() {
    std::lock_guard lock(newConnections.mutex);
    newConnections.streams.remove(&stream);
}
