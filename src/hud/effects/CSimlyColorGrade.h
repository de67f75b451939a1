#pragma once
#include "platform/core/Describe.h"
#include "platform/maths/Maths.h"

class RenderTexture;

// The mood of a place: one matrix for every colour of the picture.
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

    // Offsets first, then saturation, contrast and brightness.
    static Mat4 MatrixOf(const CSimpyColorGradeSettings& settings);
    static bool IsSeen(const Mat4& grade); // whether it changes any colour by a step that the screen can show
    static void RenderInto(RenderTexture* source, RenderTexture* destination, const Mat4& grade);
};
