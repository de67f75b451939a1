/*
 * Turns ids and numbers into the text calls of the base class, and discards all texts when the
 * room changes. Without a battle event to listen to, Init skips that subscription.
 */
#include "battle/view/CFloatingTextController.h"
#include "battle/Battle.h"
#include <charconv>

DESCRIBE(CFloatingTextController, CFloatingTextControllerBase)
END

void CFloatingTextController::Init() {
    CFloatingTextControllerBase::Init();
    if (auto* changed = CurrentBattle::OnRoomChanged())
        changed->AddListener(Bind<&CFloatingTextController::LevelControllerOnOnRoomChanged>(this));
}

void CFloatingTextController::LevelControllerOnOnRoomChanged(CRoomControllerBase*) { DiscardAll(); }

void CFloatingTextController::AddText(EFloatingTextPart id, int text, Vec3 position) {
    // Enough for the longest int, -2147483648, with its 11 characters, so the conversion can't
    // fail.
    char digits[12];
    char* end = std::to_chars(digits, digits + sizeof(digits), text).ptr;
    AddText(id, std::string_view(digits, end), position);
}

void CFloatingTextController::AddText(EFloatingTextPart id, std::string_view text, Vec3 position) {
    if (id != EFloatingTextPart::None)
        AddText(static_cast<int>(id), text, position);
}
