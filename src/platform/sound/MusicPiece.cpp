#include "platform/sound/MusicPiece.h"
#include "platform/content/BuildContext.h"
#include "platform/sound/MusicStream.h"
#include <algorithm>
#include <cmath>

DESCRIBE(MusicPart)
    FIELDS(sound, notes, octave, volume, side, from, to)
END

DESCRIBE(MusicPiece, SoundClip)
    FIELDS(parts, volume, key, over, tempo, beats, again, harmony)
END

void MusicPiece::OnBuild(BuildContext& context) {
    auto check = [&](const std::string& notes) {
        std::string why;
        Synth::ReadNotes(notes, &why);
        if (!why.empty())
            context.Error(why, this);
    };
    check(harmony);
    for (const MusicPart& part : parts)
        check(part.notes);
    if (loops && !over && (beats <= 0 || again < 0 || again >= beats))
        context.Error("a looping piece needs 'beats', and 'again' must be less than that", this);
}

float MusicPiece::Length() const {
    const MusicPiece& base = Base();
    return base.beats * 60 / std::max(base.tempo, 1.0f) + (base.loops ? 0 : base.roomSeconds);
}

std::shared_ptr<MusicStream> MusicPiece::Stream(float transposition) const {
    const MusicPiece& base = Base();
    Score score{.harmony = Synth::ReadNotes(base.harmony),
                .beat = 60 / std::max(base.tempo, 1.0f),
                .beats = base.beats,
                .again = base.loops ? base.again : base.beats,
                .transposition = transposition,
                .volume = base.volume,
                .room = {MusicStream::rate, base.room, base.roomSeconds, base.roomDamping}};
    for (const MusicPiece* piece = this; piece; piece = piece->over.Get())
        for (const MusicPart& part : piece->parts)
            if (const SoundClip* sound = part.sound.Get())
                score.parts.push_back({sound->Tones(), Synth::ReadNotes(part.notes), std::exp2(part.octave),
                                       part.volume, part.side, part.from, part.to > 0 ? part.to : base.beats});
    return std::make_shared<MusicStream>(std::move(score));
}
