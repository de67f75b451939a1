#include "engine/texts/ToLocalUpper.h"
#include "engine/texts/CTranslation.h"
#include "platform/text/Text.h"

// In Turkish, the capital of i is İ.
std::string ToLocalUpper(std::string_view text) {
    if (CTranslation::IsNull() || CTranslation::Instance()->CurrentLanguage() != "tr")
        return Upper(text);
    std::string dotted;
    for (char letter : text)
        letter == 'i' ? dotted += "İ" : dotted += letter;
    return Upper(dotted);
}
