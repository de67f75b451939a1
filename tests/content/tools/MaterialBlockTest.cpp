#include "engine/CExtendedBehaviour.h"
#include "platform/animation/Hash.h"
#include "platform/maths/Random.h"
#include "platform/render/Material.h"
#include "platform/render/Renderer.h"

// Gives its object a colour of its own; the material stays as it is for all others.
class MaterialBlockTest final : public CExtendedBehaviour {
    DESCRIBED(MaterialBlockTest)

protected:
    void OnStart() override {
        ValueBlock values;
        values.Set(Hash("_Color"), Color{Random::Value(), Random::Value(), Random::Value(), 1});
        Get<Renderer>()->SetValues(values);
    }
};

DESCRIBE(MaterialBlockTest, CExtendedBehaviour)
END
