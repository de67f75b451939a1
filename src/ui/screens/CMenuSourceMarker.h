#pragma once
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"
#include "ui/screens/EMarkerStaticId.h"

class CMenuCumulativeMarker;
class CTweener;
class Text;

ENUM(EMarkerDisplayType, int32_t, Number = 0, ExclamationMark = 1, Icon = 2)

// A badge on a button or tab that shows a number or a sign. Visible while its value isn't 0.
class CMenuSourceMarker : public CExtendedBehaviour {
    DESCRIBED(CMenuSourceMarker)

public:
    virtual void Init();
    void Init(EMarkerStaticId total); // its value counts in this badge of the main menu, too
    int Value() const { return value; }
    virtual void SetValue(int value) { Apply(value); }
    // Two independent switches: one for its owner, one (replacement) to hide all badges at once. It is visible if
    // neither is set.
    void SetInvisible(bool state, bool replacement = false);
    // Removes all listeners. For pooled rows that will show something else.
    void Unregister();

    CEvent<> ValueChanged;

protected:
    void OnDestroy() override;
    void Apply(int newValue);

private:
    friend class CMenuCumulativeMarker;
    void OnValueChanged();
    bool IsShown() const { return value != 0 && !invisible && !invisibleOverride; }
    void Show(bool anew);

    // authored
    EMarkerDisplayType displayType = EMarkerDisplayType::Number;
    Ref<Text> text;

    int value = 0;
    Ref<CMenuCumulativeMarker> parentMarker;
    bool inited = false;
    bool invisible = false;
    bool invisibleOverride = false;
    Ref<CTweener> tweener;
};
