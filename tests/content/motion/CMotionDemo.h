#pragma once
#include "platform/animation/Clip.h"
#include "platform/ui/RectTransform.h"

// Shows animations and sounds: every ease, punch and way to play a clip, and each sound by its number.
class CMotionDemo final : public Component {
    DESCRIBED(CMotionDemo)

public:
    void toggle_GameTime(bool runs);

protected:
    void OnStart() override;

private:
    SceneObject& AddCell(const Ref<SceneObject>& kind, RectTransform& grid, std::string_view name);
    void ShowEases();
    void ShowPunches();
    void ShowClips();
    void ListSounds();
    Routine PunchRepeatedly(int kind, Ref<Transform> icon);

    // authored
    Ref<SceneObject> cell, struck, sound; // templates
    Ref<RectTransform> eases, punches, clips, sounds;
    Ref<Clip> swing;
    std::string bank;
};
