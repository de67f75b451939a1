/*
 * Checks player names, first their length and then each character against the banned ones, and
 * stops at the first failure.
 */
#include "data/CConfigStaticNameChange.h"
#include "platform/text/Text.h"
#include "platform/text/Utf8.h"

bool CConfigStaticNameChange::IsAllowed(char32_t character) { return !Contains(bannedSymbols, character); }

bool CConfigStaticNameChange::IsAllowed(std::string_view name) {
    if (const int length = Length(name); length < minLength || length > maxLength)
        return false;
    // TakeCharacter also removes the character from the view, which ends the loop.
    while (!name.empty())
        if (!IsAllowed(TakeCharacter(name)))
            return false;
    return true;
}
