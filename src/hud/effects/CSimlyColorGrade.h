#pragma once
#include "platform/core/Describe.h"
#include "platform/maths/Maths.h"

class RenderTexture;

// A colour grade: one matrix for all colours of the frame.
class CSimlyColorGrade {
public:
    struct CSimpyColorGradeSettings {
        DESCRIBED(CSimpyColorGradeSettings)
        float brightness = 1, saturation = 1, contrast = 1;
        float ROffset = 0, GOffset = 0, BOffset = 0;
    };

    static Mat4 CalcSaturationMatrix(float sat);
    static Mat4 ColorOffsetMatrix(float rOffs, float gOffs, float bOffs);
    static Mat4 ColorScaleMatrix(float r, float g, float b);
    static Mat4 ColorContrastMatrix(float c);

    // Applies offsets, saturation, contrast and brightness, in this order.
    static Mat4 MatrixOf(const CSimpyColorGradeSettings& settings);
    static bool IsSeen(const Mat4& grade); // true if it visibly changes any colour
    static void RenderInto(RenderTexture* source, RenderTexture* destination, const Mat4& grade);
};
