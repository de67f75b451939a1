/*
 * Stores the run's purchases as JSON text under a single preferences key, so each save replaces
 * the previous one.
 */
#include "run/CPersistentIngamePurchases.h"
#include "engine/CPlayerPrefsX.h"
#include "platform/core/Log.h"
#include "platform/storage/Json.h"

static constexpr std::string_view key = "igp";

void CPersistentIngamePurchases::SavePersistentData(const std::optional<CTransportIngamePurchases>& record) {
    if (record)
        CPlayerPrefsX::SetString(key, Json::Write(*record));
    else
        CPlayerPrefsX::DeleteKey(key);
}

std::optional<CTransportIngamePurchases> CPersistentIngamePurchases::GetPersistentData() {
    std::string text = CPlayerPrefsX::GetString(key);
    if (text.empty())
        return {};
    auto record = Json::Read<CTransportIngamePurchases>(text);
    // Damaged text is logged, and the caller gets the same empty result as without purchases. The
    // stored text isn't deleted here.
    if (!record)
        Log::Error("The saved purchases of the run are damaged");
    return record;
}
