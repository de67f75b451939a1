#pragma once
#include "data/ids/ECustomPlayerData.h"
#include "data/ids/EProductId.h"
#include "data/ids/ERewardId.h"
#include "menus/main/EMenuMain.h"
#include "platform/text/Text.h"
#include "ui/menus/CMenuBase.h"
#include "ui/screens/CCountdown.h"
#include "ui/screens/ETrayIconId.h"

class CCrateInfoButton;
class CMenuSourceMarker;
class CMultiImage;
class CTrayIcon;
class ClipPlayer;
class Image;
class Sprite;
class Text;
struct CProductStore;

// A pack for real money, offered for some hours. Its icon at the edge of the map shows the remaining time and opens it.
class CBonusPackMenuBase : public CMenuBase {
    DESCRIBED(CBonusPackMenuBase)

public:
    // One reward in the pack.
    struct SRewardDisplay {
        DESCRIBED(SRewardDisplay)
        void SetCrate(ERewardId reward) const;
        void SetGold(int amount, Sprite* sprite) const { Set(GroupDigits(amount), sprite, 0); }
        void SetSilver(int amount, Sprite* sprite) const { Set(GroupDigits(amount), sprite, 1); }
        void SetHolyWater(int amount, Sprite* sprite) const { Set(GroupDigits(amount) + "x", sprite, -1); }
        void SetWheelSpins(int amount, Sprite* sprite) const { Set(GroupDigits(amount) + "x", sprite, -1); }

        Ref<SceneObject> Row; // hidden if not needed
        Ref<Image> Icon;
        Ref<CMultiImage> CoinIcon; // gold, silver
        Ref<Text> Title;
        Ref<CCrateInfoButton> crateInfoButton;

    private:
        void Set(const std::string& title, Sprite* sprite, int coin) const; // below 0: no coin
    };

    int GetMenuId() const override { return static_cast<int>(menuId); }
    const EnumType& GetMenuEnumType() const override { return EnumOf<EMenuMain>(); }
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;

    virtual void Activate(bool state); // whether it is offered now
    virtual void SetAppearance();
    virtual void Refresh(); // all packs
    void PopUp();

    void button_Buy();
    void button_Exit() { QueuCloseThisMenu(); }
    void button_Open();

protected:
    void MenuOpenStart() override;
    void MenuCloseEnd() override;
    virtual uint32_t OpenSound() const = 0;
    const CProductStore& Product() const;

    // authored
    Ref<Transform> goldParticleStartPoint, silverParticleStartPoint;

private:
    void ConfirmSeen();
    void ShowTime(int64_t left);

    // authored
    EMenuMain menuId = EMenuMain::None;
    EProductId productId = EProductId::None;
    ETrayIconId trayIconId = ETrayIconId::None;
    ECustomPlayerData seenFlag = ECustomPlayerData::None;
    Ref<Text> price, timer;
    Ref<ClipPlayer> openAnimation; // its opening, then its idle animation

    Ref<CTrayIcon> trayIcon;
    Ref<CMenuSourceMarker> marker;
    Ref<Text> buttonTimer;
    CCountdown countdown;
    int64_t leftAtPulse = 0;
};
