#include "battle/view/CFloatingTextController.h"
#include "battle/Battle.h"
#include "battle/CGameController.h"
#include "battle/CLevelController.h"
#include <charconv>

DESCRIBE(CFloatingTextController, CFloatingTextControllerBase)
END

void CFloatingTextController::Init() {
    CFloatingTextControllerBase::Init();
    if (!CGameController::IsNull() && Game().LevelController)
        Level().OnRoomChanged.AddListener(Bind<&CFloatingTextController::LevelControllerOnOnRoomChanged>(this));
}

void CFloatingTextController::LevelControllerOnOnRoomChanged(CRoomControllerBase*) { DiscardAll(); }

void CFloatingTextController::AddText(EFloatingTextPart pId, int pText, Vec3 pPosition) {
    char digits[12];
    char* end = std::to_chars(digits, digits + sizeof(digits), pText).ptr;
    AddText(pId, std::string_view(digits, end), pPosition);
}

void CFloatingTextController::AddText(EFloatingTextPart pId, std::string_view pText, Vec3 pPosition) {
    if (pId != EFloatingTextPart::None)
        AddText(static_cast<int>(pId), pText, pPosition);
}
