#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

// Where a phone would bring up the window of another app, the local services ask the player here.
namespace ServicePanel {

struct Question {
    std::string title = {};
    std::string text = {};
    std::vector<std::string> answers = {};
    std::function<void(int answer)> done; // in a later frame
};
void Ask(Question question);

// Presses an answer by its text, now or as soon as such a question comes. For scripts and tests.
void Answer(std::string_view text);
bool IsOpen();

} // namespace ServicePanel
