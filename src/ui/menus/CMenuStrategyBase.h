#pragma once
#include "platform/content/Record.h"

class CMenuBase;

// The animation with which a menu opens and closes. Each menu has its own copy, which can hold run-time values.
class CMenuStrategyBase : public Record {
    DESCRIBED(CMenuStrategyBase)

public:
    virtual bool IsOpened() const = 0;
    virtual bool IsClosed() const = 0;
    // Returns an error message, or an empty text.
    virtual std::string IsValid(const CMenuBase& menu) const = 0;
    // During the content build: adds the components that the animation needs.
    virtual void Validate(CMenuBase&) const {}

    virtual void OnStartOpening(CMenuBase&) {}
    virtual void OnUpdateOpening(CMenuBase&) {}
    virtual void OnStopOpening(CMenuBase&) {}
    virtual void OnStartClosing(CMenuBase&) {}
    virtual void OnUpdateClosing(CMenuBase&) {}
    virtual void OnStopClosing(CMenuBase&) {}
    // Shows the open state without animation.
    virtual void OpenRaw(CMenuBase&) {}
};
