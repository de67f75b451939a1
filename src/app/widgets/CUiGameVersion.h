#pragma once
#include "engine/CExtendedBehaviour.h"
#include <string>

class Text;

// Says which build this is, where it plays and who plays: for those who report a fault.
class CUiGameVersion final : public CExtendedBehaviour {
    DESCRIBED(CUiGameVersion)

public:
    static std::string Version();
    static std::string GetServerType();
    void RefreshText(std::string_view userId);

protected:
    void OnStart() override;

private:
    Ref<Text> text;
};
