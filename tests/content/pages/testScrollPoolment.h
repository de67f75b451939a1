/*
 * Declares a list row that is reused for different indices: Set and Place give it new content and
 * a new position.
 */
#pragma once
#include "engine/CExtendedBehaviour.h"
#include "ui/screens/IPoolableScrollRectObject.h"

class Text;

// A row that shows its number.
class testScrollPoolment final : public CExtendedBehaviour, public IPoolableScrollRectObject<int> {
    DESCRIBED(testScrollPoolment)

public:
    // Nothing to prepare, as the text is authored.
    void Init() override {}
    void OnCollect() override;
    void OnRecycle() override;
    void Set(int index, const int& data) override;
    void Place(int index, std::optional<Vec3> start) override;

private:
    // authored
    Ref<Text> text;
};
