#include "net/wire/KLC.h"
#include "platform/storage/Secret.h"

const KLC& KLC::Instance() {
    static const KLC keys{Secret("r1", 32), Secret("r2", 16), Secret("r3", 8), Secret("r4", 24)};
    return keys;
}
