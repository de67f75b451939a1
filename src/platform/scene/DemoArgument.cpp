/*
 * Keeps one argument and an error that stands until a scene asks for the argument: Set presumes
 * that none will, and ChooseFrom clears or replaces that message.
 */
#include "platform/scene/DemoArgument.h"
#include "platform/content/ContentReader.h"
#include "platform/scene/App.h"

namespace {
std::string argument, error;
} // namespace

void DemoArgument::Set(std::string name) {
    argument = std::move(name);
    error = argument.empty() ? "" : "This scene takes no argument: " + argument;
}

std::string DemoArgument::ChooseFrom(const std::vector<std::string>& names) {
    error.clear();
    if (argument.empty() || Contains(names, argument))
        return argument;
    error = "There is no " + argument;
    if (std::string guess = Guess(argument, {names.begin(), names.end()}); !guess.empty()) {
        error += guess;
    } else {
        error += "; the names are";
        for (const std::string& name : names)
            error += " " + name;
    }
    // Quit only sets a flag, so the caller still runs on, with an empty name.
    App::Quit();
    return "";
}

std::string DemoArgument::Error() { return error; }
