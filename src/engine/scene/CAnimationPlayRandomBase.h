#pragma once
#include "platform/animation/StateBehaviour.h"

class BuildContext;

// Draws one of its ids for a parameter of the animator.
class CAnimationPlayRandomBase : public StateBehaviour {
    DESCRIBED(CAnimationPlayRandomBase)

public:
    void OnBuild(BuildContext& context);

protected:
    // None, and an error line at the first draw, when there are no ids.
    std::optional<int> Draw();

    // authored
    std::string parameter;
    std::vector<int> ids;

    int parameterHash = 0;

private:
    bool inited = false;
};
