#pragma once
#include "data/ids/EBundleId.h"
#include "engine/bundles/SBundleLink.h"
#include <string>

class BuildContext;
enum class EChapterId : int32_t;

// Fills an empty link with the model named like the record. If there is no such model, it is created: a copy of the
// template `from` with the figure of the recipe, or a medal if the recipe is only an icon.
void CompleteModel(SBundleLink& link, EBundleId bundle, const std::string& name, const std::string& recipe,
                   BuildContext& context, std::string_view from = "");

// The bundle for everything that first appears in this chapter.
EBundleId BundleOf(EChapterId chapter);
