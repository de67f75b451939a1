#pragma once
#include "ui/menus/CMenuBase.h"

// A message that waits for its turn by priority. It stands beside the opened menus, never among them.
class CPopupBase : public CMenuBase {
    DESCRIBED(CPopupBase)

public:
    int Priority() const { return priority; }

protected:
    void OnOpen() override {}
    void OnClose() override;
    void ReportClosed() override;

private:
    // authored; the highest comes first
    int priority = 0;
};
