#include "battle/traps/PlayClip.h"
#include "platform/animation/ClipPlayer.h"

Routine PlayClip(Ref<ClipPlayer> player, Ref<Clip> clip) {
    if (!player || !clip)
        co_return;
    player->SetEnabled(true);
    player->Add(clip.Get());
    player->Play(clip->ShortName());
    // Another clip may start before this one ends, if the hero enters a completed room. The ClipPlayer is disabled only
    // after the last one.
    co_await Until([player] { return !player || !player->IsPlaying(); });
    if (player)
        player->SetEnabled(false);
}
