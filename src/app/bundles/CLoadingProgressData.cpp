/*
 * Turns the current request and the success flags into values for a waiting screen; without a
 * request, size and progress are 0 unless a success flag fixes the progress at 1.
 */
#include "app/bundles/CLoadingProgressData.h"

float CLoadingProgressData::SizeToDownloadInMb() const {
    return BundleLoadProgress ? BundleLoadProgress->SizeToDownloadInMb() : 0;
}

float CLoadingProgressData::BundleDownloadProgress() const {
    if (BundleDownloadSuccess)
        return 1;
    return BundleLoadProgress ? BundleLoadProgress->DownloadProgress() : 0;
}

bool CLoadingProgressData::BundleDownloadProcessing() const {
    // Having no request yet counts as processing.
    return !BundleDownloadSuccess && (!BundleLoadProgress || BundleLoadProgress->DownloadProgress() < 1);
}

float CLoadingProgressData::BundleUnpackProgress() const {
    if (BundleUnpackSuccess)
        return 1;
    return BundleLoadProgress ? BundleLoadProgress->LoadProgress() : 0;
}
