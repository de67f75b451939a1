#pragma once
#include "engine/CEvent.h"
#include "engine/CExtendedBehaviour.h"

class CMenuCumulativeMarker;
class CTweener;
class Text;

ENUM(EMarkerDisplayType, int32_t, Number = 0, ExclamationMark = 1, Icon = 2)

// A badge that calls for attention: it shows and pulses while its value isn't 0 and nobody hides it.
class CMenuSourceMarker : public CExtendedBehaviour {
    DESCRIBED(CMenuSourceMarker)

public:
    virtual void Init();
    int Value() const { return value; }
    virtual void SetValue(int value) { Apply(value); }
    // Its owner hides it, or (override) the switch for all badges. It is seen when neither does.
    void SetInvisible(bool state, bool replacement);
    // Nobody hears of it any more: for rows that will soon show something else.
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
