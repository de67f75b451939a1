/*
 * Switches an object on or off depending on whether lighting is being baked. An object without a
 * chosen state is left as it is, with a message in the log.
 */
#include "engine/scene/CLightmappDisable.h"
#include "platform/core/Log.h"

DESCRIBE(CLightmappDisable, Component)
    FIELDS(Notes, StateForLightmapping)
END

void CLightmappDisable::SetState(bool baking) {
    SceneObject& object = GetObject();
    bool before = object.IsActive();
    if (StateForLightmapping == ELightmappState::None)
        Log::Info("U objektu(" + std::string(Name()) +
                  ") neni nastaven spravne parametr na komponente CLightmappDisable");
    else
        object.SetActive(baking == (StateForLightmapping == ELightmappState::Enable));
    if (!baking && object.IsActive() != before)
        Log::Info("CLightmappDisable object set to oposite state");
}
