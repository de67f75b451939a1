#include "ui/widgets/CUiSheetParticle.h"
#include "platform/maths/Random.h"
#include "platform/render/Mesh.h"
#include "platform/render/Sprite.h"
#include "platform/ui/Canvas.h"
#include "platform/ui/Image.h"
#include "platform/ui/RectTransform.h"

DESCRIBE(CUiSheetParticle::SMinMax)
    FIELDS(Min, Max)
END

DESCRIBE(CUiSheetParticle, Component)
    FIELDS(usePerlin, popDurationMinMax, popAlphaCurves, popScaleCurves, popMoveSpeedCurves, stayDistanceMinMax,
           popPerlinCurves, popPerlinMagnitude, popPerlinSpeed, stayTimeMinMax, stayPerlinCurves, stayPerlinMagnitude,
           stayPerlinSpeed, moveDurationMinMax, moveSpeedCurves, moveScaleCurves, movePerlinCurves, movePerlinMagnitude,
           movePerlinSpeed, columns, rows, rowToDisplay, fps, useLookat, lerpSpeed, updateUvs, updateMesh, useAtlas)
END

namespace {
const Curve* Roll(const std::vector<Curve>& curves) { return curves.empty() ? nullptr : &Random::Pick(curves); }
float At(const Curve* curve, float time, float without) { return curve ? curve->Evaluate(time) : without; }
} // namespace

CUiSheetParticle::CUiSheetParticle() = default;
CUiSheetParticle::~CUiSheetParticle() = default;

float CUiSheetParticle::SMinMax::Roll() const { return Random::Range(Min, Max); }

void CUiSheetParticle::Init(Canvas* newCanvas) {
    if (isInited)
        return;
    isInited = true;
    canvas = newCanvas;
    rectTrans = RectTransform::Of(&GetTransform());
    FindImage();
    UpdateShape();
}

// Keeps the particle's area, but uses the aspect ratio of its sprite.
void CUiSheetParticle::UpdateShape() {
    if (!rectTrans)
        return;
    const Sprite* sprite = useAtlas ? GetSprite() : nullptr;
    const Size own = sprite ? sprite->GetSize() : Size{1, 1};
    const float stretch =
        std::sqrt(static_cast<float>(std::max(own.width, 1)) / static_cast<float>(std::max(own.height, 1)));
    CreateMesh(rectTrans->GetSize().x * stretch, rectTrans->GetSize().y / stretch);
}

Image* CUiSheetParticle::FindImage() {
    if (!image)
        image = InChildren<Image>(true);
    return image.Get();
}

void CUiSheetParticle::CreateMesh(float width, float height) {
    float x = width / 2, y = height / 2;
    quadMesh = std::make_unique<Mesh>();
    quadMesh->positions = {{-x, -y, 0}, {x, -y, 0}, {-x, y, 0}, {x, y, 0}};
    quadMesh->indices = {0, 2, 1, 2, 3, 1};
    quadMesh->normals.assign(4, {0, 0, -1});
    quadMesh->coordinates[0].resize(4);
    currentColum = -1;
    UpdateUvs(0);
    UpdateMesh();
}

void CUiSheetParticle::UpdateMesh() {
    if (updateMesh && image)
        image->SetMesh(quadMesh.get());
}
void CUiSheetParticle::MarkMeshDirty() {
    if (image)
        image->MarkDirty();
}

void CUiSheetParticle::UpdateUvs(double time) {
    if (!quadMesh)
        return;
    Rect part;
    if (useAtlas) {
        const Sprite* sprite = GetSprite();
        if (!sprite || !sprite->GetTexture())
            return;
        part = sprite->Coordinates();
    } else {
        int count = std::max(columns, 1);
        int column = (Ceil(static_cast<float>(time - std::floor(time)) * fps) + randomOffset) % count;
        if (column == currentColum)
            return;
        currentColum = column;
        float width = 1.0f / static_cast<float>(count), height = 1.0f / static_cast<float>(std::max(rows, 1));
        part = {width * static_cast<float>(column), height * static_cast<float>(rowToDisplay - 1), width, height};
    }
    float right = part.x + part.width, top = part.y + part.height;
    std::vector<Vec2>& uvs = quadMesh->coordinates[0];
    const Vec2 corners[] = {{part.x, part.y}, {right, part.y}, {part.x, top}, {right, top}};
    if (std::equal(uvs.begin(), uvs.end(), corners))
        return;
    std::copy(std::begin(corners), std::end(corners), uvs.begin());
    quadMesh->MarkChanged();
}

Sprite* CUiSheetParticle::GetSprite() const { return image ? image->GetSprite() : nullptr; }

void CUiSheetParticle::SetSprite(Sprite* sprite, bool setNativeSize) {
    if (!FindImage())
        return;
    image->SetSprite(sprite);
    if (setNativeSize)
        image->SetNaturalSize();
    UpdateShape();
}

void CUiSheetParticle::SetActive(bool state) { GetObject().SetActive(state); }

void CUiSheetParticle::SetAlpha(float alpha) {
    if (std::abs(currentAlpha - alpha) < 0.01f || !image)
        return;
    Color color = image->GetColor();
    color.a = alpha;
    image->SetColor(color);
    currentAlpha = alpha;
}

void CUiSheetParticle::SetScale(float scale) {
    scale = Clamp01(scale);
    GetTransform().SetLocalScale({scale, scale, scale});
}

void CUiSheetParticle::MoveTo(Vec3 from, Vec3 to, float progress) {
    targetMoveDir = Normalized(to - from);
    currentPos = Lerp(from, to, progress);
    GetTransform().SetPosition(currentPos);
}

// --- Flight ----------------------------------------------------------------------------------------------------------

void CUiSheetParticle::Refresh(double time, Vec3 newStart, Vec3 end) {
    currentPos = start = newStart;
    startTime = time;
    GetTransform().SetPosition(start);
    target = end;
    popDuration = popDurationMinMax.Roll();
    stayDuration = stayTimeMinMax.Roll();
    moveDuration = moveDurationMinMax.Roll();

    Vec3 direction = Random::OnSphere();
    float distance = stayDistanceMinMax.Roll() * (canvas ? canvas->ScaleFactor() : 1);
    stayPos = {start.x + direction.x * distance, start.y + direction.y * distance, 0};

    popCurve = ::Roll(popMoveSpeedCurves);
    moveCurve = ::Roll(moveSpeedCurves);
    popAlphaCurve = ::Roll(popAlphaCurves);
    moveScaleCurve = ::Roll(moveScaleCurves);
    popScaleCurve = ::Roll(popScaleCurves);
    popPerlinCurve = ::Roll(popPerlinCurves);
    stayPerlinCurve = ::Roll(stayPerlinCurves);
    movePerlinCurve = ::Roll(movePerlinCurves);
    randomPerlinStart = Random::Range(-1000.0f, 1000.0f);
    perlinStartValue = {2 * Perlin(randomPerlinStart, 0) - 1, 2 * Perlin(0, randomPerlinStart) - 1};

    if (image)
        image->GetTransform().SetUp({0, 1, 0});
    randomOffset = Random::Range(0, columns);
    SetAlpha(0);
    SetActive(true);
}

bool CUiSheetParticle::UpdateParticle(double time, float deltaTime) {
    if (useLookat && image) {
        currentMoveDir = Lerp(currentMoveDir, targetMoveDir, lerpSpeed * deltaTime);
        image->GetTransform().SetUp(currentMoveDir);
    }
    if (updateUvs)
        UpdateUvs(time);
    const auto elapsed = static_cast<float>(time - startTime);
    if (elapsed < popDuration) {
        Pop(elapsed);
    } else if (elapsed < popDuration + stayDuration) {
        Rest(elapsed);
    } else if (elapsed < popDuration + stayDuration + moveDuration) {
        Fly(elapsed);
    } else {
        SetActive(false);
        return false;
    }
    return true;
}

void CUiSheetParticle::Pop(float elapsed) {
    float part = Clamp01(elapsed / popDuration);
    MoveTo(start, stayPos, At(popCurve, part, part));
    SetScale(At(popScaleCurve, part, 1));
    SetAlpha(Clamp01(At(popAlphaCurve, part, 1)));
    UpdatePerlin(elapsed, At(popPerlinCurve, part, 0), popPerlinSpeed, popPerlinMagnitude);
}

void CUiSheetParticle::Rest(float elapsed) {
    SetAlpha(1);
    float part = moveDuration > 0 ? (elapsed - popDuration) / moveDuration : 1;
    UpdatePerlin(elapsed, At(stayPerlinCurve, part, 0), stayPerlinSpeed, stayPerlinMagnitude);
}

void CUiSheetParticle::Fly(float elapsed) {
    float part = Clamp01((elapsed - popDuration - stayDuration) / moveDuration);
    SetScale(At(moveScaleCurve, part, 1));
    MoveTo(stayPos, target, At(moveCurve, part, part));
    UpdatePerlin(elapsed, At(movePerlinCurve, part, 0), movePerlinSpeed, movePerlinMagnitude);
}

void CUiSheetParticle::UpdatePerlin(float elapsed, float strength, float speed, float magnitude) {
    if (!image)
        return;
    Vec2 offset;
    if (usePerlin) {
        float x = elapsed * speed + randomPerlinStart;
        float reach = strength * magnitude * (canvas ? canvas->ScaleFactor() : 1);
        offset = {reach * (Perlin(x, 0) - perlinStartValue.x), reach * (Perlin(0, x) - perlinStartValue.y)};
    }
    image->GetTransform().SetLocalPosition({offset.x, offset.y, 0});
}
