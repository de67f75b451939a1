#pragma once
#include "app/bundles/IBundleHost.h"
#include "engine/CSingleton.h"
#include "platform/scene/Time.h"
#include <memory>

class CBundleManager;
class CLocalUserInfo;
class CMenuManagerPersistent;
class CPersistentPlayerInfo;
class CPoolHolder;
class CSeasonManager;
class CServerHits;
class CSettings;
class CShop;
class CTimeHandler;

// The root of the whole game: what outlives every scene hangs here.
class CBaseGame final : public CSingleton<CBaseGame>, public IBundleHost {
    DESCRIBED(CBaseGame)

public:
    static constexpr CSingletonAttribute singleton{"Singletons/_BaseGame", true};

    CBaseGame();
    ~CBaseGame() override;

    CSettings& Settings() const { return *settings; }
    CBundleManager* BundleManager() const { return bundleManager.Get(); }
    CPoolHolder& Pool() const { return *pool; }
    CTimeHandler& TimeHandler() const { return *timeHandler; }
    CMenuManagerPersistent& PersistentMenuManager() const { return *persistentMenuManager; }
    CServerHits& ServerHits() const { return *serverHits; }
    void SetActiveServerWaitingScreen(bool state); // takes every touch while an answer is awaited
    CLocalUserInfo& LocalUserInfo() const { return *localUserInfo; }
    CShop& Shop() const { return *shop; }
    CSeasonManager* SeasonManager() const { return seasonManager.Get(); }
    CPersistentPlayerInfo& PersistentPlayerInfo() const { return *persistentPlayerInfo; }
    TimePoint GameStartTime() const { return gameStartTime; }
    bool EnablesFootsteps() const; // in the scene that is played; yes without a record of it

    bool ConnectingScreenPassed = false; // since the app started

    CBundleManager& GetBundleManager() override { return *bundleManager; }
    ELanguage GetLanguage() override;
    void ShowRestartDialog(std::string_view textKey, int argument, std::string_view buttonKey) override;
    void OnChapterArrived() override {}

protected:
    void Init() override;
    void OnDestroy() override;

private:
    Ref<CBundleManager> bundleManager;
    Ref<CPoolHolder> pool;
    Ref<CTimeHandler> timeHandler;
    Ref<CMenuManagerPersistent> persistentMenuManager;
    Ref<CSeasonManager> seasonManager;
    Ref<CServerHits> serverHits;
    Ref<SceneObject> serverWaitingScreen; // authored
    std::unique_ptr<CSettings> settings;
    std::unique_ptr<CPersistentPlayerInfo> persistentPlayerInfo;
    std::unique_ptr<CLocalUserInfo> localUserInfo;
    std::unique_ptr<CShop> shop;
    TimePoint gameStartTime;
};
