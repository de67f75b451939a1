/*
 * Holds the events and values of a bank and finds them by id. OnLoad sorts the events, and both
 * the binary search in Find and the duplicate check in OnBuild, which compares neighbours, depend
 * on that order. The values aren't sorted.
 */
#include "platform/sound/SoundBank.h"
#include "platform/content/BuildContext.h"
#include "platform/text/Text.h"
#include <algorithm>

DESCRIBE(SoundChoice)
    FIELDS(state, note, clips, volume, pitch)
END

DESCRIBE(SoundEvent)
    FIELDS(id, note, clips, volume, pitch, loop, group, fade, apart, climb, inHarmony, silences, interlude, by, choices,
           lasts, music)
END

DESCRIBE(SoundValue)
    FIELDS(id, level, decibels)
END

DESCRIBE(SoundBank, Record)
    FIELDS(events, values)
END

void SoundBank::OnLoad() { std::ranges::stable_sort(events, {}, &SoundEvent::id); }

void SoundBank::OnBuild(BuildContext& context) {
    for (size_t i = 1; i < events.size(); i++)
        if (events[i].id == events[i - 1].id)
            context.Error("the sound event " + ToText(events[i].id) + " exists twice", this);
    for (const SoundEvent& event : events)
        if (event.inHarmony && event.pitch.x != event.pitch.y)
            context.Error("the sound event " + ToText(event.id) + " is in harmony, so its pitch can't be random", this);
}

const SoundEvent* SoundBank::Find(uint32_t event) const {
    // The sort is stable, so of several events with the same id the first in the record is found.
    // Id 0 finds nothing, even if an event has it.
    auto found = std::ranges::lower_bound(events, event, {}, &SoundEvent::id);
    return event && found != events.end() && found->id == event ? &*found : nullptr;
}

const SoundValue* SoundBank::FindValue(uint32_t id) const { return FindIn(values, id, &SoundValue::id); }
