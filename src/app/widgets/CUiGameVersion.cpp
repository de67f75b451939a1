/*
 * Builds a line from version, server type, running battle and player id. It is rebuilt when user
 * info arrives, a room is described or the active scene changes. The first of these brings its own
 * id; the others read it from the account.
 */
#include "app/widgets/CUiGameVersion.h"
#include "account/CLocalUserInfo.h"
#include "app/IRunningBattle.h"
#include "app/config/CConfigServer.h"
#include "data/CVersionAsset.h"
#include "net/client/CServerHits.h"
#include "net/records/CTransportUserInfo.h"
#include "platform/scene/Scenes.h"
#include "platform/ui/Text.h"

DESCRIBE(CUiGameVersion, CExtendedBehaviour)
END

std::string CUiGameVersion::Version() { return CVersionAsset::Instance()->FullVersion() + "a_" + GetServerType(); }

std::string CUiGameVersion::GetServerType() {
    switch (CConfigServer::Instance()->serverType) {
    case EServerType::Master:
        return "M";
    case EServerType::Develop:
        return "D";
    // An unknown type throws, so a new server type needs a letter here.
    default:
        throw OutOfRange("serverType", "There is no such server");
    }
}

void CUiGameVersion::OnStart() {
    text = Get<Text>();
    Hits().OnUserInfoRecieved.Add(
        Bind(this, [this](const CTransportUserInfo& record) { RefreshText(record.identificationId); }));
    IRunningBattle::OnRoomDescribed += Bind<&CUiGameVersion::Refresh>(this);
    Scenes::ActiveChanged().Add(Bind(this, [this](Scene*, Scene*) { Refresh(); })); // the battle may have ended
    Refresh();
}

void CUiGameVersion::Refresh() { RefreshText(Account().identificationId); }

void CUiGameVersion::RefreshText(std::string_view userId) {
    const IRunningBattle* battle = IRunningBattle::Current();
    std::string line = Version() + "/";
    // Without a battle or a room description, this part is left out: version, slash, id.
    if (const std::string room = battle ? battle->DescribeRoom() : ""; !room.empty())
        line += battle->DescribeEvent() + "/" + room + "/";
    // RefreshText is public and may be called before OnStart has found the label.
    if (text)
        text->SetText(line.append(userId));
}
