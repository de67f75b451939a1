/*
 * Gives the player an identity without a sign-in: a configured uid comes before the device's own,
 * and Login reports success before it returns.
 */
#include "net/client/CDeviceId.h"
#include "app/config/CConfigServer.h"
#include "data/CNameGenerator.h"
#include "net/records/CGameCenterAuth.h"
#include "platform/device/Device.h"

std::optional<CGameCenterAuth> IAuthorizationService::GameCenterAuth() const { return {}; }

std::string CDeviceId::UserId() const {
    const CConfigServer* config = CConfigServer::Instance();
    // No config, or an empty customUid, means the device id.
    return config && !config->customUid.empty() ? config->customUid : Device::UniqueId();
}

std::string CDeviceId::NickName() const { return CNameGenerator::GetName(); }

void CDeviceId::Login(std::function<void()> onInit, std::function<void()>) {
    if (onInit)
        onInit();
}
