/*
 * Completes a model on build, with a bundle and a recipe name derived from its Id.
 */
#include "data/records/CConfigEquipVisual.h"
#include "data/records/CompleteModel.h"

DESCRIBE(CConfigEquipVisual, Record)
    FIELDS(Id, Model)
END

void CConfigEquipVisual::OnBuild(BuildContext& context) {
    // Relies on the order of EEquipVisual: values above this one go to the Equpment bundle.
    bool isFirst = Id <= EEquipVisual::Priest_BootR_Default; // a part of the first champion
    std::string recipe = EnumName(Id);
    std::erase(recipe, '_'); // for companions: "MinionDrone"
    // The recipe is spelled with one f, so removing the underscore isn't enough.
    if (Id == EEquipVisual::Minion_Sheriff)
        recipe = "MinionSherif";
    CompleteModel(Model, isFirst ? EBundleId::TutorialCore : EBundleId::Equpment, EnumName(Id), recipe, context,
                  "hero/clothing");
}
