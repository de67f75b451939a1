/*
 * Expresses a colour grade as one matrix and draws a texture through it. MatrixOf multiplies the
 * elementary matrices, IsSeen tells whether the product differs enough from no change, and
 * RenderInto gives it to the shader. Colours are column vectors, so in a product the rightmost
 * matrix acts first.
 */
#include "hud/effects/CSimlyColorGrade.h"
#include "hud/effects/CPostProcessController.h"
#include "platform/render/Material.h"

DESCRIBE(CSimlyColorGrade::CSimpyColorGradeSettings)
    FIELDS(brightness, saturation, contrast, ROffset, GOffset, BOffset)
END

namespace {
// Fills the upper three rows and leaves the fourth as a new Mat4 has it. Storage goes column by
// column: the offset of red, row 0 and column 3, lands in m[12].
Mat4 FromRows(const float (&rows)[3][4]) {
    Mat4 matrix;
    for (int row = 0; row < 3; row++)
        for (int column = 0; column < 4; column++)
            matrix.m[column * 4 + row] = rows[row][column];
    return matrix;
}

Mat4 Transposed(const Mat4& matrix) {
    Mat4 turned;
    for (int row = 0; row < 4; row++)
        for (int column = 0; column < 4; column++)
            turned.m[row * 4 + column] = matrix.At(row, column);
    return turned;
}
} // namespace

// The weights add up to 1, so greys keep their value at any saturation. 1 gives the identity; 0
// gives three equal rows, hence a grey image.
Mat4 CSimlyColorGrade::CalcSaturationMatrix(float sat) {
    float r = 0.3086f * (1 - sat), g = 0.6094f * (1 - sat), b = 0.082f * (1 - sat); // luminance weights
    return FromRows({{r + sat, g, b, 0}, {r, g + sat, b, 0}, {r, g, b + sat, 0}});
}

Mat4 CSimlyColorGrade::ColorOffsetMatrix(float rOffs, float gOffs, float bOffs) {
    return FromRows({{1, 0, 0, rOffs}, {0, 1, 0, gOffs}, {0, 0, 1, bOffs}});
}

Mat4 CSimlyColorGrade::ColorScaleMatrix(float r, float g, float b) {
    return FromRows({{r, 0, 0, 0}, {0, g, 0, 0}, {0, 0, b, 0}});
}

// Scales around mid-grey instead of black: with c = 2, 0.5 stays 0.5 and 0.75 becomes 1.
Mat4 CSimlyColorGrade::ColorContrastMatrix(float c) {
    return ColorOffsetMatrix(0.5f, 0.5f, 0.5f) * ColorScaleMatrix(c, c, c) * ColorOffsetMatrix(-0.5f, -0.5f, -0.5f);
}

Mat4 CSimlyColorGrade::MatrixOf(const CSimpyColorGradeSettings& settings) {
    // Brightness is added, not multiplied: 1.1 raises each channel by 0.1.
    float lift = settings.brightness - 1;
    return ColorOffsetMatrix(lift, lift, lift) * ColorContrastMatrix(settings.contrast) *
           CalcSaturationMatrix(settings.saturation) *
           ColorOffsetMatrix(settings.ROffset, settings.GOffset, settings.BOffset);
}

bool CSimlyColorGrade::IsSeen(const Mat4& grade) {
    constexpr float step = 1 / 512.0f;
    const Mat4 none;
    return !std::ranges::equal(grade.m, none.m, [](float a, float b) { return std::abs(a - b) < step; });
}

void CSimlyColorGrade::RenderInto(RenderTexture* source, RenderTexture* destination, const Mat4& grade) {
    // Created at the first call and shared by all later ones, so the matrix has to be set again
    // before each draw.
    static auto& material = *new Material("Hidden/ColorCorrection");
    material.Set(Hash("_ColorMatrix"), Transposed(grade));
    CPostProcessController::Blit(source, destination, material, 0, true);
}
