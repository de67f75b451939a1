#pragma once
#include "ui/screens/CVandTabContent.h"

struct CTransportUserInfo;

// The page that one comes home to: from here the battles begin.
class CMapMenu final : public CVandTabContent {
    DESCRIBED(CMapMenu)

public:
    void Resolve(const CTransportUserInfo& record, std::function<void()> onComplete); // what the last run brought
    void button_Battle();
};
