#pragma once
#include "platform/content/Record.h"

class CMenuBase;

// How a menu comes and goes. Each menu has a copy of its own, so run-time values may stand here.
class CMenuStrategyBase : public Record {
    DESCRIBED(CMenuStrategyBase)

public:
    virtual bool IsOpened() const = 0;
    virtual bool IsClosed() const = 0;
    // What is wrong with the menu, or nothing.
    virtual std::string IsValid(const CMenuBase& menu) const = 0;
    // While content is built: gives the menu what the transition needs.
    virtual void Validate(CMenuBase&) const {}

    virtual void OnStartOpening(CMenuBase&) {}
    virtual void OnUpdateOpening(CMenuBase&) {}
    virtual void OnStopOpening(CMenuBase&) {}
    virtual void OnStartClosing(CMenuBase&) {}
    virtual void OnUpdateClosing(CMenuBase&) {}
    virtual void OnStopClosing(CMenuBase&) {}
    // The opened look, at once.
    virtual void OpenRaw(CMenuBase&) {}
};
