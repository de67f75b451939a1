/*
 * Acts as the bundle host in tests: it serves one given manager for its lifetime, then unloads
 * that manager's bundles, and it records dialogs instead of showing them.
 */
#pragma once
#include "app/bundles/CBundleManager.h"
#include "app/bundles/IBundleHost.h"
#include "data/ids/ELanguage.h"
#include "platform/scene/Scenes.h"
#include "platform/text/Text.h"

// Replaces the game's root.
class BundleHost final : public IBundleHost {
public:
    explicit BundleHost(CBundleManager& manager) : manager(manager) {
        Scenes::Keep(manager.GetObject());
        manager.Init();
        Use(this);
    }
    ~BundleHost() override {
        Use(nullptr);
        for (int id : manager.GetLoadedBundleIds())
            manager.Unload(id, true);
    }

    CBundleManager& GetBundleManager() override { return manager; }
    ELanguage GetLanguage() override { return ELanguage::None; }
    void ShowRestartDialog(std::string_view textKey, int argument, std::string_view buttonKey) override {
        dialogs += std::string(textKey) + " " + ToText(argument) + " " + std::string(buttonKey) + " ";
    }
    void ShowDialog(std::string_view textKey) override { dialogs += std::string(textKey) + " "; }

    // Each part is followed by a space, so a restart dialog with argument 6 adds "textKey 6
    // buttonKey ".
    std::string dialogs;

private:
    CBundleManager& manager;
};
