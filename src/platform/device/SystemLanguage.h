#pragma once
#include "platform/core/Enum.h"

// The phone's language setting. Chinese has three variants. Unknown stands for languages without a value of their own.
ENUM(SystemLanguage, int32_t, Unknown, Chinese, ChineseSimplified, ChineseTraditional, Czech, English, French, German,
     Hungarian, Indonesian, Italian, Japanese, Korean, Polish, Portuguese, Romanian, Russian, Slovak, Spanish, Turkish,
     Ukrainian, Vietnamese)
