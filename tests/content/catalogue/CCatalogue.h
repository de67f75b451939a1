#pragma once
#include "data/ids/EResourcesCategory.h"
#include "platform/scene/Component.h"
#include <string>

class Sprite;

// The images of all authored records with their names, one family per page: to check that they differ and match their
// names.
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
    // Adds all records of this category.
    template <class E, class F> void Add(EResourcesCategory category, std::string_view text, F pictureOf);
    void Show(const SFamily& family);

    // authored
    Ref<SceneObject> cell;
    float secondsEach = 1;

    std::vector<SFamily> families;
    int shown = -1;
};
