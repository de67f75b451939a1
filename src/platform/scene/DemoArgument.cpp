#include "platform/scene/DemoArgument.h"
#include "platform/content/ContentReader.h"
#include "platform/scene/App.h"

namespace {
std::string wish, fault;
} // namespace

void DemoArgument::Set(std::string name) {
    wish = std::move(name);
    fault = wish.empty() ? "" : "This scene takes no argument: " + wish;
}

std::string DemoArgument::ChooseFrom(const std::vector<std::string>& names) {
    fault.clear();
    if (wish.empty() || std::ranges::find(names, wish) != names.end())
        return wish;
    fault = "There is no " + wish;
    if (std::string guess = Guess(wish, {names.begin(), names.end()}); !guess.empty()) {
        fault += guess;
    } else {
        fault += ", but";
        for (const std::string& name : names)
            fault += " " + name;
    }
    App::Quit();
    return "";
}

std::string DemoArgument::Fault() { return fault; }
