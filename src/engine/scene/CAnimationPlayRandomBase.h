#pragma once
#include "platform/animation/StateBehaviour.h"

class BuildContext;

// Sets a parameter of the animator to a random id.
class CAnimationPlayRandomBase : public StateBehaviour {
    DESCRIBED(CAnimationPlayRandomBase)

public:
    void OnBuild(BuildContext& context);

protected:
    // Empty if there are no ids; the first call then logs an error.
    std::optional<int> Draw();

    // authored
    std::string parameter;
    std::vector<int> ids;

    int parameterHash = 0;

private:
    bool inited = false;
};
