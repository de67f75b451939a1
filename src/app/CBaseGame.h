/*
 * Declares the one root object through which other code reaches the game's services. Its members
 * are filled in steps: plain objects by the constructor, components by CollectComponents, and the
 * rest during Init. The getters that return references don't check for an empty member, so each
 * may be called only after its step. As an IBundleHost the class also offers bundle code the
 * language, the dialogs and the bundle manager through an interface.
 */
#pragma once
#include "app/bundles/IBundleHost.h"
#include "engine/CSingleton.h"
#include "engine/bundles/SBundleLink.h"
#include "platform/scene/Time.h"
#include <memory>
#include <string>

// Declared only, so that including this header doesn't pull in every service; code that uses a
// getter's result includes that class itself.
class CAdsManagerVq;
class CAttribution;
class CBundleManager;
class CChurnPrediction;
class CConnectingScreen;
class CGameInfo;
class CInterstitialHandler;
class CLocalUserInfo;
class CMenuManagerPersistent;
class CNotificationsVq;
class COfferWall;
class COverridePlayerTutorialPreset;
class CPersistentPlayerInfo;
class CPoolHolder;
class CPurchasing;
class CRunOnMainThread;
class CSceneManager;
class CSeasonManager;
class CServerHits;
class CSettings;
class CShop;
class CSocialNetwork;
class CSpriteBlackboard;
class CTimeHandler;
class CTutorialBundleLoader;
class Scene;

// The root of the game: holds everything that outlives a scene.
class CBaseGame final : public CSingleton<CBaseGame>, public IBundleHost {
    DESCRIBED(CBaseGame)

public:
    static constexpr CSingletonAttribute singleton{"Singletons/_BaseGame", true};

    CBaseGame();
    ~CBaseGame() override;

    // Scenes, menus, content
    CSceneManager& SceneManager() const { return *sceneManager; }
    CConnectingScreen& ConnectingScreen() const { return *connectingScreen; }
    CMenuManagerPersistent& PersistentMenuManager() const { return *persistentMenuManager; }
    // Call only if the template contains a CGameInfo, because none is added by default.
    CGameInfo& GameInfo() const { return *gameInfo; }
    // Comes from the template, where it is marked as needed; no default is made for it.
    CSpriteBlackboard& SpriteBlackboard() const { return *spriteBlackboard; }
    // Null until the components have been collected, so early callers can test it.
    // GetBundleManager() gives the same object as a reference.
    CBundleManager* BundleManager() const { return bundleManager.Get(); }
    CTutorialBundleLoader& TutorialBundleLoader() const { return *tutorialBundleLoader; }
    CPoolHolder& Pool() const { return *pool; }
    CSeasonManager* SeasonManager() const { return seasonManager.Get(); }
    CTimeHandler& TimeHandler() const { return *timeHandler; }
    CSettings& Settings() const { return *settings; }
    void LoadShaderVariants(); // once, so that no shader is compiled during a fight

    // Account, loadout, purchases
    CServerHits& ServerHits() const { return *serverHits; }
    // Exists only from Init on, unlike PersistentPlayerInfo(), which the constructor makes.
    CLocalUserInfo& LocalUserInfo() const { return *localUserInfo; }
    CPersistentPlayerInfo& PersistentPlayerInfo() const { return *persistentPlayerInfo; }
    // Can be null if the template sets no preset.
    COverridePlayerTutorialPreset* TutorialLoadoutPresset() const { return tutorialLoadoutPresset.Get(); }
    CShop& Shop() const { return *shop; }
    CPurchasing& Purchasing() const { return *purchasing; }

    // External services
    CAdsManagerVq& Ads() const { return *ads; }
    CInterstitialHandler& InterstitialHandler() const { return *interstitialHandler; }
    COfferWall& OfferWall() const { return *offerWall; }
    void InitializeAdsProvider(const std::string& userId); // call when the server has sent the user id
    CNotificationsVq& Notifications() const { return *notifications; }
    void TryPermitNotifications(); // asks the player, unless notifications are already allowed
    CAttribution& Attribution() const { return *attribution; }
    CSocialNetwork& SocialNetwork() const { return *socialNetwork; }
    CChurnPrediction& ChurnPrediction() const { return *churnPrediction; }
    CRunOnMainThread& RunOnMainThread() const { return *runOnMainThread; }

    static void ExitApp(); // shuts down properly
    // In UTC, taken during Init after the first services have been set up, so slightly later than
    // the launch of the app.
    TimePoint GameStartTime() const { return gameStartTime; }
    bool EnablesFootsteps() const; // for the active scene; true if it has no config

    bool ConnectingScreenPassed = false; // since the app started; false if a scene was opened directly
    // Has the same effect as a change to or from one of the two start scenes.
    void SetConnectingScreenPassed() { ConnectingScreenPassed = true; }
    // Tells how the game was started, not whether there is a connection: true until
    // ConnectingScreenPassed is set.
    bool OfflineMode() const { return !ConnectingScreenPassed; }
    bool AccountMigrationExecutedInThisSession = false; // to a new login: no free gold is offered then

    CBundleManager& GetBundleManager() override { return *bundleManager; }
    ELanguage GetLanguage() override;
    // The button loads the connecting screen, and the current menu is closed for the dialog.
    // ShowDialog has no such action on its button.
    void ShowRestartDialog(std::string_view textKey, int argument, std::string_view buttonKey) override;
    void ShowDialog(std::string_view textKey) override;

protected:
    // The order of the calls inside matters: the components come first, since nearly all later
    // steps use them.
    void Init() override;
    void OnFocus(bool focused) override;
    void OnPause(bool paused) override;
    void OnQuit() override;
    // Undoes the two registrations made in Init, saves the local user info, and then lets the base
    // class finish.
    void OnDestroy() override;

private:
    void CollectComponents();
    // Continues in the next frame, so purchasing isn't initialised yet when Init returns.
    Routine InitPurchasing();
    void SceneManagerOnActiveSceneChanged(Scene* previous, Scene* next);

    // from the template, or added with defaults
    Ref<CPoolHolder> pool;
    Ref<CBundleManager> bundleManager;
    Ref<CMenuManagerPersistent> persistentMenuManager;
    Ref<CSpriteBlackboard> spriteBlackboard;
    Ref<CSceneManager> sceneManager;
    // Authored in the template, like spriteBlackboard, debugConsole and shaderCollection;
    // CollectComponents leaves these four alone.
    Ref<COverridePlayerTutorialPreset> tutorialLoadoutPresset;
    Ref<CGameInfo> gameInfo;
    Ref<CAttribution> attribution;
    Ref<CRunOnMainThread> runOnMainThread;
    Ref<COfferWall> offerWall;
    Ref<CSeasonManager> seasonManager;
    Ref<SceneObject> debugConsole; // a template; shows the log to developers
    // Only a link; LoadShaderVariants loads the shaders behind it.
    SBundleLink shaderCollection;

    // These four are filled by CollectComponents as well.
    Ref<CServerHits> serverHits;
    Ref<CAdsManagerVq> ads;
    Ref<CTimeHandler> timeHandler;
    Ref<CConnectingScreen> connectingScreen;

    // The constructor makes the seven objects from here to churnPrediction, in the order of
    // declaration, so moving a line changes the order in which they are created and destroyed.
    std::unique_ptr<CSocialNetwork> socialNetwork;
    std::unique_ptr<CPersistentPlayerInfo> persistentPlayerInfo;
    std::unique_ptr<CSettings> settings;
    std::unique_ptr<CPurchasing> purchasing;
    std::shared_ptr<CInterstitialHandler> interstitialHandler;
    std::unique_ptr<CTutorialBundleLoader> tutorialBundleLoader;
    std::unique_ptr<CChurnPrediction> churnPrediction;
    // This and the next two are empty until Init creates them.
    std::unique_ptr<CLocalUserInfo> localUserInfo;
    std::unique_ptr<CShop> shop;
    std::shared_ptr<CNotificationsVq> notifications;
    TimePoint gameStartTime;
    // Set by the first call of LoadShaderVariants and not cleared again.
    bool shadersLoaded = false;
};
