#include "data/records/CConfigEquipVisual.h"
#include "data/records/BareModel.h"

DESCRIBE(CConfigEquipVisual, Record)
    FIELDS(Id, Model)
END

void CConfigEquipVisual::OnBuild(BuildReport& report) {
    bool isFirst = Id <= EEquipVisual::Priest_BootR_Default; // of the hero with whom everybody begins
    CompleteModel(Model, isFirst ? EBundleId::TutorialCore : EBundleId::Equpment, EnumName(Id), EnumName(Id), report);
}
