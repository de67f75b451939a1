#include "platform/services/ServicePanel.h"
#include "platform/content/Content.h"
#include "platform/core/Threads.h"
#include "platform/scene/Frame.h"
#include "platform/scene/Scenes.h"
#include "platform/services/ServicePanelView.h"
#include <deque>

namespace {
struct {
    std::deque<ServicePanel::Question> questions; // the first one is shown
    std::vector<std::string> answers;             // given by scripts before the question
    Ref<ServicePanelView> view;
} panel;

// Without the game's content nothing is shown, and only scripts can answer.
void ShowFirst() {
    if (panel.view)
        Destroy(&panel.view->GetObject());
    panel.view = nullptr;
    auto* original = panel.questions.empty() ? nullptr : Content::Load<ServicePanelView>("services/panel");
    if (!original)
        return;
    panel.view = Instantiate(original);
    Scenes::Keep(panel.view->GetObject());
    panel.view->Show(panel.questions.front());
}

// Returns true if the current question was answered.
bool Match() {
    if (panel.questions.empty())
        return false;
    ServicePanel::Question& question = panel.questions.front();
    for (size_t i = 0; i < panel.answers.size(); i++) {
        auto found = std::ranges::find(question.answers, panel.answers[i]);
        if (found == question.answers.end())
            continue;
        int answer = static_cast<int>(found - question.answers.begin());
        Threads::RunInNextFrame([answer, done = std::move(question.done)] { done(answer); });
        panel.answers.erase(panel.answers.begin() + static_cast<long>(i));
        panel.questions.pop_front();
        ShowFirst();
        return true;
    }
    return false;
}

const bool isPanelRegistered [[maybe_unused]] = (Frame::AddReset([] { panel = {}; }), true);
} // namespace

void ServicePanel::Ask(Question question) {
    panel.questions.push_back(std::move(question));
    if (!Match() && panel.questions.size() == 1)
        ShowFirst();
}

void ServicePanel::Answer(std::string_view text) {
    panel.answers.emplace_back(text);
    while (Match()) {
    }
}

bool ServicePanel::IsOpen() { return !panel.questions.empty(); }
