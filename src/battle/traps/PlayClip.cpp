#include "battle/traps/PlayClip.h"
#include "platform/animation/ClipPlayer.h"

Routine PlayClip(Ref<ClipPlayer> player, Ref<Clip> clip) {
    if (!player || !clip)
        co_return;
    player->SetEnabled(true);
    player->Add(clip.Get());
    player->Play(clip->ShortName());
    // A room that is entered when it is already done asks for the next clip at once: the last one ends the turn.
    co_await Until([player] { return !player || !player->IsPlaying(); });
    if (player)
        player->SetEnabled(false);
}
