#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

// The local services' dialog, in place of the windows that a phone's services would show.
namespace ServicePanel {

struct Question {
    std::string title = {};
    std::string text = {};
    std::vector<std::string> answers = {};
    std::function<void(int answer)> done; // called in a later frame
};
void Ask(Question question);

// Chooses the answer with this text, now or as soon as a question offers it. For scripts and tests.
void Answer(std::string_view text);
bool IsOpen();

} // namespace ServicePanel
