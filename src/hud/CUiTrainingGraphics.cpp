/*
 * Passes damage with its level time to the meter and rewrites the text when the whole-number
 * average changes. OnUpdate drops old entries, so the number falls again when the hits stop.
 */
#include "hud/CUiTrainingGraphics.h"
#include "engine/scene/NeededAttribute.h"
#include "platform/scene/Time.h"
#include "platform/text/Text.h"
#include "platform/ui/Text.h"

DESCRIBE(CUiTrainingGraphics, CExtendedBehaviour)
    FIELDS(damageText)
    ATTRIBUTES(NEEDED(damageText))
END

void CUiTrainingGraphics::Init(EArenaEvent event) {
    GetObject().SetActive(event == EArenaEvent::Training);
    Refresh();
}

void CUiTrainingGraphics::UpdateAverageDamage(int damage) {
    meter.Add(damage, Time::SinceLevelLoad());
    Refresh();
}

void CUiTrainingGraphics::OnUpdate() {
    if (meter.Expire(Time::SinceLevelLoad()))
        Refresh();
}

void CUiTrainingGraphics::Refresh() {
    // `shown` starts at -1, so the first call writes 0.
    if (meter.PerSecond() == shown)
        return;
    shown = meter.PerSecond();
    damageText->SetText(ToText(shown));
}
