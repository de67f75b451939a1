#pragma once
#include "engine/CSingleton.h"
#include "platform/scene/Time.h"
#include <memory>

class CBundleManager;
class CMenuManagerPersistent;
class CPersistentPlayerInfo;
class CPoolHolder;
class CSeasonManager;
class CTimeHandler;

// The root of the whole game: what outlives every scene hangs here.
class CBaseGame final : public CSingleton<CBaseGame> {
    DESCRIBED(CBaseGame)

public:
    static constexpr CSingletonAttribute singleton{"Singletons/_BaseGame", true};

    CBaseGame();
    ~CBaseGame() override;

    CBundleManager* BundleManager() const { return bundleManager.Get(); }
    CPoolHolder& Pool() const { return *pool; }
    CTimeHandler& TimeHandler() const { return *timeHandler; }
    CMenuManagerPersistent& PersistentMenuManager() const { return *persistentMenuManager; }
    CSeasonManager* SeasonManager() const { return seasonManager.Get(); }
    CPersistentPlayerInfo& PersistentPlayerInfo() const { return *persistentPlayerInfo; }
    TimePoint GameStartTime() const { return gameStartTime; }
    bool EnablesFootsteps() const; // in the scene that is played; yes without a record of it

    bool ConnectingScreenPassed = false; // since the app started

protected:
    void Init() override;

private:
    Ref<CBundleManager> bundleManager;
    Ref<CPoolHolder> pool;
    Ref<CTimeHandler> timeHandler;
    Ref<CMenuManagerPersistent> persistentMenuManager;
    Ref<CSeasonManager> seasonManager;
    std::unique_ptr<CPersistentPlayerInfo> persistentPlayerInfo;
    TimePoint gameStartTime;
};
