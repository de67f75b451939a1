#pragma once
#include "platform/content/Record.h"

class CPostProcessController;
class Material;
class RenderTexture;

// One effect between a camera's picture and what the player sees. A view that lends one to its controller goes on
// changing the same object, so each view has its own.
class CPostProcessBase : public Record {
    DESCRIBED(CPostProcessBase)

public:
    bool Enabled() const { return enabled; }
    void SetEnabled(bool state) { enabled = state; }

    virtual bool Debug() const { return false; } // shows how it works, in place of the picture
    virtual void Init() {}
    virtual void Apply(CPostProcessController& postProcess, RenderTexture* source, RenderTexture* target,
                       Material& composeMat) = 0;
    virtual void Teardown() {}

protected:
    static Material& DebugMat(); // one for all effects

private:
    bool enabled = true; // authored
};
