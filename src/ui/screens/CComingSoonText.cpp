/*
 * Replaces the text passed in with the remotely configured one, if there is one, before handing it
 * to the base class.
 */
#include "ui/screens/CComingSoonText.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfig.h"

DESCRIBE(CComingSoonText, CTextTranslation)
END

void CComingSoonText::SetText(std::string_view text) {
    const auto* news = CCloudServices::remoteConfig().GetTuned(ERemoteConfigKeys::ComingSoonText);
    CTextTranslation::SetText(news ? news->StringValue : text);
}
