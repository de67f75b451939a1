#pragma once
#include "ui/menus/CMenuBase.h"

// A message from a queue ordered by priority. Popups are shown independently of the open menus.
class CPopupBase : public CMenuBase {
    DESCRIBED(CPopupBase)

public:
    int Priority() const { return priority; }

protected:
    void OnOpen() override {}
    void OnClose() override;
    void ReportClosed() override;

private:
    // authored; higher ones are shown first
    int priority = 0;
};
