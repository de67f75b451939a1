#pragma once
#include "platform/scene/Component.h"
#include "ui/widgets/CUiSheetParticleModule.h"

class CMenuManagerBase;
class CTween;
class CTweener;
class Text;

// The root of a demonstration that shows the whole interface kit. Stores the money and handles the back key.
class CGallery final : public Component {
    DESCRIBED(CGallery)

public:
    static CGallery* Current() { return current.Get(); }

    int Gold() const { return gold; }
    void Earn(int coins, Vec3 from); // coins fly to the counter, which rises as they arrive
    void Pay(int coins);
    void Empty();

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    void OnArrived(const CUiSheetParticleModule::SParticleModuleData& data);
    void Show(int shown);

    // authored
    Ref<CMenuManagerBase> menus;
    Ref<CUiSheetParticleModule> coins;
    Ref<Text> purse;
    Ref<CTweener> counter;
    Ref<CTween> pop;
    int gold = 0;

    inline static Ref<CGallery> current;
};
