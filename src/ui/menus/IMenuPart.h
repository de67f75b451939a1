#pragma once

// What hangs below a menu and follows its opening and closing.
class IMenuPart {
public:
    virtual ~IMenuPart() = default;
    virtual void InitMenuPart() = 0;
    virtual void OnMenuOpenStart() = 0;
    virtual void OnMenuOpenEnd() = 0;
    virtual void OnMenuCloseStart() = 0;
    virtual void OnMenuCloseEnd() = 0;
};
