#include "ui/screens/CComingSoonText.h"
#include "platform/interface/Text.h"
#include "services/CCloudServices.h"
#include "services/CRemoteConfigValue.h"
#include "services/ERemoteConfigKeys.h"

DESCRIBE(CComingSoonText, CExtendedBehaviour)
END

void CComingSoonText::OnCreate() {
    if (Text* text = Get<Text>())
        text->SetText(CCloudServices::Value(ERemoteConfigKeys::ComingSoonText).StringValue);
}
