#pragma once
#include "platform/render/figures/RecipeBook.h"

class SceneObject;

// A row that says how something that flies looks: a small thing, its light and its trail. The content build makes a
// template of it, from which the shot itself begins.
class ShotLook : public Record {
    DESCRIBED(ShotLook)

public:
    Object* OnMake(BuildReport& report);

private:
    // authored
    std::string recipe = "ShotEnemy";
    ColorNames colors;
    float size = 1;
    Color light{1, 0.353f, 0.212f, 1};
    float range = 1.8f; // of its light; 0: dark
    float strength = 0.5f;
    float glow = 2;
    float glowStrength = 0.55f;
    float trail = 0; // seconds
    float trailWidth = 0.4f;
    std::optional<Color> trailColor; // else that of its light
    bool fliesForBoth = false;       // then it has a second look for the hunters, in which nothing burns
    Color huntersLight{1, 0.945f, 0.847f, 1};

    SceneObject& AddFigure(SceneObject& shot, std::string_view name, const ColorNames& colors) const;
    void AddShine(SceneObject& look, Color color) const;
};
