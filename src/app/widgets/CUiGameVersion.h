#pragma once
#include "engine/CExtendedBehaviour.h"
#include <string>

class Text;

// Shows build, room and player id, for bug reports.
class CUiGameVersion final : public CExtendedBehaviour {
    DESCRIBED(CUiGameVersion)

public:
    static std::string Version();
    static std::string GetServerType();
    void RefreshText(std::string_view userId);

protected:
    void OnStart() override;

private:
    void Refresh();

    Ref<Text> text;
};
