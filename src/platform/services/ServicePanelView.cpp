#include "platform/services/ServicePanelView.h"
#include "platform/ui/Button.h"
#include "platform/ui/Text.h"

DESCRIBE(ServicePanelView, Component)
    FIELDS(title, text, buttons)
END

void ServicePanelView::Show(const ServicePanel::Question& question) {
    title->SetText(question.title);
    text->SetText(question.text);
    for (size_t i = 0; i < buttons.size(); i++) {
        bool isUsed = i < question.answers.size();
        buttons[i]->GetObject().SetActive(isUsed);
        if (!isUsed)
            continue;
        std::string answer = question.answers[i];
        buttons[i]->InChildren<Text>()->SetText(answer);
        buttons[i]->clicked.Add(Bind(this, [answer] { ServicePanel::Answer(answer); }));
    }
}
