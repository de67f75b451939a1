/*
 * Lists the fields of a crate and, on build, fills the sprites and the model that it leaves open,
 * by a name made from its type.
 */
#include "data/records/CConfigCrate.h"
#include "data/records/CompleteModel.h"
#include "platform/content/BuildContext.h"
#include "platform/render/Sprite.h"

DESCRIBE(CConfigCrate, Record)
    FIELDS(type, moves, graphics2D, graphics2DSmall, graphics3D)
END

void CConfigCrate::OnBuild(BuildContext& context) {
    std::string name = "Crate" + EnumName(type);
    // Both sprites fall back to the same picture; one that is already set is kept.
    for (Ref<Sprite>* sprite : {&graphics2D, &graphics2DSmall})
        if (!*sprite)
            *sprite = Content::Load<Sprite>("picture:" + name);
    CompleteModel(graphics3D, EBundleId::MainMenuCore, name, name, context, "crates/" + moves);
}
