/*
 * Fetches the four keys through Secret whenever an instance is requested.
 */
#include "net/wire/KLC.h"
#include "platform/storage/Secret.h"

KLC KLC::Instance() { return {Secret("r1", 32), Secret("r2", 16), Secret("r3", 8), Secret("r4", 24)}; }
