#pragma once
#include "data/ids/EProductId.h"
#include "services/CRemoteConfigBase.h"
#include "services/ERemoteConfigKeys.h"

// The game's remote config. Access it through CCloudServices::remoteConfig.
class CRemoteConfig final : public CRemoteConfigBase<ERemoteConfigKeys> {
public:
    Task<> Init() override;
    bool IsPredictedSpender() const;
    EProductId GetBattlePassProductId() const;

private:
    bool isInited = false;
};
