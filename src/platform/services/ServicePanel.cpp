#include "platform/services/ServicePanel.h"
#include "platform/core/Threads.h"
#include "platform/scene/Frame.h"
#include <deque>

namespace {
struct {
    std::deque<ServicePanel::Question> questions; // the first one is on the screen
    std::deque<std::string> answers;              // not yet asked for
} panel;

// True when the question on the screen got its answer.
bool Match() {
    if (panel.questions.empty() || panel.answers.empty())
        return false;
    const auto& possible = panel.questions.front().answers;
    auto found = std::ranges::find(possible, panel.answers.front());
    if (found == possible.end())
        return false;
    int answer = static_cast<int>(found - possible.begin());
    Threads::ToMain([answer, done = std::move(panel.questions.front().done)] {
        Threads::ToMain([answer, done] { done(answer); });
    });
    panel.questions.pop_front();
    panel.answers.pop_front();
    return true;
}

const bool isHung [[maybe_unused]] = (Frame::AddReset([] { panel = {}; }), true);
} // namespace

void ServicePanel::Ask(Question question) {
    panel.questions.push_back(std::move(question));
    Match();
}

void ServicePanel::Answer(std::string_view text) {
    panel.answers.emplace_back(text);
    while (Match()) {
    }
}

bool ServicePanel::IsOpen() { return !panel.questions.empty(); }
