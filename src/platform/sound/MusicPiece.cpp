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
    const MusicPiece& ground = Ground();
    return ground.beats * 60 / std::max(ground.tempo, 1.0f) + (ground.loops ? 0 : ground.roomSeconds);
}

std::shared_ptr<MusicStream> MusicPiece::Stream(float higher) const {
    const MusicPiece& ground = Ground();
    Score score{.harmony = Synth::ReadNotes(ground.harmony),
                .beat = 60 / std::max(ground.tempo, 1.0f),
                .beats = ground.beats,
                .again = ground.loops ? ground.again : ground.beats,
                .higher = higher,
                .volume = ground.volume,
                .room = {MusicStream::rate, ground.room, ground.roomSeconds, ground.roomDamping}};
    for (const MusicPiece* piece = this; piece; piece = piece->over.Get())
        for (const MusicPart& part : piece->parts)
            if (const SoundClip* sound = part.sound.Get())
                score.parts.push_back({sound->Tones(), Synth::ReadNotes(part.notes), std::exp2(part.octave),
                                       part.volume, part.side, part.from, part.to > 0 ? part.to : ground.beats});
    return std::make_shared<MusicStream>(std::move(score));
}
