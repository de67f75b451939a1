#pragma once
#include "platform/scene/Component.h"

class Canvas;
class Image;
class Mesh;
class RectTransform;
class Sprite;

// A UI particle, such as a coin: it pops out to a random position nearby, stays there, then flies to its target.
class CUiSheetParticle final : public Component {
    DESCRIBED(CUiSheetParticle)

public:
    struct SMinMax {
        DESCRIBED(SMinMax)
        float Min = 0, Max = 0;
        float Roll() const;
    };

    CUiSheetParticle();
    ~CUiSheetParticle() override;

    void Init(Canvas* newCanvas);
    void Refresh(double time, Vec3 newStart, Vec3 end); // starts it
    bool UpdateParticle(double time, float deltaTime);  // returns false when it has arrived
    void MarkMeshDirty();
    Sprite* GetSprite() const;
    void SetSprite(Sprite* sprite, bool setNativeSize);
    void SetActive(bool state);
    void SetAlpha(float alpha);
    void UpdateUvs(double time);
    void UpdatePerlin(float elapsed, float strength, float speed, float magnitude);
    void UpdateShape();
    void CreateMesh(float width, float height);
    void UpdateMesh();

private:
    using Curves = std::vector<Curve>; // one is chosen at random for each flight
    void Pop(float elapsed);
    void Rest(float elapsed);
    void Fly(float elapsed);
    void SetScale(float scale);
    void MoveTo(Vec3 from, Vec3 to, float progress);
    Image* FindImage();

    // authored
    bool usePerlin = false; // moves by Perlin noise
    SMinMax popDurationMinMax;
    Curves popAlphaCurves, popScaleCurves, popMoveSpeedCurves;
    SMinMax stayDistanceMinMax; // distance from the start, in canvas units
    Curves popPerlinCurves;
    float popPerlinMagnitude = 0, popPerlinSpeed = 0;
    SMinMax stayTimeMinMax;
    Curves stayPerlinCurves;
    float stayPerlinMagnitude = 0, stayPerlinSpeed = 0;
    SMinMax moveDurationMinMax;
    Curves moveSpeedCurves, moveScaleCurves, movePerlinCurves;
    float movePerlinMagnitude = 0, movePerlinSpeed = 0;
    int columns = 1, rows = 1; // of a sprite sheet with animation frames
    int rowToDisplay = 1;      // counted from the bottom
    float fps = 30;            // must be a multiple of the columns, or the animation jumps every second
    bool useLookat = false;    // rotates in its direction of flight
    float lerpSpeed = 0.01f;
    bool updateUvs = true;
    bool updateMesh = true;
    bool useAtlas = false; // the sprite is part of an atlas instead of an animated sheet

    Ref<RectTransform> rectTrans;
    Ref<Image> image;
    Vec3 currentPos, start, stayPos, target;
    double startTime = 0;
    float popDuration = 0, stayDuration = 0, moveDuration = 0;
    const Curve *popCurve = nullptr, *popAlphaCurve = nullptr, *moveCurve = nullptr, *moveScaleCurve = nullptr,
                *popScaleCurve = nullptr, *popPerlinCurve = nullptr, *stayPerlinCurve = nullptr,
                *movePerlinCurve = nullptr;
    float currentAlpha = 1;
    float randomPerlinStart = 0;
    Vec2 perlinStartValue;
    Vec3 currentMoveDir, targetMoveDir{0, 1, 0};
    std::unique_ptr<Mesh> quadMesh;
    int currentColum = -1;
    int randomOffset = 0;
    bool isInited = false;
    Ref<Canvas> canvas;
};
