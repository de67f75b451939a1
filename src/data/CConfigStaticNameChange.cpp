#include "data/CConfigStaticNameChange.h"
#include "platform/text/Text.h"
#include "platform/text/Utf8.h"

bool CConfigStaticNameChange::IsAllowed(std::string_view name) {
    if (const int length = Length(name); length < minLength || length > maxLength)
        return false;
    while (!name.empty())
        if (bannedSymbols.find(static_cast<char16_t>(TakeCharacter(name))) != bannedSymbols.npos)
            return false;
    return true;
}
