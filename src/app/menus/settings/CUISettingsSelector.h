/*
 * Holds the stepping and display for settings with a short list of values; a subclass only
 * overrides value, data and SaveValue.
 */
#pragma once
#include "app/menus/settings/CUISettingsElementBase.h"

class Button;
class Text;

// A setting with a few values, and two buttons to switch between them.
class CUISettingsSelector : public CUISettingsElementBase {
    DESCRIBED(CUISettingsSelector)

public:
    struct CSelectorData {
        // Compared with value(); among duplicates, the first entry would win.
        int Id;
        std::string_view LangKey;
    };
    void Init() override;
    void Refresh() override;
    void SetValue(int newValue);
    void OnBuild(BuildContext& context);
    void button_MoveNext() { Move(1); }
    void button_MovePrev() { Move(-1); }

protected:
    virtual int value() const = 0; // as stored
    // Must not be empty, and must point to storage that outlives the call.
    virtual std::span<const CSelectorData> data() const = 0;
    virtual void SaveValue(int newValue) = 0;

private:
    void InitCurrentIndex();
    void Move(int step);

    // authored
    Ref<Text> text;
    // If false, LangKey itself is shown.
    bool useLocalizations = true;
    Ref<Button> previousButton;
    Ref<Button> nextButton;

    int currentIndex = 0;
};
