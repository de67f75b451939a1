#pragma once
#include "platform/core/Enum.h"

// What the phone is set to. Chinese comes in three forms; a language that phones don't tell apart is Unknown.
ENUM(SystemLanguage, int32_t, Unknown, Chinese, ChineseSimplified, ChineseTraditional, Czech, English, French, German,
     Hungarian, Indonesian, Italian, Japanese, Korean, Polish, Portuguese, Romanian, Russian, Slovak, Spanish, Turkish,
     Ukrainian, Vietnamese)
