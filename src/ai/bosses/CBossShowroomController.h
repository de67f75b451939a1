#pragma once
#include "data/ids/EAiId.h"
#include "engine/CExtendedBehaviour.h"
#include <functional>
#include <vector>

class ClipPlayer;
class CPostProcessController;
class CSettingsDataGlobal;
class RenderTexture;
class Text;
class TextureImage;

// Introduces the bosses of a room before the fight: their figures, their names, their call. Goes on in real time; three
// taps end it.
class CBossShowroomController final : public CExtendedBehaviour {
    DESCRIBED(CBossShowroomController)

public:
    static constexpr float SHOWROOM_DURATION = 4; // seconds

    void Init();
    // While one introduction runs, another one is dropped, with its completion.
    void PlayBossAnim(const std::vector<EAiId>& ids, std::function<void()> onComplete);
    static bool AreAllIdsSame(const std::vector<EAiId>& ids); // of at least two
    void button_OnPointerClick() { clicksCount++; }

private:
    // authored
    std::vector<Ref<Transform>> bossPlaces;
    Ref<ClipPlayer> anim;
    Ref<TextureImage> rawImage;
    Ref<Text> text;

    int clicksCount = 0;
};
