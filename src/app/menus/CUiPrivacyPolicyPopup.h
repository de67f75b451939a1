/*
 * Declares a menu with a fixed id that holds one action for the confirmation. The owner has to set
 * the action before the player confirms.
 */
#pragma once
#include "app/menus/EMenuPersistent.h"
#include "ui/menus/CMenuBase.h"

class Button;
class CTextWithHyperlinks;

// Asks a new player to accept the privacy policy. It can't be skipped.
class CUiPrivacyPolicyPopup final : public CMenuBase {
    DESCRIBED(CUiPrivacyPolicyPopup)

public:
    int GetMenuId() const override { return static_cast<int>(EMenuPersistent::PrivacyPolicy); }
    const EnumType& GetMenuEnumType() const override { return EnumOf<EMenuPersistent>(); }
    CMenuBase& Init(CMenuManagerBase& manager, bool isResourceMenu) override;

    // Replaces an earlier action. It stays stored after the confirmation, so whatever it captures
    // must live as long as it can be called.
    void SetActionOnConfirm(std::function<void()> action) { onConfirm = std::move(action); }
    void OnConfirm();

protected:
    void MenuOpenStart() override;

private:
    // authored
    Ref<Button> confirmButton;
    Ref<CTextWithHyperlinks> contentText;
    std::string privacyAddress, termsAddress;

    std::function<void()> onConfirm;
};
