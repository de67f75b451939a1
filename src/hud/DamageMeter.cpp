/*
 * Keeps a running sum over a ring of hits: Add writes at one index, and Expire follows with the
 * other.
 */
#include "hud/DamageMeter.h"

void DamageMeter::Add(int damage, float now) {
    // Takes out what the slot still holds, which is 0 after it has expired.
    bufferSum += damage - buffer[bufferIndex];
    buffer[bufferIndex] = damage;
    timeBuffer[bufferIndex] = now + TIME_OFFSET;
    bufferIndex = (bufferIndex + 1) % BUFFER_SIZE;
}

bool DamageMeter::Expire(float now) {
    bool hasChanged = false;
    // Entries are in time order, so the first one that is free or still valid ends the search.
    for (; timeBuffer[timeBufferIndex] != 0 && timeBuffer[timeBufferIndex] < now;
         timeBufferIndex = (timeBufferIndex + 1) % BUFFER_SIZE) {
        bufferSum -= buffer[timeBufferIndex];
        buffer[timeBufferIndex] = 0;
        timeBuffer[timeBufferIndex] = 0;
        hasChanged = true;
    }
    return hasChanged;
}
