/*
 * Registers one default avatar and one default frame, neither of them premium.
 */
#include "data/CConfigStaticAvatars.h"

CConfigStaticAvatars::CConfigStaticAvatars() {
    AddAvatar({EAvatar::DefaultAvatar1, false});
    AddFrame({EAvatarFrame::DefaultFrame1, false});
}
