#pragma once
#include "engine/CExtendedBehaviour.h"
#include <string>
#include <string_view>

class Text;

// A number in a row of values. It counts to a new value with a small punch, and is hidden if the item has no such
// value.
//
//     gain->SetNumber(isMaxLevel ? NAN : 3, "+0;-#", "", "", true);
class CSwitchableNumber final : public CExtendedBehaviour {
    DESCRIBED(CSwitchableNumber)

public:
    void SetVisible(bool state);
    // pattern: see ToText. NAN hides the number.
    void SetNumber(float number, std::string_view pattern, std::string_view prefix, std::string_view postfix,
                   bool animate);

private:
    struct SFormat {
        std::string pattern, prefix, postfix;
        std::string Of(float number) const;
    };
    Routine DoAnimate(float from, float to);

    // authored
    Ref<Text> text;
    float updateDuration = 0.5f;

    float current = 0;
    SFormat format;
    RoutineHandle count;
};
