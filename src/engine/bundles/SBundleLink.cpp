/*
 * Reads authored text into a link and registers that reader as the text form of SBundleLink. The
 * link is filled only if both the bundle and the content exist.
 */
#include "engine/bundles/SBundleLink.h"
#include "engine/bundles/CBundleEnumAttribute.h"
#include "platform/content/Authoring.h"
#include "platform/content/Content.h"

DESCRIBE(SBundleLink)
    FIELDS(BundleId, Object)
END

static bool ReadLink(std::string_view text, void* record, std::string& why) {
    auto& link = *static_cast<SBundleLink*>(record);
    // Cleared first, so empty text gives a valid unassigned link and a failed read leaves no old
    // values.
    link = {};
    if (text.empty())
        return true;
    // In "TutorialCore:ZombieNormal" the colon is at 12, so the bundle name is the first 12
    // characters and the file name starts at 13. Without a colon, the whole text is looked up as
    // the bundle name.
    size_t colon = std::min(text.find(':'), text.size());
    std::optional<int> bundle = CBundleEnumAttribute::IdOf(text.substr(0, colon));
    if (!bundle)
        why = "there is no bundle '" + std::string(text.substr(0, colon)) + "'";
    else if (!Content::Find(text))
        why = "there is no content at '" + std::string(text) + "'";
    if (!why.empty())
        return false;
    link.BundleId = *bundle;
    link.Object.fileName = text.substr(colon + 1);
    return true;
}
static const TextForm form("SBundleLink", &ReadLink);
