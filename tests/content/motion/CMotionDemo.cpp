/*
 * Fills three grids with endlessly repeating animations and a list with sound buttons, all once at
 * the start. AddCell makes the labelled cells for the grids. Eases and clips are left to loops of
 * the tween and the clip player, while each punch has a routine of its own that starts it again.
 */
#include "tests/content/motion/CMotionDemo.h"
#include "platform/animation/ClipPlayer.h"
#include "platform/content/Content.h"
#include "platform/scene/Time.h"
#include "platform/sound/Sound.h"
#include "platform/sound/SoundBank.h"
#include "platform/text/Text.h"
#include "platform/ui/Button.h"
#include "platform/ui/Text.h"
#include "platform/ui/Tweens.h"

DESCRIBE(CMotionDemo, Component)
    FIELDS(cell, struck, sound, eases, punches, clips, sounds, swing, bank)
    HANDLERS(toggle_GameTime)
END

namespace {
// One cell of the punch grid: the tween function to call and its arguments, apart from the
// duration, which is the same for each.
struct Punch {
    const char* name;
    Tween (*make)(Transform*, Vec3, float, int, float);
    Vec3 amount;
    int swings;
    float elasticity;
};
const Punch punchKinds[] = {
    {"Move", Tweens::PunchMove, {20, 0, 0}, 0, 0},
    {"Move stiffly", Tweens::PunchMove, {20, 0, 0}, 10, 0},
    {"Move in jelly", Tweens::PunchMove, {20, 0, 0}, 10, 1},
    {"Grow", Tweens::PunchScale, {0.4f, 0.4f, 0}, 0, 0},
    {"Grow in jelly", Tweens::PunchScale, {0.4f, 0.4f, 0}, 8, 0.6f},
    {"Swing", Tweens::PunchRotate, {0, 0, 40}, 8, 1},
};

// One way to play the swing clip. Speed -1 plays it backwards, and 0.5 makes it take twice as
// long.
struct Mode {
    const char* name;
    WrapKind wrap;
    float speed;
};
constexpr Mode modes[] = {{"Loop", WrapKind::Loop, 1},
                          {"Loop back", WrapKind::Loop, -1},
                          {"Once, then again", WrapKind::Once, 1},
                          {"Hold", WrapKind::Hold, 0.5f}};
} // namespace

void CMotionDemo::OnStart() {
    // Loaded before the sound buttons exist, so that a click can post its event.
    Sound::LoadBank(bank);
    ShowEases();
    ShowPunches();
    ShowClips();
    ListSounds();
}

// A scale of 0 stops game time. The punches go on, because both their tween and their pause use
// real time.
void CMotionDemo::toggle_GameTime(bool runs) { Time::SetScale(runs ? 1 : 0); }

SceneObject& CMotionDemo::AddCell(const Ref<SceneObject>& kind, RectTransform& grid, std::string_view name) {
    SceneObject& made = *Instantiate(kind, &grid);
    made.InChildren<Text>()->SetText(name);
    return made;
}

void CMotionDemo::ShowEases() {
    for (EaseKind kind : EnumValues<EaseKind>()) {
        auto* dot = static_cast<RectTransform*>(AddCell(cell, *eases, EnumName(kind)).GetTransform().Find("Way/Dot"));
        // The dot swings between its authored x and 128 further right, for instance from 10 to 138
        // and back; -1 loops without end.
        Tweens::MoveAnchored(dot, {dot->AnchoredPosition().x + 128, 0}, 1.2f, Axes::X)
            .Ease(kind)
            .Loops(-1, LoopKind::Yoyo);
    }
}

void CMotionDemo::ShowPunches() {
    for (int kind = 0; kind < static_cast<int>(std::size(punchKinds)); kind++)
        StartRoutine(
            PunchRepeatedly(kind, AddCell(struck, *punches, punchKinds[kind].name).GetTransform().Find("Thing")));
}

// Runs in real time, also while the game is paused.
Routine CMotionDemo::PunchRepeatedly(int kind, Ref<Transform> icon) {
    const Punch& punch = punchKinds[kind];
    // The reference turns false once the icon is destroyed, which ends the routine. Until then a
    // punch starts about every 1.5 seconds: 0.8 of movement and 0.7 of rest.
    while (icon) {
        co_await punch.make(icon.Get(), punch.amount, 0.8f, punch.swings, punch.elasticity).RealTime();
        co_await RealSeconds(0.7f);
    }
}

void CMotionDemo::ShowClips() {
    for (const Mode& mode : modes) {
        // Each cell gets its own player, so that wrap and speed of one mode don't affect the
        // others.
        auto* player = AddCell(cell, *clips, mode.name).Add<ClipPlayer>();
        player->Add(swing.Get());
        ClipState& state = player->State();
        state.wrap = mode.wrap;
        state.speed = mode.speed;
        player->Play();
        // A clip that plays once would soon stand still, so nine more runs are queued behind the
        // first, ten in all.
        if (mode.wrap == WrapKind::Once)
            for (int i = 0; i < 9; i++)
                player->PlayAfter(swing->ShortName());
    }
}

void CMotionDemo::ListSounds() {
    // Without the bank the list stays empty.
    auto* all = Content::Load<SoundBank>("sound/" + bank);
    if (!all)
        return;
    for (const SoundEvent& event : all->Events()) {
        SceneObject& row = *Instantiate(sound, sounds.Get());
        row.GetTransform().Find("Number")->Get<Text>()->SetText(ToText(event.id));
        row.GetTransform().Find("Note")->Get<Text>()->SetText(event.note);
        // The id is copied into the handler, which outlives the loop's reference to the event.
        row.Get<Button>()->clicked.Add(Bind(this, [this, id = event.id] { Sound::Post(id, &GetObject()); }));
    }
}
