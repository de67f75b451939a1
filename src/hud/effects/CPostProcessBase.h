#pragma once
#include "platform/content/Record.h"

class CPostProcessController;
class Material;
class RenderTexture;

// A post-processing effect. The controller keeps using the object that it is given, so each view needs its own.
class CPostProcessBase : public Record {
    DESCRIBED(CPostProcessBase)

public:
    bool Enabled() const { return enabled; }
    void SetEnabled(bool state) { enabled = state; }

    virtual bool Debug() const { return false; } // shows an intermediate result instead of the frame
    virtual void Init() {}
    virtual void Apply(CPostProcessController& postProcess, RenderTexture* source, RenderTexture* target,
                       Material& composeMat) = 0;
    virtual void Teardown() {}

protected:
    static Material& DebugMat(); // shared by all effects

private:
    bool enabled = true; // authored
};
