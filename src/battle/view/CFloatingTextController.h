#pragma once
#include "data/ids/EFloatingTextPart.h"
#include "ui/widgets/CFloatingTextControllerBase.h"

class CRoomControllerBase;

// What a blow has cost, and other short news, above whom they concern.
class CFloatingTextController final : public CFloatingTextControllerBase {
    DESCRIBED(CFloatingTextController)

public:
    using CFloatingTextControllerBase::AddText;

    void Init() override;
    void AddText(EFloatingTextPart pId, int pText, Vec3 pPosition);
    void AddText(EFloatingTextPart pId, std::string_view pText, Vec3 pPosition);

private:
    void LevelControllerOnOnRoomChanged(CRoomControllerBase* room);
};
