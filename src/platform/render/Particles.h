#pragma once
#include "platform/render/Renderer.h"
#include "platform/render/figures/RecipeBook.h"

struct FigureModel;

// A range from which each particle gets a random value.
struct Span {
    float low = 0, high = 0;
    float Pick() const;
};

template <> inline constexpr uint32_t floatCount<Span> = 2;

struct Burst {
    DESCRIBED(Burst)
    float time = 0;
    int count = 10;
};

ENUM(ParticleLook, uint8_t, Shard, Glow, Smoke, Picture)

// A particle effect in game time. When stopped, existing particles live on. Playing it restarts a fading light on the
// same object or above it.
class Particles final : public Renderer {
    DESCRIBED(Particles)

public:
    void Play(bool withChildren = true);
    void Stop(bool withChildren = true, bool clear = false);
    void EndWithin(float seconds);           // stops; existing particles live on only for this time
    void SetLife(float seconds);             // of the particles emitted from now on
    void LookLike(const Particles& example); // emits as often as before
    void Prewarm();                          // if playing: continues as if it had always been playing here
    bool IsPlaying() const { return isPlaying || !living.empty(); }
    float Length() const { return length; }
    int Count() const { return static_cast<int>(living.size()); }

    void Collect(DrawList& list) override;

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override;
    void OnFields() override;

private:
    // authored
    float length = 1; // seconds of one loop
    bool loops = false;
    bool playsOnEnable = true;
    bool inWorld = true; // existing particles don't move with the object
    float rate = 0;      // particles per second
    std::vector<Burst> bursts;
    int most = 200;
    ParticleLook look = ParticleLook::Shard;
    std::string recipe; // small meshes instead of quads
    ColorNames colors;  // of the recipe
    float stretch = 0;  // extra length per unit of speed
    Span life{0.5f, 0.5f}, speed{3, 3}, size{0.2f, 0.2f}, turn, spin;
    float gravity = 0; // factor of the earth's
    float drag = 0;    // part of the speed lost per second
    float angle = 180; // half the opening angle of the cone around the object's forward axis
    float radius = 0;  // emission radius
    Color color = Color::white;
    std::optional<Color> endColor;
    Curve sizeOverLife, alphaOverLife;

    struct Particle {
        Vec3 position, velocity;
        float age, life, size, turn, spin;
    };
    float SizeAt(const Particle& particle) const;
    float AlphaAt(const Particle& particle) const;
    void CollectThings(DrawList& list) const;
    void Emit(int count);
    void EmitBursts(float until);
    void Move(float dt);
    void Reserve();
    std::vector<Particle> living;
    std::shared_ptr<const FigureModel> model; // of the recipe; built before the first particle is emitted
    bool isPlaying = false;
    float clock = 0, emittedUntil = -1, pendingCount = 0;
};
