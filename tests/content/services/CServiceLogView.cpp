/*
 * Joins the end of the service log with line breaks and sets it as the text in each update.
 */
#include "platform/scene/Component.h"
#include "platform/scene/SceneObject.h"
#include "platform/services/ServiceLog.h"
#include "platform/ui/Text.h"

// Shows the last calls of the external services.
class CServiceLogView final : public Component {
    DESCRIBED(CServiceLogView)

protected:
    void OnUpdate() override {
        std::vector<std::string> all = ServiceLog::Recent();
        std::string text;
        // 30 entries and 12 lines start at 18. With 5 entries, min makes it 0 instead of an
        // unsigned underflow.
        for (size_t i = all.size() - std::min(all.size(), static_cast<size_t>(lines)); i < all.size(); i++)
            text += (text.empty() ? "" : "\n") + all[i];
        Get<Text>()->SetText(text);
    }

private:
    int lines = 12; // authored
};

DESCRIBE(CServiceLogView, Component)
    FIELDS(lines)
END
