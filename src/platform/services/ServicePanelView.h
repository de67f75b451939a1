#pragma once
#include "platform/scene/Component.h"
#include "platform/services/ServicePanel.h"

class Button;
class Text;

// The panel's view: a title, a text, and a button for each answer.
class ServicePanelView final : public Component {
    DESCRIBED(ServicePanelView)

public:
    void Show(const ServicePanel::Question& question);

private:
    // authored
    Ref<Text> title;
    Ref<Text> text;
    std::vector<Ref<Button>> buttons;
};
