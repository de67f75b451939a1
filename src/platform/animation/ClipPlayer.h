#pragma once
#include "platform/animation/Clip.h"
#include "platform/scene/Component.h"
#include <memory>
#include <span>

class ClipMotion;

// A clip on a ClipPlayer. Its fields may be changed at any time.
struct ClipState {
    float time = 0;  // in lengths; a loop counts on
    float speed = 1; // may be negative
    WrapKind wrap = WrapKind::Once;
    float length = 0; // seconds
    Ref<Clip> clip;
};

// Plays single clips on its object and what hangs below; also a scene's timeline.
class ClipPlayer : public Component {
    DESCRIBED(ClipPlayer)

public:
    ClipPlayer();
    ~ClipPlayer() override;

    void Add(Clip* clip);
    void Play(std::string_view clip = ""); // goes on where it was; at its end it starts over
    void PlayAfter(std::string_view clip); // when the present one has ended
    void Stop();                           // back to the start; the pose stays
    bool IsPlaying() const { return playing >= 0; }
    void Apply(); // sets the pose of this moment now

    // The default clip without a name. An unknown one is logged, and what is set there has no effect.
    ClipState& State(std::string_view clip = "");
    std::span<ClipState> States();

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnFields() override;

private:
    bool Advance(float seconds); // no when it may rest until it plays again, or is seen
    bool IsUnnoticed();          // an endless clip that nobody sees or hears
    void Begin(int index);
    int IndexOf(std::string_view clip); // -1 and a line in the log for an unknown one

    // authored
    std::vector<Ref<Clip>> clips; // the first is the default
    bool playsOnEnable = true;
    bool realTime = false;

    std::vector<ClipState> states;
    std::vector<int> queue; // what follows
    int playing = -1;
    int shown = 0;              // whose pose was seen last
    bool isJustStarted = false; // has begun and not been seen since
    std::unique_ptr<ClipMotion> motion;
    bool isHidden = false; // when the groups had changed so often
    int visibilityChanges = -1;
};
