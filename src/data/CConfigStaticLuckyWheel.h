/*
 * The wheel's actual content, put in completely by the constructor.
 */
#pragma once
#include "data/CConfigStaticLuckyWheelBase.h"

class CConfigStaticLuckyWheel final : public CConfigStaticLuckyWheelBase {
public:
    CConfigStaticLuckyWheel();
};
