/*
 * Adds typed ids and whole numbers to the base class's way of showing text. The using-declaration
 * is needed because the overloads declared here would otherwise hide the inherited AddText.
 */
#pragma once
#include "data/ids/EFloatingTextPart.h"
#include "ui/widgets/CFloatingTextControllerBase.h"

class CRoomControllerBase;

// Damage numbers and short messages above the fighters.
class CFloatingTextController final : public CFloatingTextControllerBase {
    DESCRIBED(CFloatingTextController)

public:
    using CFloatingTextControllerBase::AddText;

    void Init() override;
    void AddText(EFloatingTextPart id, int text, Vec3 position);
    void AddText(EFloatingTextPart id, std::string_view text, Vec3 position);

private:
    void LevelControllerOnOnRoomChanged(CRoomControllerBase* room);
};
