#include "battle/traps/PlayClip.h"
#include "platform/animation/ClipPlayer.h"

Routine PlayClip(Ref<ClipPlayer> player, Ref<Clip> clip) {
    if (!player || !clip)
        co_return;
    player->SetEnabled(true);
    player->Add(clip.Get());
    player->Play(clip->ShortName());
    co_await Seconds(clip->Length());
    if (player)
        player->SetEnabled(false);
}
