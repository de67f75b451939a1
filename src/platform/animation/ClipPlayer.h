#pragma once
#include "platform/animation/Clip.h"
#include "platform/scene/Component.h"
#include <memory>
#include <span>

class ClipMotion;

// A clip on a ClipPlayer. All fields can be changed at any time.
struct ClipState {
    float time = 0;  // in clip lengths; increases with each loop
    float speed = 1; // negative: backwards
    WrapKind wrap = WrapKind::Once;
    float length = 0; // seconds
    Ref<Clip> clip;
};

// Plays single clips on its object and everything below it. Also used for timelines of scenes.
class ClipPlayer : public Component {
    DESCRIBED(ClipPlayer)

public:
    ClipPlayer();
    ~ClipPlayer() override;

    void Add(Clip* clip);
    void Play(std::string_view clip = ""); // continues at the clip's current time; restarts if it has ended
    void PlayAfter(std::string_view clip); // when the current one has ended
    void Stop();                           // resets the time; the pose remains
    bool IsPlaying() const { return playing >= 0; }
    void Apply(); // applies the current pose immediately

    // Empty name: the first clip. An unknown name is logged, and returns a dummy.
    ClipState& State(std::string_view clip = "");
    std::span<ClipState> States();

    void OnBuild(BuildContext& context);

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnFields() override;

private:
    bool Advance(float seconds); // false if it can sleep until it plays again or becomes visible
    bool IsUnnoticed();          // a looping clip that is neither visible nor has event handlers
    void Begin(int index);
    int IndexOf(std::string_view clip); // -1 and a log line if unknown

    // authored
    std::vector<Ref<Clip>> clips; // the first one is the default
    bool playsOnEnable = true;
    bool realTime = false;

    std::vector<ClipState> states;
    std::vector<int> queue; // clips to play next
    int playing = -1;
    int shown = 0;              // index of the clip that was last applied
    bool isJustStarted = false; // started, but not yet applied
    std::unique_ptr<ClipMotion> motion;
    bool isHidden = false; // as of `visibilityChanges`
    int visibilityChanges = -1;
};
