/*
 * Replaces the current scene with a blank one, destroys all objects but its own, frees unused
 * content and quits. Its own object has to stay until the end, because it runs the routine that
 * does the rest.
 */
#include "app/CExitAppBehaviour.h"
#include "app/CBaseGame.h"
#include "data/CResources.h"
#include "data/records/CConfigScene.h"
#include "platform/scene/App.h"
#include "platform/scene/Find.h"
#include "platform/scene/Scenes.h"

DESCRIBE(CExitAppBehaviour, CExtendedBehaviour)
END

void CExitAppBehaviour::ExitApp() {
    StopRoutines();
    Scenes::LoadAsync(CResources::GetSceneConfig(ESceneId::Blank)->sceneName).Done().Add(Bind(this, [this] {
        StartRoutine(KillAll());
    }));
}

Routine CExitAppBehaviour::KillAll() {
    co_await NextFrame();
    CBaseGame::SetDestroyed(true); // nothing that is destroyed now may create a new root
    for (SceneObject* object : Find::Everything())
        if (object != &GetObject())
            Destroy(object);
    co_await NextFrame();
    co_await Scenes::FreeUnused();
    co_await NextFrame();
    App::Quit();
}
