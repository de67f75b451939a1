#pragma once
#include "platform/core/Enum.h"

// Steps of the first start, for analytics.
ENUM(EFirstStartTechnicalFlow, int32_t, None = 0, Start = 1, GoLoadBaseGame = 2, BaseGameLoaded = 3, StartConnect = 4,
     GoFetchIp = 5, IpFetchResponsed = 6, IpFetchSuccess = 7, ServiceLoginStart = 8, ServiceLoginResponsed = 9,
     ServiceLoginProcessed = 10, ServiceLoginSuccess = 11, GoConnectToServer = 12, ConnectionProcessStart = 13,
     ServerResponded = 14, ServerFullyConnedted = 15, CashingReady = 16, AcceptPrivacyPolicy = 17,
     LoadProcessStart = 18, LoadingBundlesStart = 19, RequiredBundlesCalculated = 20, LoadingOfflineBundlesDone = 21,
     DownloadingBundlesDone = 22, LoadingDownloadedBundlesDone = 23, OldBundlesCreared = 24, FonstLoadStart = 25,
     GoStartIntro = 26, DoInitPurchasing = 27, PurchasingInited = 28, GoInitPool = 29, PoolInited = 30,
     IntroFinished = 31, ResourcesInited = 32, TutorialSceneLoadingStart = 33, GameControllerInited = 34,
     IngameTutorialFullyLoaded = 35, FirstRoomCompleted = 36)
