#include "battle/input/CInput.h"
#include "engine/CPlatform.h"
#include "platform/device/Device.h"
#include "platform/scene/Frame.h"
#include <map>

// Keys must keep their address: listeners to their event may store it.
static std::map<EInputAxis, CVirtualAxis> axisDb{{EInputAxis::Move, {}}};
static std::map<EInputKey, CVirtualKey> keysDb;
// Frame numbers start again with each start, so an old key press could count again.
static void ReleaseKeys() {
    for (auto& [id, key] : keysDb)
        key = {};
}
static const bool isRegistered [[maybe_unused]] = (Frame::AddReset(ReleaseKeys), true);

bool CInput::IsMobile() { return CPlatform::IsMobileDevice || Device::IsMobile(); }

void CInput::SetAxisValue(EInputAxis axis, Vec2 value) { axisDb[axis].SetVal(value); }

CVirtualAxis* CInput::GetAxis(EInputAxis axis) {
    auto found = axisDb.find(axis);
    return found == axisDb.end() ? nullptr : &found->second;
}

CVirtualKey& CInput::GetVirtualKey(EInputKey key) { return keysDb[key]; }

bool CInput::GetKeyDown(EInputKey key) {
    auto found = keysDb.find(key);
    return found != keysDb.end() && found->second.Down();
}
