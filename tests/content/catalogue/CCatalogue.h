#pragma once
#include "data/ids/EResourcesCategory.h"
#include "platform/scene/Component.h"
#include <string>

class Sprite;
class Text;

// The pictures of all authored records with their names, a family at a time: do they differ, and does each say its
// name?
class CCatalogue final : public Component {
    DESCRIBED(CCatalogue)

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    struct SEntry {
        Ref<Sprite> picture;
        std::string name;
    };
    using SFamily = std::vector<SEntry>;
    // Everything that is filed under ids of this kind.
    template <class E, class F> void Add(EResourcesCategory category, std::string_view text, F pictureOf);
    void Show(const SFamily& family);

    // authored
    Ref<SceneObject> cell;
    float secondsEach = 1;

    std::vector<SFamily> families;
    int shown = -1;
};
