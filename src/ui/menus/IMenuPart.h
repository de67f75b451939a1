#pragma once

// A component below a menu that is notified when the menu opens and closes.
class IMenuPart {
public:
    virtual ~IMenuPart() = default;
    virtual void InitMenuPart() = 0;
    virtual void OnMenuOpenStart() = 0;
    virtual void OnMenuOpenEnd() = 0;
    virtual void OnMenuCloseStart() = 0;
    virtual void OnMenuCloseEnd() = 0;
};
